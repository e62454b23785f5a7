/*
 * Checks WebCall against a small HTTP server that runs inside the test process. xUnit makes a new
 * instance for each test case, so each one starts its own listener in the constructor and closes
 * it in Dispose. Serve takes requests in the background and hands them to Answer, which picks a
 * behaviour by path: echo, stall, break off or 404. The tests send calls there, let the runtime's
 * frames go by through Await, and then compare what the callbacks have noted down.
 */
using System.Net;
using System.Text;

namespace Willowmend.Engine.Tests.Net;

public sealed class WebCallTests : RuntimeTest
{
    readonly HttpListener server;
    readonly string address;

    /// <summary>Many networks have a proxy, which cannot reach a server on this machine.</summary>
    static WebCallTests() => HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:1");

    public WebCallTests()
    {
        // Tries ports upwards from 20100. The filter lets a failure pass only below 20200, so if
        // that last port is taken too the exception escapes and the test fails instead of
        // searching forever.
        for (var port = 20100; ; port++)
        {
            // A listener that met a taken port cannot be used again.
            address = $"http://127.0.0.1:{port}/";
            server = new();
            server.Prefixes.Add(address);
            try { server.Start(); break; }
            catch (HttpListenerException) when (port < 20200) { }
        }
        // Not awaited: the loop runs beside the test until Dispose closes the listener.
        _ = Serve();
    }

    /// <summary>
    /// "slow" and "cut" both promise ten bytes and deliver five. The headers have arrived by then,
    /// so the status is 200 although the call does not finish, and the five bytes are not handed
    /// out as an answer.
    /// </summary>
    [Theory]
    [InlineData("echo", WebState.Finished, 200, "hello")]
    [InlineData("missing", WebState.Finished, 404, "")]
    [InlineData("slow", WebState.TimedOut, 200, "")]
    [InlineData("cut", WebState.Failed, 200, "")]
    public void Each_end_answers_once_on_the_main_loop(string path, WebState end, int status, string body)
    {
        var answers = new List<(WebState, int, string, string?, int)>();
        // Two seconds for "slow" are well below the server's delay of ten, so the time limit must
        // strike first. The agent text has an unclosed bracket, which strict header parsing
        // refuses, so it arrives only if it is sent as it stands.
        new WebCall(HttpMethod.Post, address + path) { Body = Encoding.UTF8.GetBytes("hello"), Seconds = path == "slow" ? 2 : 30 }
            .With("User-Agent", "Willow mend/1 (x")
            .Send(call => answers.Add((call.State, (int)call.Status, Encoding.UTF8.GetString(call.Answer), call.Header("x-agent"), Environment.CurrentManagedThreadId)));
        Await(() => answers.Count > 0);
        // A callback that ran twice would show up during these extra frames.
        Frames(5);
        var answer = Assert.Single(answers);
        Assert.Equal((end, status, body, Environment.CurrentManagedThreadId), (answer.Item1, answer.Item2, answer.Item3, answer.Item5));
        if (path == "echo")
            Assert.Equal("Willow mend/1 (x", answer.Item4);
    }

    [Fact]
    public void Aborted_and_unreachable_calls_answer_too()
    {
        var ends = new List<WebState>();
        var slow = new WebCall(HttpMethod.Get, address + "slow");
        slow.Send(call => ends.Add(call.State));
        slow.Abort();
        // Waiting here before the next call is sent fixes the order of the two entries in the
        // list.
        Await(() => ends.Count == 1);
        new WebCall(HttpMethod.Get, "http://127.0.0.1:1/").Send(call => ends.Add(call.State));
        Await(() => ends.Count == 2);
        Assert.Equal([WebState.Aborted, WebState.Failed], ends);
    }

    public override void Dispose()
    {
        server.Close();
        base.Dispose();
    }

    void Await(Func<bool> condition)
    {
        // The condition is asserted right after the wait, so a call without an answer fails here
        // and not in a later comparison.
        new Hand(Runtime).WaitFrames();
        Assert.True(condition());
    }

    async Task Serve()
    {
        while (server.IsListening)
        {
            HttpListenerContext context;
            // Closing the listener makes the pending request throw. The filter takes that for the
            // normal end, while an error on a listener still running is not swallowed.
            try { context = await server.GetContextAsync(); }
            catch (Exception) when (!server.IsListening) { return; }
            // Not awaited, so that a stalled request does not keep the next one from being
            // accepted.
            _ = Answer(context);
        }
    }

    static async Task Answer(HttpListenerContext context)
    {
        var answer = context.Response;
        try
        {
            switch (context.Request.Url!.AbsolutePath)
            {
                case "/echo":
                    answer.Headers["X-Agent"] = context.Request.UserAgent;
                    await context.Request.InputStream.CopyToAsync(answer.OutputStream);
                    break;
                case "/slow":
                    answer.ContentLength64 = 10;
                    await answer.OutputStream.WriteAsync(new byte[5]);
                    // Without the flush the headers and the first bytes could stay in a buffer
                    // during the delay, and the client would time out without a status.
                    await answer.OutputStream.FlushAsync();
                    await Task.Delay(10_000);
                    break;
                case "/cut":
                    answer.ContentLength64 = 10;
                    await answer.OutputStream.WriteAsync(new byte[5]);
                    // Drops the connection with five bytes still owed. The return skips Close,
                    // which is meant for answers that end in order.
                    answer.Abort();
                    return;
                default:
                    answer.StatusCode = 404;
                    break;
            }
            answer.Close();
        }
        catch (Exception error) when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // The client has gone.
        }
    }
}
