using Google.Protobuf;

namespace Willowmend.GameServer.Tests;

public class EnvelopeTests
{
    [Fact]
    public async Task Tells_what_is_wrong_with_a_request()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");
        var stranger = new TestPlayer(server.Host.Address, "another secret", "phone");

        Assert.Equal(ErrorCode.ApiNotExistsError, (await player.Send<SListGifts>("GET", "/api/gift", new CListGifts())).Code);
        Assert.Equal(ErrorCode.ApiNotExistsError, (await player.Send<SGetProfile>("DELETE", "/api/profile", new CGetProfile())).Code);
        Assert.Equal(ErrorCode.ParameterError, (await player.Send<SClaimMail>("POST", "/api/mail/claim", [1, 2, 3], gzip: true)).Code);
        Assert.NotEqual(ErrorCode.Success, (await stranger.LogIn()).Code);
        Assert.Equal(ErrorCode.TokenExpireError, (await stranger.Send<SListMail>("GET", "/api/mail", [], gzip: false)).Code);
    }

    [Fact]
    public async Task Refuses_bodies_that_are_too_long_packed_or_unpacked()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");
        var request = new CClaimMail { MailId = new string('a', 1_000_000) };

        Assert.Equal(ErrorCode.ParameterError, (await player.Send<SClaimMail>("POST", "/api/mail/claim", request)).Code);
        Assert.Equal(ErrorCode.ParameterError, (await player.Send<SClaimMail>("POST", "/api/mail/claim", request, gzip: true)).Code);
        Assert.Equal(ErrorCode.Success, (await player.Send<SListMail>("GET", "/api/mail", new CListMail())).Code);
    }

    /// <summary>An empty event is two bytes on the way, next to nothing when packed, and fifty in memory.</summary>
    [Fact]
    public async Task Takes_a_full_batch_of_events_from_a_stranger_but_no_flood()
    {
        await using var server = await TestServer.Start();
        var stranger = new TestPlayer(server.Host.Address, server.Host.ApiSecret, "phone");
        var full = new CSendEvents { BiEvents = { Enumerable.Repeat(new BiEvent { Payload = ByteString.CopyFrom(new byte[2000]) }, 128) } };

        Assert.Equal(ErrorCode.Success, (await stranger.Send<SSendEvents>("POST", "/bi", full, gzip: true)).Code);
        foreach (var count in (int[])[2000, 500_000])
        {
            var flood = new CSendEvents { BiEvents = { Enumerable.Repeat(new BiEvent(), count) } };
            Assert.Equal(ErrorCode.ParameterError, (await stranger.Send<SSendEvents>("POST", "/bi", flood, gzip: true)).Code);
        }
    }

    [Fact]
    public async Task Tells_the_time_with_every_answer()
    {
        await using var server = await TestServer.Start();
        server.Clock.Advance(TimeSpan.FromDays(100));
        var player = await server.Join("phone");

        var answer = await player.Send<SHeartBeat>("GET", "/api/heart_beat", new CHeartBeat());

        var now = (ulong)server.Clock.GetUtcNow().ToUnixTimeMilliseconds();
        Assert.InRange(answer.ServerTime, now - 5000, now);
        Assert.InRange(answer.Body.Timestamp, now - 5000, now);
    }
}
