using Google.Protobuf;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>Finds the feature that a request is for, checks who asks, and sends the answer back.</summary>
sealed class ApiServer(Envelope envelope, Sessions sessions, Paces paces, string publicAddress, TimeProvider clock)
{
    const int UsualLimit = 64 << 10;

    /// <summary>A game that is played asks for something every few seconds.</summary>
    static readonly Pace usualPace = new(1000, 300);

    /// <summary>A small packed body may become a large one in memory: only a few of those are worked on at a time.</summary>
    readonly SemaphoreSlim large = new(4);
    readonly Dictionary<(string Path, string Method), Route> routes = [];
    ulong lastUnreadable, lastCrowded;
    readonly Dictionary<string, Route> routesByRequest = [];

    /// <summary>Registers a feature under the path and the method that the client names in a header.</summary>
    public void Map<TRequest, TAnswer>(string method, string path, Func<Caller, TRequest, TAnswer> feature, bool open = false, int limit = UsualLimit, Pace? pace = null)
        where TRequest : IMessage<TRequest>, new()
        where TAnswer : IMessage
    {
        var route = new Route(typeof(TRequest).Name, new MessageParser<TRequest>(() => new TRequest()), (caller, request) => feature(caller, (TRequest)request), open, limit, pace ?? usualPace);
        routes.Add((path, method), route);
        routesByRequest.Add(route.Name, route);
    }

    /// <summary>Answers one request, which is always a POST. The status is 200 whatever comes of it; the headers tell.</summary>
    public async Task Answer(HttpContext http)
    {
        if (!HttpMethods.IsPost(http.Request.Method))
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }

        var route = routes.GetValueOrDefault((http.Request.Path.Value ?? "", http.Request.Headers["x-method"].ToString()));
        var reply = await Run(route, http.Request.Headers["x-token"].ToString(), limit => Read(http, limit), http.Request.Headers.ContainsKey("x-gzip"), http);

        var packed = envelope.Seal(reply.Body, http.Request.Headers.ContainsKey("x-accept-gzip"), out var gzipped);
        var headers = http.Response.Headers;
        headers["x-errno"] = $"{(int)reply.Code}";
        headers["x-errmsg"] = reply.Text;
        headers["x-server-time"] = $"{clock.Milliseconds()}";
        if (gzipped)
            headers["x-gzip"] = "1";
        http.Response.ContentType = "application/octet-stream";
        http.Response.ContentLength = packed.Length;
        await http.Response.Body.WriteAsync(packed, http.RequestAborted);
    }

    /// <summary>Answers a request that came over the push channel and names its message type.</summary>
    public Task<Reply> Answer(string request, byte[] body, bool gzipped, string token, HttpContext http) =>
        Run(routesByRequest.GetValueOrDefault(request), token, _ => Task.FromResult(body), gzipped, http);

    async Task<Reply> Run(Route? route, string token, Func<int, Task<byte[]>> read, bool gzipped, HttpContext http)
    {
        try
        {
            if (route is null)
                throw new ApiError(ErrorCode.ApiNotExistsError, "the server has no such feature");

            var session = route.Open ? default : sessions.Find(token) ?? throw new ApiError(ErrorCode.TokenExpireError, "the token is not valid");
            var caller = new Caller(
                session.Player, session.Device ?? "",
                publicAddress != "" ? publicAddress : $"{http.Request.Scheme}://{http.Request.Host}", http.Connection.RemoteIpAddress);
            paces.Count(route.Name, session.Player, http.Connection.RemoteIpAddress, route.Pace);
            // Nobody gets to send a large body before the token is checked.
            var body = await read(route.Limit);
            if (route.Limit <= UsualLimit)
                return Answer(route, caller, body, gzipped);
            await large.WaitAsync(http.RequestAborted);
            try { return Answer(route, caller, body, gzipped); }
            finally { large.Release(); }
        }
        catch (ApiError error)
        {
            if (error.Message == Envelope.Unreadable)
                Tell(http, error, ref lastUnreadable);
            else if (error.Message == Paces.Crowded)
                Tell(http, error, ref lastCrowded);
            return new Reply(error.Code, error.Message, error.Body);
        }
        catch (BadHttpRequestException)
        {
            return new Reply(ErrorCode.ParameterError, "the body cannot be read", null);
        }
        catch (Exception error) when (Database.IsDiskFull(error))
        {
            Log.Error($"The disk is full: what {http.Request.Path} brought is not stored.");
            return new Reply(ErrorCode.UnknownError, "the server's disk is full", null);
        }
        catch (Exception error) when (!http.RequestAborted.IsCancellationRequested)
        {
            Log.Error($"The request {http.Request.Path} failed", error);
            return new Reply(ErrorCode.UnknownError, "the server failed", null);
        }
    }

    Reply Answer(Route route, Caller caller, byte[] body, bool gzipped) =>
        new(ErrorCode.Success, "ok", route.Answer(caller, envelope.Open(route.Parser, body, gzipped, route.Limit)));

    /// <summary>Anybody may send such requests as often as he likes, so the log hears of the first, and again after a minute without any.</summary>
    void Tell(HttpContext http, ApiError error, ref ulong last)
    {
        var now = clock.Milliseconds();
        if (Interlocked.Exchange(ref last, now) + 60_000 < now)
            Log.Warning($"A request of {http.Connection.RemoteIpAddress}: {error.Message}");
    }

    static async Task<byte[]> Read(HttpContext http, int limit)
    {
        using var body = new MemoryStream();
        var buffer = new byte[16 * 1024];
        for (int read; (read = await http.Request.Body.ReadAsync(buffer, http.RequestAborted)) > 0;)
        {
            if (body.Length + read > limit)
                throw new ApiError(ErrorCode.ParameterError, "the body is too long");
            body.Write(buffer, 0, read);
        }
        return body.ToArray();
    }
}

/// <summary>What comes of a request.</summary>
readonly record struct Reply(ErrorCode Code, string Text, IMessage? Body);
