using System.Collections.Concurrent;
using Willowmend.Engine;

namespace Willowmend.GameServer.Tests;

public class ServiceTests
{
    [Fact]
    public async Task Delivers_a_mail_to_those_it_is_for_until_they_claim_it()
    {
        await using var server = await TestServer.Start();
        var (ann, ben) = (await server.Join("ann"), await server.Join("ben"));
        server.Edit("mails/jam.json", $$"""
            {
              // A pot for one player.
              "players": [{{ann.Login.PlayerId}}],
              "texts": { "en": { "title": "Jam", "message": "Still warm." }, "de": { "title": "Marmelade", "message": "Noch warm." } },
              "rewards": [{ "id": 101, "count": 20 }],
            }
            """);
        server.Edit("mails/old.json", """{ "until": "2020-01-01T00:00:00Z", "texts": { "en": { "title": "Old", "message": "Gone." } } }""");
        server.Edit("mails/torn.json", """{ "texts": { "en": { "title": "Torn" } } }""");
        server.Edit("mails/blank.json", """{ "texts": { "en": null } }""");
        server.Edit("mails/heap.json", """{ "texts": { "en": { "title": "Heap", "message": "Too much." } }, "rewards": [{ "id": 1001, "count": 200000 }] }""");
        server.Edit("mails/hollow.json", """{ "texts": { "en": { "title": "Hollow", "message": "Empty." } }, "rewards": [null] }""");

        var mail = Assert.Single((await List(ann)).Body.Mails, mail => mail.MailId != "welcome");
        Assert.Equal(("Jam", "Marmelade", 101u, 20u), (mail.MailInfo.Title, mail.LocaleMailInfos["de"].Title, mail.Rewards[0].RewardId, mail.Rewards[0].RewardValue));
        Assert.DoesNotContain((await List(ben)).Body.Mails, mail => mail.MailId == "jam");
        Assert.NotEqual(ErrorCode.Success, (await Claim(ben)).Code);

        var claimed = await Claim(ann);
        Assert.Equal((ErrorCode.Success, "jam"), (claimed.Code, claimed.Body.MailId));
        Assert.NotEqual(ErrorCode.Success, (await Claim(ann)).Code);
        Assert.DoesNotContain((await List(ann)).Body.Mails, mail => mail.MailId == "jam");

        static Task<Received<SListMail>> List(TestPlayer player) => player.Send<SListMail>("GET", "/api/mail", new CListMail());
        static Task<Received<SClaimMail>> Claim(TestPlayer player) => player.Send<SClaimMail>("POST", "/api/mail/claim", new CClaimMail { MailId = "jam" });
    }

    [Fact]
    public async Task Hands_out_a_coupon_once_a_player_while_it_lasts()
    {
        await using var server = await TestServer.Start();
        var players = new[] { await server.Join("ann"), await server.Join("ben"), await server.Join("cleo") };
        server.Edit("coupons/SPRING.json", """{ "title": "Spring", "message": "Enjoy.", "texts": { "fr": { "title": "Printemps", "message": "Profitez." } }, "rewards": [{ "id": 102, "count": 50 }], "claims": 2 }""");
        server.Edit("coupons/WINTER.json", """{ "title": "Winter", "message": "Over.", "rewards": [], "until": "2020-01-01T00:00:00Z" }""");

        var first = await Claim(players[0], "SPRING");
        Assert.Equal((ErrorCode.Success, "102", 50u), (first.Code, first.Body.Coupon.Rewards[0].RewardType, first.Body.Coupon.Rewards[0].RewardValue));
        Assert.Equal(("Spring", "Printemps"), (first.Body.Coupon.Title, first.Body.Coupon.LocaleTitles["fr"]));
        Assert.Equal(ErrorCode.CouponAlreadyClaimedError, (await Claim(players[0], "SPRING")).Code);
        Assert.Equal(ErrorCode.Success, (await Claim(players[1], "SPRING")).Code);
        await players[0].Send<SDeleteAccount>("POST", "/api/account/confirm_delete", new CDeleteAccount { Confirm = true });
        Assert.Equal(ErrorCode.CouponNoMoreError, (await Claim(players[2], "SPRING")).Code);
        Assert.Equal(ErrorCode.CouponExpireError, (await Claim(players[2], "WINTER")).Code);
        Assert.Equal(ErrorCode.CouponNotExistsError, (await Claim(players[2], "../mails/jam")).Code);

        static Task<Received<SClaimCoupon>> Claim(TestPlayer player, string id) =>
            player.Send<SClaimCoupon>("POST", "/api/coupon/claim", new CClaimCoupon { CouponId = id });
    }

    [Fact]
    public async Task A_client_writes_no_lines_into_the_log_and_nothing_that_a_console_obeys()
    {
        const string Forged = "forged.gems\nError: all is lost\u001b[2J\u009b2J";
        await using var server = await TestServer.Start();
        var ann = await server.Join("ann");
        var lines = new ConcurrentQueue<string>();
        Log.Written += Note;
        await ann.Send<SPreparePayment>("POST", "/api/payment/prepare", new CPreparePayment { ProductId = Forged });
        Log.Written -= Note;

        Assert.DoesNotContain(Assert.Single(lines), char.IsControl);

        void Note(LogLevel level, string text)
        {
            if (text.Contains("forged.gems"))
                lines.Enqueue(text);
        }
    }

    [Fact]
    public async Task Keeps_an_order_open_until_its_own_player_closes_it()
    {
        await using var server = await TestServer.Start();
        var (ann, ben) = (await server.Join("ann"), await server.Join("ben"));

        var order = (await ann.Send<SPreparePayment>("POST", "/api/payment/prepare", new CPreparePayment { ProductId = "willowmend.gems.1" })).Body.Payment;
        var later = (await ann.Send<SPreparePayment>("POST", "/api/payment/prepare", new CPreparePayment { ProductId = "willowmend.gems.1" })).Body.Payment;

        Assert.Equal(("willowmend.gems.1", true), (order.ProductId, order.IsTest));
        Assert.True(decimal.Parse(order.PriceUS) > 0);
        Assert.Equal([order.PaymentId, later.PaymentId], await Open(ann));
        Assert.Empty(await Open(ben));
        Assert.Equal(ErrorCode.PaymentNotExistsError, (await Fulfill(ben, order)).Code);
        for (var time = 0; time < 2; time++)
        {
            var closed = await Fulfill(ann, order);
            Assert.Equal((ErrorCode.Success, Payment.Types.PaymentStatus.Fulfilled), (closed.Code, closed.Body.Payment.Status));
        }
        Assert.Equal([later.PaymentId], await Open(ann));

        static Task<Received<SFulfillPayment>> Fulfill(TestPlayer player, Payment order) =>
            player.Send<SFulfillPayment>("POST", "/api/payment/fulfill", new CFulfillPayment { PaymentId = order.PaymentId });
        static async Task<IEnumerable<string>> Open(TestPlayer player) =>
            (await player.Send<SListUnfulfilledPayments>("GET", "/api/payment/unfulfilled", new CListUnfulfilledPayments())).Body.Payments.Select(p => p.PaymentId);
    }

    [Fact]
    public async Task Carries_a_conversation_with_support()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("ann");

        await Say("My oven is cold.");
        server.Clock.Advance(TimeSpan.FromHours(1));
        server.Edit("replies/1.json", $$"""{ "player": {{player.Login.PlayerId}}, "sent": "{{server.Clock.GetUtcNow():O}}", "message": "Ours too." }""");
        server.Clock.Advance(TimeSpan.FromHours(1));
        await Say("Oh.");

        Assert.Equal(ErrorCode.ParameterError, await Say(new string('a', 2001)));
        var talk = (await player.Send<SListUserComplainMessage>("GET", "/api/user_complain", new CListUserComplainMessage())).Body.Messages;
        Assert.Equal(["Complain: My oven is cold.", "Reply: Ours too.", "Complain: Oh."], talk.Select(line => $"{line.MessageType}: {line.Message}"));

        async Task<ErrorCode> Say(string text) => (await player.Send<SSendUserComplainMessage>(
            "POST", "/api/user_complain", new CSendUserComplainMessage { Message = new UserComplainMessage { Message = text } })).Code;
    }

    [Fact]
    public async Task Keeps_what_clients_tell_about_their_player()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("ann");

        var empty = await player.Send<SGetPersonas>("GET", "/api/personas", new CGetPersonas());
        await Tell(new Personas { Country = "GB", PlayerId = 1 });
        await Tell(new Personas { DeviceModel = "Kettle" });
        for (var part = 0; part < 3; part++)
            await Tell(new Personas { Extras = { ["part" + part] = new string('a', 30_000) } });

        var kept = (await player.Send<SGetPersonas>("GET", "/api/personas", new CGetPersonas())).Body.Personas;
        Assert.Equal(player.Login.PlayerId, empty.Body.Personas.PlayerId);
        Assert.Equal((player.Login.PlayerId, "GB", "Kettle"), (kept.PlayerId, kept.Country, kept.DeviceModel));
        Assert.Equal(2, kept.Extras.Count);

        Task Tell(Personas facts) => player.Send<SUpdatePersonas>("POST", "/api/personas", new CUpdatePersonas { Personas = facts });
    }
}
