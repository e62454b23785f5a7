using System.Collections.Concurrent;
using Willowmend.Engine;

namespace Willowmend.GameServer.Tests;

/// <summary>Nobody takes the server from the others.</summary>
public class PaceTests
{
    [Fact]
    public async Task Who_guesses_at_coupons_is_soon_answered_no_more_for_a_while()
    {
        await using var server = await TestServer.Start();
        var (ann, ben) = (await server.Join("ann"), await server.Join("ben"));
        var answered = 0;
        while (await Guess(ann) == ErrorCode.CouponNotExistsError)
            answered++;
        Assert.Equal(20, answered);
        Assert.Equal(ErrorCode.CouponNotExistsError, await Guess(ben));

        server.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(
            [ErrorCode.CouponNotExistsError, ErrorCode.CouponNotExistsError, ErrorCode.UnknownError],
            [await Guess(ann), await Guess(ann), await Guess(ann)]);

        // Somebody puts the clock back.
        server.Clock.Advance(TimeSpan.FromHours(-8));
        Assert.Equal(ErrorCode.UnknownError, await Guess(ann));
        server.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(ErrorCode.CouponNotExistsError, await Guess(ann));

        static async Task<ErrorCode> Guess(TestPlayer player) =>
            (await player.Send<SClaimCoupon>("POST", "/api/coupon/claim", new CClaimCoupon { CouponId = "GUESS" })).Code;
    }

    /// <summary>A household has many new addresses that begin the same. So has everybody behind a proxy that the settings do not name, and only the operator can mend that.</summary>
    [Fact]
    public async Task An_address_brings_new_players_only_now_and_then_and_keeps_its_old_ones()
    {
        const string Crowded = "2001:db8:1:2:aaaa::1";
        var told = new ConcurrentQueue<string>();
        Log.Written += Note;
        await using var server = await TestServer.Start();
        for (var device = 0; device < 50; device++)
            Assert.Equal(ErrorCode.Success, await Join($"device {device}", $"2001:db8:1:2::{device:x}"));

        Assert.Equal(ErrorCode.UnknownError, await Join("one more", Crowded));
        Assert.Equal(ErrorCode.UnknownError, await Join("and one", Crowded));
        Assert.Equal(ErrorCode.Success, await Join("device 7", "2001:db8:1:2::1"));
        Assert.Equal(ErrorCode.Success, await Join("one more", "203.0.113.9"));
        Log.Written -= Note;
        Assert.Contains("proxy", Assert.Single(told));

        async Task<ErrorCode> Join(string device, string from) =>
            (await new TestPlayer(server.Host.Address, server.Host.ApiSecret, device) { From = from }.LogIn()).Code;

        void Note(LogLevel level, string text)
        {
            if (text.Contains(Crowded))
                told.Enqueue(text);
        }
    }
}
