using System.Net;
using System.Net.Http.Headers;

namespace Willowmend.Engine;

/// <summary>How a <see cref="WebCall"/> stands.</summary>
public enum WebState { Waiting, Running, Finished, Failed, Aborted, ConnectTimedOut, TimedOut }

/// <summary>
/// One request to a web server. It answers exactly once, on the main loop, whatever happens: with a response when it
/// finished, without one when it failed, was aborted or took too long.
/// </summary>
public sealed class WebCall(HttpMethod method, string address)
{
    const int FragmentSize = 64 * 1024;

    /// <summary>A server on this machine is asked directly: the system's proxy would look for it on its own.</summary>
    static readonly HttpClient here = Make(useProxy: false), elsewhere = Make(useProxy: true);

    readonly List<(string Name, string Value)> headers = [];
    readonly CancellationTokenSource stop = new();
    Action<WebCall>? whenDone;
    bool isAborted;

    public string Address { get; } = address;
    public byte[] Body { get; init; } = [];

    /// <summary>Packs the body on the transfer's own thread, before it goes out.</summary>
    public Func<byte[], byte[]>? Pack { get; init; }

    /// <summary>Seconds until the whole answer must be there. A server that cannot be reached is given up after 5.</summary>
    public double Seconds { get; init; } = 20;

    /// <summary>
    /// Takes the answer's body piece by piece, on the transfer's own thread, instead of <see cref="Answer"/>. An
    /// exception ends the call as failed.
    /// </summary>
    public Action<ReadOnlyMemory<byte>>? Received { get; init; }

    public WebState State { get; private set; }

    /// <summary>Status 0 until the server has answered.</summary>
    public HttpStatusCode Status { get; private set; }

    /// <summary>The answer's body; empty if it was received in pieces or never came.</summary>
    public byte[] Answer { get; private set; } = [];

    /// <summary>What went wrong, for the log.</summary>
    public Exception? Error { get; private set; }

    /// <summary>Bytes of the body that have arrived; may be read while the call runs.</summary>
    public long BytesReceived { get; private set; }

    /// <summary>Length of the body as the server gave it, or -1.</summary>
    public long Length { get; private set; } = -1;

    public HttpResponseHeaders? AnswerHeaders { get; private set; }

    /// <summary>True for 2xx and 304.</summary>
    public bool IsSuccess => State == WebState.Finished && ((int)Status is >= 200 and < 300 || Status == HttpStatusCode.NotModified);

    /// <summary>Adds a header as it is; the server judges it, not this class.</summary>
    public WebCall With(string name, string value)
    {
        headers.Add((name, value));
        return this;
    }

    /// <summary>The first value of an answer's header, whatever the letter case of its name; null when absent.</summary>
    public string? Header(string name) =>
        AnswerHeaders != null && AnswerHeaders.TryGetValues(name, out var values) ? values.FirstOrDefault() : null;

    public void Send(Action<WebCall> done)
    {
        if (State != WebState.Waiting)
            throw new InvalidOperationException($"The request to {Address} was already sent.");
        State = WebState.Running;
        whenDone = done;
        stop.CancelAfter(TimeSpan.FromSeconds(Seconds));
        Runtime.Current.MainLoop.Beside(Transfer, Finish);
    }

    /// <summary>Ends the call; it still answers, as aborted.</summary>
    public void Abort()
    {
        if (State != WebState.Running)
            return;
        isAborted = true;
        stop.Cancel();
    }

    static HttpClient Make(bool useProxy) => new(new SocketsHttpHandler
    {
        ConnectTimeout = TimeSpan.FromSeconds(5),
        UseCookies = false,
        UseProxy = useProxy,
        AutomaticDecompression = DecompressionMethods.None,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(30),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    async Task<WebState> Transfer()
    {
        try
        {
            using var request = new HttpRequestMessage(method, Address);
            if (Body.Length > 0)
                request.Content = new ByteArrayContent(Pack?.Invoke(Body) ?? Body);
            foreach (var (name, value) in headers)
                if (!request.Headers.TryAddWithoutValidation(name, value))
                    request.Content?.Headers.TryAddWithoutValidation(name, value);
            var client = request.RequestUri!.IsLoopback ? here : elsewhere;
            using var response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token);
            Status = response.StatusCode;
            AnswerHeaders = response.Headers;
            Length = response.Content.Headers.ContentLength ?? -1;
            await Receive(response);
            return WebState.Finished;
        }
        catch (Exception error)
        {
            Error = error;
            if (isAborted)
                return WebState.Aborted;
            if (stop.IsCancellationRequested)
                return WebState.TimedOut;
            return error is OperationCanceledException or { InnerException: TimeoutException } ? WebState.ConnectTimedOut : WebState.Failed;
        }
    }

    async Task Receive(HttpResponseMessage response)
    {
        await using var stream = await response.Content.ReadAsStreamAsync(stop.Token);
        var whole = Received == null ? new MemoryStream(Length > 0 ? (int)Math.Min(Length, 1 << 26) : 0) : null;
        var piece = new byte[FragmentSize];
        int count;
        while ((count = await stream.ReadAsync(piece, stop.Token)) > 0)
        {
            BytesReceived += count;
            if (whole == null)
                Received!(piece.AsMemory(0, count));
            else
                whole.Write(piece, 0, count);
        }
        if (whole != null)
            Answer = whole.ToArray();
    }

    void Finish(WebState end)
    {
        State = end;
        whenDone!(this);
    }
}
