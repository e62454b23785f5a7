using System.Collections.Concurrent;
using System.Diagnostics;
using Google.Protobuf;
using Xunit.Abstractions;

namespace Willowmend.GameServer.Tests;

public class LoadTests(ITestOutputHelper output)
{
    const int Players = 200;
    const int Rounds = 10;
    const double MostMilliseconds = 50;

    [Fact]
    public async Task Serves_200_players_at_once_without_losing_or_mixing_them()
    {
        await using var server = await TestServer.Start();

        // The first run may be slow: the server has only just started.
        var p99 = 0.0;
        for (var run = 0; run < 3; run++)
        {
            var judged = IsMachineFree();
            p99 = await Play(server, run);
            if (!judged || p99 <= MostMilliseconds)
                return;
        }
        Assert.Fail($"99 % of the answers took up to {p99:0} ms, in three runs on a free machine.");
    }

    /// <summary>Whether this program gets the processors when it wants them. Where others take them, times say little about the server.</summary>
    static bool IsMachineFree()
    {
        var (watch, before) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        var threads = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(() =>
        {
            while (watch.ElapsedMilliseconds < 100) { }
        })).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        return Environment.CpuUsage.TotalTime - before > watch.Elapsed * threads.Count * 0.8;
    }

    async Task<double> Play(TestServer server, int run)
    {
        var times = new ConcurrentBag<double>();
        await Task.WhenAll(Enumerable.Range(0, Players).Select(n => Play(server, $"device-{run}-{n}", new Random(n), times)));

        var sorted = times.Order().ToList();
        var p99 = sorted[sorted.Count * 99 / 100];
        output.WriteLine($"{sorted.Count} requests: median {sorted[sorted.Count / 2]:0.0} ms, 99 % within {p99:0.0} ms, longest {sorted[^1]:0.0} ms");
        return p99;
    }

    static async Task Play(TestServer server, string device, Random random, ConcurrentBag<double> times)
    {
        var player = new TestPlayer(server.Host.Address, server.Host.ApiSecret, device);
        await Task.Delay(random.Next(1000));
        await Timed(player.LogIn());
        Assert.Equal(ErrorCode.Success, (await Timed(player.Send<SCreateProfile>(
            "POST", "/api/profile", new CCreateProfile { Profile = Save(1) }, gzip: true))).Code);

        for (ulong version = 1; version <= Rounds; version++)
        {
            await Task.Delay(random.Next(300));
            Assert.Equal(ErrorCode.Success, (await Timed(player.Send<SHeartBeat>("GET", "/api/heart_beat", new CHeartBeat()))).Code);
            Assert.Equal(ErrorCode.Success, (await Timed(player.Send<SListMail>("GET", "/api/mail", new CListMail()))).Code);
            Assert.Equal(ErrorCode.Success, (await Timed(player.Send<SUpdateProfile>(
                "PUT", "/api/profile", new CUpdateProfile { Profile = Save(version + 1), OldVersion = version }, gzip: true))).Code);
        }

        var stored = await Timed(player.Send<SGetProfile>("GET", "/api/profile", new CGetProfile()));
        Assert.Equal(Save(Rounds + 1), stored.Body.Profile);

        Profile Save(ulong version) => new()
        {
            Version = version,
            Json = $$"""{"device":"{{device}}","board":[{{string.Join(',', Enumerable.Range((int)version, 4000))}}]}""",
        };

        async Task<Received<T>> Timed<T>(Task<Received<T>> request) where T : IMessage<T>, new()
        {
            var watch = Stopwatch.StartNew();
            var answer = await request;
            times.Add(watch.Elapsed.TotalMilliseconds);
            return answer;
        }
    }
}
