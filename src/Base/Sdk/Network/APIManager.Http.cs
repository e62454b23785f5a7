using System.IO.Compression;
using Google.Protobuf;

namespace ZorvanSDK.Network.API;

/// <summary>The way over HTTP: an encrypted body, packed where that pays, and headers that say who asks.</summary>
public partial class APIManager
{
    const int PackAbove = 1024;

    /// <summary>Bytes that an answer may unpack to. The longest are saves, of 2 MB at most; a few bytes could fill all memory.</summary>
    const int LongestAnswer = 32 << 20;

    /// <summary>What the server's log says, too. Both secrets are an operator's to set.</summary>
    const string Unreadable = "the answer cannot be read: is the client's secret this server's?";

    /// <summary>0 for somebody whom the server has not met yet.</summary>
    static ulong PlayerId => Saved.Common.PlayerId;

    public static byte[] gzip(byte[] bytes)
    {
        using var packed = new MemoryStream();
        using (var packer = new GZipStream(packed, CompressionLevel.Optimal))
            packer.Write(bytes);
        return packed.ToArray();
    }

    public static byte[] gunzip(byte[] bytes) => Gzip.Unpack(bytes, LongestAnswer) ?? throw new InvalidDataException("The answer is too long.");

    /// <param name="isSecond">The server did not take the token that it was sent with before.</param>
    async Task SendByHttp<T>(IMessage request, APIEntry route, PendingCall<T> call, bool isSecond = false) where T : class, IMessage, new()
    {
        try
        {
            if (!HasNetwork)
            {
                call.Fail(ErrorCode.NetworkError, "no network");
                return;
            }
            var seconds = Math.Max(ConfigurationController.Instance.APIServerTimeout, route.timeout);
            if (!route.ignoreAuth && !await IsLoggedIn(seconds, call))
                return;
            call.Token = AccountManager.Instance.Token;
            // A new login asks for the save by itself.
            call.Again = route.ignoreAuth || isSecond || request is CGetProfile ? null : () => _ = SendByHttp(request, route, call, isSecond: true);
            var body = request.ToByteArray();
            var isPacked = route.gzip && body.Length > PackAbove;
            var web = new WebCall(HttpMethod.Post, host + route.uri)
            {
                Body = body,
                // A rich player's save would hold up two frames.
                Pack = plain => Rc4.Apply(secret, isPacked ? gzip(plain) : plain),
                Seconds = seconds,
            };
            foreach (var (name, value) in Headers(route.method, isPacked))
                web.With(name, value);
            var sent = Runtime.Current.Clocks.PassedSeconds;
            web.Send(done => Take(done, call, sent));
        }
        catch (Exception error)
        {
            call.Break(error);
        }
    }

    /// <summary>Waits for a login that is under way. False when there is none, or when it makes the caller another player; he is told.</summary>
    async Task<bool> IsLoggedIn<T>(int seconds, PendingCall<T> call) where T : class, IMessage, new()
    {
        var account = AccountManager.Instance;
        for (var deadline = Time.RealSeconds + seconds; !account.HasLogin; await Wait.NextFrame)
        {
            if (account.loginStatus == LoginStatus.LOGOUT)
            {
                call.Fail(ErrorCode.TokenExpireError, "not login");
                return false;
            }
            if (Time.RealSeconds > deadline)
            {
                call.Fail(ErrorCode.HttpTimeoutError, "timeout wating for login lock");
                return false;
            }
        }
        if (!call.IsForAnother)
            return true;
        call.Fail(ErrorCode.TokenExpireError, SomebodyElse);
        return false;
    }

    IEnumerable<(string Name, string Value)> Headers(string method, bool isPacked)
    {
        yield return ("x-type", "protobuf");
        yield return ("content-type", "application/octet-stream");
        yield return ("x-method", method);
        yield return ("x-accept-gzip", "1");
        foreach (var fact in ClientFacts())
            yield return fact;
        if (AccountManager.Instance.Token is { Length: > 0 } token)
            yield return ("x-token", token);
        if (isPacked)
            yield return ("x-gzip", "1");
    }

    /// <summary>What the server wants to know of the program, the device and the player with every request.</summary>
    static IEnumerable<(string Name, string Value)> ClientFacts()
    {
        yield return ("x-platform", DeviceHelper.GetPlatformString());
        yield return ("x-client-version-name", DeviceHelper.GetAppVersion());
        yield return ("x-client-version-code", Runtime.Current.Device.VersionCode.ToString(CultureInfo.InvariantCulture));
        yield return ("User-Agent", DeviceHelper.GetUserAgent());
        yield return ("x-device-id", DeviceHelper.GetDeviceId());
        yield return ("x-user-group", Saved.Common.AdsPredictUserGroup.ToString(CultureInfo.InvariantCulture));
    }

    void Take<T>(WebCall web, PendingCall<T> call, double sent) where T : class, IMessage, new()
    {
        switch (web.State)
        {
            case WebState.Failed:
                call.Fail(ErrorCode.UnknownError, web.Error?.Message ?? "http request error withou exception");
                return;
            case WebState.Aborted:
                call.Fail(ErrorCode.HttpError, "http request aborted");
                return;
            case WebState.ConnectTimedOut or WebState.TimedOut:
                call.Fail(ErrorCode.HttpTimeoutError, "http request timeout");
                return;
        }
        if (!web.IsSuccess)
        {
            call.Fail(ErrorCode.HttpError, ((int)web.Status).ToString(CultureInfo.InvariantCulture));
            return;
        }
        try
        {
            var body = web.Answer.Length == 0 ? web.Answer : Rc4.Apply(secret, web.Answer);
            if (body.Length > 0 && web.Header("x-gzip") != null)
                body = gunzip(body);
            if (ulong.TryParse(web.Header("x-server-time"), CultureInfo.InvariantCulture, out var time))
                SaveServerTime(time, sent);
            if (!int.TryParse(web.Header("x-errno"), CultureInfo.InvariantCulture, out var status))
                status = (int)ErrorCode.UnknownError;
            call.Take(status, web.Header("x-errmsg") ?? "Unknow", body);
        }
        catch (Exception error) when (error is InvalidDataException or InvalidProtocolBufferException)
        {
            call.Fail(ErrorCode.UnknownError, Unreadable);
            Log.Warning($"{call.Name}: {Unreadable}");
        }
        catch (Exception error)
        {
            call.Break(error);
        }
    }
}
