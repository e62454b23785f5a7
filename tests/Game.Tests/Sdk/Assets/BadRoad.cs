/*
 * Stands between the game and a real server as a plain TCP relay that can spoil answers on
 * purpose. Accept takes connections and gives each a Connection, whose Ask passes requests on
 * while Answer passes the replies back. When Ask sees a request for a byte range, Begin notes its
 * first byte in Starts and takes the next entry of Faults, which Answer then applies. Tests
 * therefore fill Faults before a download and read Starts after it.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Willowmend.Game.Tests.Sdk.Assets;

/// <summary>
/// Cut closes the connection, WrongByte changes a single bit, and Silence keeps the connection open
/// but passes nothing more.
/// </summary>
enum Fault { Cut, WrongByte, Silence }

/// <summary>The way to a server, on which answers are cut off, changed or held up.</summary>
sealed class BadRoad : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, which Address reads back.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly ConcurrentBag<TcpClient> clients = [];
    readonly Uri server;

    public BadRoad(string server)
    {
        this.server = new Uri(server);
        listener.Start();
        _ = Accept();
    }

    /// <summary>The server's address by this road.</summary>
    public string Address => $"http://{listener.LocalEndpoint}{server.AbsolutePath}";

    /// <summary>What happens to the next downloads, one each, after so many bytes.</summary>
    public Queue<(Fault Fault, int After)> Faults { get; } = new();

    /// <summary>The first byte that each download asked for.</summary>
    public List<int> Starts { get; } = [];

    /// <summary>
    /// Tests may call this early to play a lost server, and it then runs again at clean-up, so it
    /// must bear being repeated.
    /// </summary>
    public void Dispose()
    {
        listener.Dispose();
        foreach (var client in clients)
            client.Dispose();
    }

    async Task Accept()
    {
        while (true)
            try
            {
                var client = await listener.AcceptTcpClientAsync();
                clients.Add(client);
                _ = new Connection(this).Join(client);
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException) { return; }
    }

    sealed class Connection(BadRoad road)
    {
        /// <summary>
        /// Each direction has its own buffer because both run at the same time.
        /// </summary>
        readonly byte[] question = new byte[8192];
        readonly byte[] answer = new byte[8192];
        (Fault Fault, int After)? next;
        int passed;

        public async Task Join(TcpClient client)
        {
            using var near = client;
            using var far = new TcpClient();
            try
            {
                await far.ConnectAsync(road.server.Host, road.server.Port);
                // Whichever direction ends first ends both, since leaving the method closes the
                // two connections.
                await Task.WhenAny(Ask(near.GetStream(), far.GetStream()), Answer(far.GetStream(), near.GetStream()));
            }
            catch (Exception error) when (error is SocketException or IOException or ObjectDisposedException) { }
        }

        async Task Ask(NetworkStream from, NetworkStream to)
        {
            while (await from.ReadAsync(question) is > 0 and var count)
            {
                var text = Encoding.ASCII.GetString(question, 0, count);
                // "bytes=150000-" gives 150000. Requests without a range, such as those for
                // version files, are neither noted nor given a fault. Begin runs before the
                // request goes on, so the fault is ready when the answer comes.
                if (text.IndexOf("bytes=", StringComparison.Ordinal) is > 0 and var at)
                    Begin(int.Parse(text[(at + 6)..text.IndexOf('-', at)]));
                await to.WriteAsync(question.AsMemory(0, count));
            }
        }

        void Begin(int start)
        {
            lock (road.Starts)
            {
                road.Starts.Add(start);
                next = road.Faults.TryDequeue(out var fault) ? fault : null;
                passed = 0;
            }
        }

        async Task Answer(NetworkStream from, NetworkStream to)
        {
            while (await from.ReadAsync(answer) is > 0 and var count)
            {
                // Headers count as well, and the piece that crosses the limit is not passed on by
                // Cut or Silence: with full pieces of 8192 and a limit of 90,000, the eleventh
                // makes 90,112, so 81,920 bytes arrive.
                passed += count;
                if (next is { } fault && passed > fault.After)
                {
                    next = null;
                    if (fault.Fault == Fault.Cut)
                        return;
                    if (fault.Fault == Fault.Silence)
                        await Task.Delay(Timeout.Infinite);
                    // The length stays right, so only a check of the content can notice this.
                    answer[count - 1] ^= 1;
                }
                await to.WriteAsync(answer.AsMemory(0, count));
            }
        }
    }
}
