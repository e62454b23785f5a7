using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Willowmend.Tests;

public enum Loss { None, Before, Behind }

/// <summary>The way to the game server, on which requests of one kind, else saves, get lost before they reach it, or their answers behind it.</summary>
public sealed class LossyRoad : IDisposable
{
    static readonly HttpClient http = new();

    readonly HttpListener listener;
    readonly string server;
    readonly Predicate<HttpListenerRequest> isInDanger;

    public LossyRoad(string server, Predicate<HttpListenerRequest>? isInDanger = null)
    {
        this.server = server;
        this.isInDanger = isInDanger ?? (request => request.RawUrl == "/api/profile" && request.Headers["x-method"] != "GET");
        (listener, Address) = Open();
        // Not on the thread of the game, which may wait for an answer.
        _ = Task.Run(Accept);
    }

    /// <summary>The server's address by this road.</summary>
    public string Address { get; }

    /// <summary>What happens to the next of them, one each.</summary>
    public ConcurrentQueue<Loss> Losses { get; } = [];

    /// <summary>Their answers arrive after this.</summary>
    public Task Delay { get; set; } = Task.CompletedTask;

    /// <summary>Bodies that arrive in place of the server's, by the request's path.</summary>
    public ConcurrentDictionary<string, byte[]> Bodies { get; } = [];

    /// <summary>How often each path was asked for.</summary>
    public ConcurrentDictionary<string, int> Asked { get; } = [];

    public void Dispose() => listener.Close();

    /// <summary>Tests that run beside this one may take a free port before it is opened.</summary>
    static (HttpListener Listener, string Address) Open()
    {
        while (true)
        {
            using var free = new TcpListener(IPAddress.Loopback, 0);
            free.Start();
            var address = $"http://{free.LocalEndpoint}";
            free.Stop();
            var listener = new HttpListener { Prefixes = { address + "/" } };
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException) { }
        }
    }

    async Task Accept()
    {
        while (true)
            try { _ = Pass(await listener.GetContextAsync()); }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { return; }
    }

    async Task Pass(HttpListenerContext call)
    {
        var path = call.Request.RawUrl!;
        Asked.AddOrUpdate(path, 1, (_, count) => count + 1);
        var loss = isInDanger(call.Request) && Losses.TryDequeue(out var next) ? next : Loss.None;
        using var question = new MemoryStream();
        await call.Request.InputStream.CopyToAsync(question);
        if (loss == Loss.Before)
        {
            call.Response.Abort();
            return;
        }
        using var request = new HttpRequestMessage(HttpMethod.Post, server + path) { Content = new ByteArrayContent(question.ToArray()) };
        foreach (var name in call.Request.Headers.AllKeys.Where(name => name!.StartsWith("x-")))
            request.Headers.Add(name!, call.Request.Headers[name]);
        using var answer = await http.SendAsync(request);
        if (loss == Loss.Behind)
        {
            call.Response.Abort();
            return;
        }
        if (isInDanger(call.Request))
            await Delay;
        var body = Bodies.GetValueOrDefault(path) ?? await answer.Content.ReadAsByteArrayAsync();
        foreach (var (name, values) in answer.Headers.Where(header => header.Key.StartsWith("x-") && (header.Key != "x-gzip" || !Bodies.ContainsKey(path))))
            call.Response.Headers[name] = values.First();
        call.Response.Close(body, willBlock: false);
    }
}
