using System.Buffers;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Willowmend.GameServer;

/// <summary>What a request over the push channel is answered with.</summary>
readonly record struct PushAnswer(int Code, string Text, byte[] Body, bool Gzipped);

/// <summary>One socket.io connection: version 4 over WebSocket, the root namespace, events with at most one attachment.</summary>
sealed partial class PushConnection(WebSocket socket, Func<string, byte[], bool, Task<PushAnswer>> answer)
{
    /// <summary>What each kind of packet begins with.</summary>
    const string Greeting = "0", Ping = "2", Joining = "40", Leaving = "41", Event = "45", Acknowledgement = "46";

    const int LongestMessage = 1 << 20;
    const string Attachment = """{"_placeholder":true,"num":0}""";

    static readonly TimeSpan pingEvery = TimeSpan.FromSeconds(25);
    static readonly TimeSpan pongWithin = TimeSpan.FromSeconds(20);

    readonly SemaphoreSlim sending = new(1);

    /// <summary>The client has joined and can be sent to.</summary>
    public event Action? Opened;

    /// <summary>Reads until the connection closes or the client falls silent.</summary>
    public async Task Run(CancellationToken cancel)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        using var ping = new Timer(_ => _ = Send(Ping, null), null, pingEvery, pingEvery);
        try
        {
            await Send(Greeting + JsonSerializer.Serialize(new
            {
                sid = $"{Guid.NewGuid():N}",
                upgrades = Array.Empty<string>(),
                pingInterval = pingEvery.TotalMilliseconds,
                pingTimeout = pongWithin.TotalMilliseconds,
                maxPayload = LongestMessage,
            }), null);
            do
                silence.CancelAfter(pingEvery + pongWithin);
            while (await Receive(silence.Token) is { } message && await Take(message, silence.Token));
        }
        catch (Exception error) when (error is OperationCanceledException or WebSocketException or JsonException)
        {
            socket.Abort();
        }
    }

    /// <summary>Sends an event with a text and one attachment.</summary>
    public Task Emit(string name, string argument, byte[] body) =>
        Send($"{Event}1-[{JsonSerializer.Serialize(name)},{JsonSerializer.Serialize(argument)},{Attachment}]", body);

    async Task<bool> Take(byte[] message, CancellationToken cancel)
    {
        var packet = Packet().Match(Encoding.UTF8.GetString(message));
        switch (packet.Groups["kind"].Value)
        {
            case Joining:
                await Send($$"""{{Joining}}{"sid":"{{Guid.NewGuid():N}}"}""", null);
                Opened?.Invoke();
                return true;
            case Leaving:
            case Event when packet.Groups["attachments"].Value != "1":
                return false;
            case Event:
                if (await Receive(cancel) is not { } body)
                    return false;
                if (packet.Groups["id"].Value is { Length: > 0 } id)
                    await Acknowledge(id, packet.Groups["data"].Value, body);
                return true;
            default:
                return true;
        }
    }

    async Task Acknowledge(string id, string data, byte[] body)
    {
        var arguments = JsonSerializer.Deserialize<JsonElement[]>(data);
        if (arguments is not [{ ValueKind: JsonValueKind.String } request, ..])
            throw new JsonException("An event begins with the name of its request.");
        var gzipped = arguments is [_, _, { ValueKind: JsonValueKind.True }, ..];
        var reply = await answer(request.GetString()!, body, gzipped);
        var flag = reply.Gzipped ? "true" : "false";
        await Send($"{Acknowledgement}1-{id}[\"{reply.Code}\",{JsonSerializer.Serialize(reply.Text)},{Attachment},{flag}]", reply.Body);
    }

    // A packet and its attachment travel as two messages with nothing between them.
    async Task Send(string text, byte[]? attachment)
    {
        await sending.WaitAsync();
        try
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, CancellationToken.None);
            if (attachment is not null)
                await socket.SendAsync(attachment, WebSocketMessageType.Binary, true, CancellationToken.None);
        }
        catch (Exception error) when (error is WebSocketException or ObjectDisposedException or InvalidOperationException)
        {
            socket.Abort();
        }
        finally
        {
            sending.Release();
        }
    }

    async Task<byte[]?> Receive(CancellationToken cancel)
    {
        var message = new ArrayBufferWriter<byte>();
        while (true)
        {
            var part = await socket.ReceiveAsync(message.GetMemory(4096), cancel);
            if (part.MessageType == WebSocketMessageType.Close)
            {
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, cancel);
                return null;
            }
            message.Advance(part.Count);
            if (part.EndOfMessage)
                return message.WrittenSpan.ToArray();
            if (message.WrittenCount > LongestMessage)
                throw new WebSocketException(WebSocketError.InvalidMessageType, "The message is too long.");
        }
    }

    [GeneratedRegex(@"^(?<kind>4\d|\d)(?:(?<attachments>\d+)-)?(?<id>\d*)(?<data>[\[{].*)?\z", RegexOptions.Singleline)]
    private static partial Regex Packet();
}
