using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Google.Protobuf;
using Willowmend.Engine;

namespace Willowmend.GameServer.Tests;

/// <summary>A player's device as the server sees it: it packs requests as the game does and unpacks the answers.</summary>
sealed class TestPlayer(string address, string secret, string device)
{
    static readonly HttpClient http = new();

    readonly byte[] key = Encoding.UTF8.GetBytes(secret);

    public string Token { get; set; } = "";

    /// <summary>Where the player asks from, as a proxy on this machine says.</summary>
    public string From { get; init; } = "";
    public SLogin Login { get; private set; } = new();

    public Task<Received<SLogin>> LogIn() => LogIn(new CLogin { Checksum = Checksum() });

    public async Task<Received<SLogin>> LogIn(CLogin request)
    {
        request.DeviceId = device;
        var answer = await Send<SLogin>("POST", "/api/account/login", request);
        if (answer.Code == ErrorCode.Success)
            (Login, Token) = (answer.Body, answer.Body.Token);
        return answer;
    }

    public Task<Received<T>> Send<T>(string method, string path, IMessage request, bool gzip = false) where T : IMessage<T>, new()
    {
        var body = request.ToByteArray();
        return Send<T>(method, path, Rc4.Apply(key, gzip ? Zip(body) : body), gzip);
    }

    public async Task<Received<T>> Send<T>(string method, string path, byte[] body, bool gzip) where T : IMessage<T>, new()
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, address + path) { Content = new ByteArrayContent(body) };
        message.Headers.Add("x-method", method);
        message.Headers.Add("x-accept-gzip", "1");
        // Under Wine, answers get lost now and then on a connection that was used before.
        message.Headers.ConnectionClose = OperatingSystem.IsWindows();
        if (From != "")
            message.Headers.Add("X-Forwarded-For", From);
        if (Token != "")
            message.Headers.Add("x-token", Token);
        if (gzip)
            message.Headers.Add("x-gzip", "1");

        using var answer = await http.SendAsync(message);
        answer.EnsureSuccessStatusCode();
        var packed = await answer.Content.ReadAsByteArrayAsync();
        var plain = Rc4.Apply(key, packed);
        if (answer.Headers.Contains("x-gzip"))
            plain = Unzip(plain);
        return new Received<T>(
            (ErrorCode)int.Parse(answer.Headers.GetValues("x-errno").Single()),
            new MessageParser<T>(() => new T()).ParseFrom(plain),
            ulong.Parse(answer.Headers.GetValues("x-server-time").Single()));
    }

    string Checksum() => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(device + secret)));

    static byte[] Zip(byte[] plain)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(plain);
        return packed.ToArray();
    }

    static byte[] Unzip(byte[] packed)
    {
        using var plain = new MemoryStream();
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        gzip.CopyTo(plain);
        return plain.ToArray();
    }
}

readonly record struct Received<T>(ErrorCode Code, T Body, ulong ServerTime);
