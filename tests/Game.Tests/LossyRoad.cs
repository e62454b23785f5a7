using System.Collections.Concurrent;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Willowmend.Tests;

public enum Loss { None, Before, Behind }

/// <summary>The way to the game server, on which requests of one kind, else saves, get lost before they reach it, or their answers behind it.</summary>
public sealed class LossyRoad : IDisposable
{
    static readonly HttpClient http = new();

    readonly WebApplication app;
    readonly string server;
    readonly Predicate<HttpRequest> isInDanger;

    public LossyRoad(string server, Predicate<HttpRequest>? isInDanger = null)
    {
        this.server = server;
        this.isInDanger = isInDanger ?? (request => request.Path == "/api/profile" && request.Headers["x-method"] != "GET");
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore();
        app = builder.Build();
        app.Urls.Add("http://127.0.0.1:0");
        app.Run(Pass);
        // Not on the thread of the game, which may wait for an answer.
        Task.Run(() => app.StartAsync()).Wait();
    }

    /// <summary>The server's address by this road.</summary>
    public string Address => app.Urls.Single();

    /// <summary>What happens to the next of them, one each.</summary>
    public ConcurrentQueue<Loss> Losses { get; } = [];

    /// <summary>Their answers arrive after this.</summary>
    public Task Delay { get; set; } = Task.CompletedTask;

    /// <summary>Bodies that arrive in place of the server's, by the request's path.</summary>
    public ConcurrentDictionary<string, byte[]> Bodies { get; } = [];

    /// <summary>How often each path was asked for.</summary>
    public ConcurrentDictionary<string, int> Asked { get; } = [];

    public void Dispose() => Task.Run(async () => await app.DisposeAsync()).Wait();

    async Task Pass(HttpContext call)
    {
        var path = call.Request.Path.Value!;
        Asked.AddOrUpdate(path, 1, (_, count) => count + 1);
        var loss = isInDanger(call.Request) && Losses.TryDequeue(out var next) ? next : Loss.None;
        using var question = new MemoryStream();
        await call.Request.Body.CopyToAsync(question);
        if (loss == Loss.Before)
        {
            call.Abort();
            return;
        }
        using var request = new HttpRequestMessage(HttpMethod.Post, server + path) { Content = new ByteArrayContent(question.ToArray()) };
        foreach (var (name, value) in call.Request.Headers.Where(header => header.Key.StartsWith("x-")))
            request.Headers.Add(name, value.ToString());
        using var answer = await http.SendAsync(request);
        if (loss == Loss.Behind)
        {
            call.Abort();
            return;
        }
        if (isInDanger(call.Request))
            await Delay;
        var body = Bodies.GetValueOrDefault(path) ?? await answer.Content.ReadAsByteArrayAsync();
        foreach (var (name, values) in answer.Headers.Where(header => header.Key.StartsWith("x-") && (header.Key != "x-gzip" || !Bodies.ContainsKey(path))))
            call.Response.Headers[name] = values.First();
        await call.Response.Body.WriteAsync(body);
    }
}
