using System.Collections.Concurrent;
using System.Net;
using System.Text;
using System.Text.Json;
using Willowmend.Engine;
using ZorvanSDK;

namespace Willowmend.GameServer.Tests;

public class LiveFileTests
{
    [Fact]
    public async Task Every_file_that_comes_with_the_server_is_in_order()
    {
        await using var server = await TestServer.Start();
        using var log = new LogOf(server.Live);
        var player = await server.Join("ann");
        var seen = new HashSet<string>();

        for (var day = 0; day < 400; day++)
        {
            var now = (ulong)server.Clock.GetUtcNow().ToUnixTimeMilliseconds();
            var running = (await Activities(player)).Activities;
            Assert.False(running.Any(activity => activity.ActivityId.StartsWith("easter")) && running.Any(activity => activity.ActivityId.StartsWith("climb-tree")));
            foreach (var activity in running)
            {
                seen.Add(activity.ActivityId[..activity.ActivityId.LastIndexOf('-')]);
                Assert.InRange(now, activity.StartTime, activity.EndTime);
                Assert.Equal(JsonValueKind.Object, JsonDocument.Parse(activity.Config).RootElement.ValueKind);
            }
            server.Clock.Advance(TimeSpan.FromDays(1));
            await player.LogIn();
        }

        Assert.Equal(Directory.GetFiles(Path.Combine(server.Live, "activities")).Length, seen.Count);
        Assert.Contains((await player.Send<SListMail>("GET", "/api/mail", new CListMail())).Body.Mails, mail => mail.MailId == "welcome");
        foreach (var coupon in Directory.GetFiles(Path.Combine(server.Live, "coupons")))
            Assert.Equal(ErrorCode.Success, (await player.Send<SClaimCoupon>(
                "POST", "/api/coupon/claim", new CClaimCoupon { CouponId = Path.GetFileNameWithoutExtension(coupon) })).Code);
        using var http = new HttpClient();
        foreach (var notice in (await player.Send<SListAnnouncements>("GET", "/announcement", new CListAnnouncements())).Body.Announcement)
            Assert.Equal(HttpStatusCode.OK, (await http.GetAsync(notice.ImgUrl)).StatusCode);
        Assert.Empty(log.Complaints);
    }

    [Fact]
    public async Task The_operator_finds_each_folder_that_he_may_write_to()
    {
        await using var server = await TestServer.Start();
        Assert.Equal(["activities", "announcements", "configuration", "coupons", "mails", "pages", "pictures", "replies", "segments"],
            Directory.GetDirectories(server.Live).Select(Path.GetFileName).Order());
    }

    [Theory]
    [InlineData("function_v1_0_17", """{"installTime":0,"android":{"SignIn":1,"DailyTask":1,"RvShop":1,"RvBalloon":1,"RvGift":1}}""")]
    [InlineData("MasterCard_v1_0_0", """{"Android":1}""")]
    [InlineData("asmr_v2_1_0", """{"Android":1}""")]
    [InlineData("campaigns_group", "{}")]
    [InlineData("config_faq", "")]
    public async Task Hands_out_configuration_by_name_without_a_login(string name, string json)
    {
        await using var server = await TestServer.Start();
        var stranger = new TestPlayer(server.Host.Address, server.Host.ApiSecret, "phone");

        var answer = await stranger.Send<SGetConfig>("GET", "/client_config", new CGetConfig { Route = name });

        Assert.Equal((ErrorCode.Success, json), (answer.Code, answer.Body.Config.Json));
    }

    [Fact]
    public async Task Gives_a_segment_its_document()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("ann");
        server.Edit("segments/config_ad.json", """{ "group": 7, "version": 20, "document": { "common": [] } }""");

        var answer = (await player.Send<SGetSegmentationConfig>(
            "GET", "/api/segmentation_config", new CGetSegmentationConfig { ConfigKey = { "config_ad", "other" } })).Body;

        Assert.Equal(("""{"common":[]}""", 7u, 20u),
            (answer.ConfigData["config_ad"], answer.GroupIdData["config_ad"], answer.VersionCode["config_ad"].AndroidVersion));
        Assert.DoesNotContain("other", answer.ConfigData.Keys);
    }

    [Fact]
    public async Task Starts_a_repeated_activity_anew_and_lets_the_operator_end_it()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("ann");
        Write(ended: false);

        var first = await Find();
        server.Clock.Advance(TimeSpan.FromDays(0.6));
        Assert.Null(await Find());
        server.Clock.Advance(TimeSpan.FromDays(0.4));
        var second = await Find();
        Write(ended: true);

        Assert.NotEqual(first!.ActivityId, second!.ActivityId);
        Assert.True((await Find())!.ManualEnd);

        async Task<ResActivity?> Find()
        {
            await player.LogIn();
            return (await Activities(player)).Activities.SingleOrDefault(activity => activity.ActivityId.StartsWith("test-"));
        }

        void Write(bool ended) => server.Edit("activities/test.json", $$"""
            { "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "{{DateTimeOffset.UtcNow.AddDays(-5):O}}", "days": 0.5, "everyDays": 1, "ended": {{(ended ? "true" : "false")}} }
            """);
    }

    /// <summary>Clients play the last activity of each type.</summary>
    [Fact]
    public async Task An_event_of_the_operator_goes_before_the_one_that_always_runs()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("ann");
        server.Edit("activities/a-feast.json", $$"""{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "{{DateTimeOffset.UtcNow.AddDays(-40):O}}", "days": 60 }""");
        server.Edit("activities/always.json", $$"""{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "{{DateTimeOffset.UtcNow.AddDays(-10):O}}", "days": 7, "everyDays": 7 }""");
        server.Edit("activities/over.json", """{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "2026-01-01T00:00:00Z", "days": 9999, "ended": true }""");

        Assert.Equal("a-feast", (await Activities(player)).Activities.Last(static activity => activity.ActivityType == "OPS_EVENT_TYPE_PIGGY_BANK").ActivityId);
    }

    [Theory]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_PICNIC", "from": "2026-01-01T00:00:00Z", "days": 1 }""", "OPS_EVENT_TYPE_PICNIC")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "2026-01-01T00:00:00Z", "day": 1 }""", "day")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_DOG_HOPE", "from": "2026-01-01T00:00:00Z", "days": 1, "config": {} }""", "doghopereward")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_DOG_HOPE", "from": "2026-01-01T00:00:00Z", "days": 1, "config": { "doghopereward": [{ "Skore": 1 }] } }""", "Skore")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_DOG_HOPE", "from": "2026-01-01T00:00:00Z", "days": 1, "config": { "doghopereward": [{ "Score": "1" }] } }""", "Score")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_DOG_HOPE", "from": "2026-01-01T00:00:00Z", "days": 1, "config": { "doghopereward": [{ "Score": 1, "RewardId": [101] }] } }""", "RewardNum")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "2026-01-01T00:00:00Z", "days": 1e12 }""", "days")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "2026-01-01T00:00:00Z", "days": 1, "resources": [null] }""", "resources")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "2026-01-01T00:00:00Z", "days": 1, "config": { "a": 1, "a": 2 } }""", "a")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_BATTLEPASS", "from": "2026-01-01T00:00:00Z", "days": 1, "config": { "battlepassconfig": [{ "shopItemId": 1, "buyReward": [101, 1] }], "battlepassreward": [{ "id": 1 }], "battlepasstask": [{ "id": 1 }] } }""", "shopItemId")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_BATTLEPASS", "from": "2026-01-01T00:00:00Z", "days": 1, "config": { "battlepassconfig": [{ "shopItemId": 7011, "buyReward": [101, 1] }], "battlepassreward": [{ "normalRewardId": [102], "normalRewardNum": [-500000] }], "battlepasstask": [{ "number": 1 }] } }""", "normalRewardNum")]
    [InlineData("""{ "type": "OPS_EVENT_TYPE_BATTLEPASS", "from": "2026-01-01T00:00:00Z", "days": 1, "config": { "battlepassconfig": [{ "shopItemId": 7011, "buyReward": [101, 1] }], "battlepassreward": [{ "exchangeItemNum": 5 }, { "exchangeItemNum": 5 }], "battlepasstask": [{ "number": 1 }] } }""", "exchangeItemNum")]
    public async Task Names_a_mistake_and_keeps_the_last_good_file(string text, string mistake)
    {
        await using var server = await TestServer.Start();
        using var log = new LogOf(server.Live);
        var player = await server.Join("ann");
        server.Edit("activities/test.json", """{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "2026-01-01T00:00:00Z", "days": 9999 }""");
        await Activities(player);

        server.Edit("activities/test.json", text);
        var kept = await Activities(player);

        Assert.Contains(kept.Activities, activity => activity.ActivityId == "test");
        Assert.Contains("test.json", Assert.Single(log.Complaints));
        Assert.Contains(mistake, log.Complaints.Single());
    }

    /// <summary>A server that runs by itself looks without being asked.</summary>
    [Theory]
    [InlineData("mails", """{ "texts": { "en": { "title": "Hello", "message": "" } }, "rewards": [{ "id": 9999999, "count": 1 }] }""", "9999999")]
    [InlineData("mails", """{ "texts": { "en": { "title": "Hello", "message": "" } }, "rewards": [{ "id": 902, "count": 5 }] }""", "mermaid")]
    [InlineData("coupons", """{ "title": "Hello", "message": "", "rewards": [{ "id": 902, "count": 5 }] }""", "mermaid")]
    [InlineData("mails", """{ "texts": { "en": { "title": "Hello", "message": "" }, "ja": { "title": "Hello", "message": "" } } }""", "\"ja\"")]
    [InlineData("coupons", """{ "title": "Hello", "message": "", "rewards": [], "texts": { "ja": { "title": "Hello", "message": "" } } }""", "\"ja\"")]
    [InlineData("mails", "{\n  \"text\": {}\n}", "Line 2")]
    [InlineData("mails", """{ "texts": { "en": { "title": "Hello", "message": "" } }, "from": "2026-03-20T08:00:00Z", "until": "2026-03-02T08:00:00Z" }""", "until")]
    [InlineData("mails", """{ "texts": { "en": { "title": "Hello", "message": "" } }, "players": [7] }""", "no player 7")]
    [InlineData("replies", """{ "player": 7, "sent": "2026-03-20T08:00:00Z", "message": "Dear Ann" }""", "no player 7")]
    [InlineData("coupons", """{ "title": "Hello", "message": "", "rewards": [], "claims": -1 }""", "claims")]
    [InlineData("announcements", """{ "texts": { "en": { "title": "", "message": "" } }, "picture": "new-version.png", "condition": { "isPayed": true } }""", "isPayed")]
    [InlineData("activities", """{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "2026-01-01T00:00:00Z", "days": 1, "unless": "eastre" }""", "eastre")]
    [InlineData("activities", """{ "type": "OPS_EVENT_TYPE_PIGGY_BANK", "from": "2026-01-01T00:00:00Z", "days": 1, "resources": ["act_party_cake_3.ab"] }""", "act_party_cake_3.ab")]
    [InlineData("segments", """{ "group": 7, "version": 20, "document": { "common": [] } }""", "interstitialad")]
    [InlineData("mails", "{}", "test.JSON", "test.JSON")]
    [InlineData("mails", "{}", "test.json.txt", "test.json.txt")]
    public async Task Names_mistakes_before_a_player_asks(string folder, string text, string mistake, string name = "test.json")
    {
        await using var server = await TestServer.Start();
        using var log = new LogOf(server.Live);

        server.Edit($"{folder}/{name}", text);
        server.Host.LookAtLiveFiles();
        server.Clock.Advance(TimeSpan.FromSeconds(2));
        server.Host.LookAtLiveFiles();

        Assert.Contains(mistake, Assert.Single(log.Complaints));
    }

    [Fact]
    public async Task A_letter_in_another_encoding_counts_and_the_operator_hears_of_it()
    {
        await using var server = await TestServer.Start();
        using var log = new LogOf(server.Live);
        var player = await server.Join("ann");
        await File.WriteAllTextAsync(Path.Combine(server.Live, "mails/test.json"), """{ "texts": { "en": { "title": "Café", "message": "" } } }""", Encoding.Latin1);

        Assert.Contains((await player.Send<SListMail>("GET", "/api/mail", new CListMail())).Body.Mails, static mail => mail.MailId == "test");
        Assert.Contains("UTF-8", Assert.Single(log.Complaints));
    }

    /// <summary>In his settings he reads his number as players do.</summary>
    [Fact]
    public async Task A_letter_to_the_number_from_a_players_settings_names_the_one_that_is_meant()
    {
        await using var server = await TestServer.Start();
        using var log = new LogOf(server.Live);
        // Not every such number is made of digits only.
        var (player, read) = (0L, "");
        for (var device = 0; !long.TryParse(read, out _); device++)
        {
            player = (long)(await server.Join($"phone {device}")).Login.PlayerId;
            read = Utils.PlayerIdToString(player);
        }

        server.Edit("mails/test.json", $$"""{ "texts": { "en": { "title": "Hello", "message": "" } }, "players": [{{read}}] }""");
        server.Host.LookAtLiveFiles();

        Assert.Contains($"{player}", Assert.Single(log.Complaints));
    }

    [Fact]
    public async Task A_notice_waits_for_its_picture()
    {
        await using var server = await TestServer.Start();
        using var log = new LogOf(server.Live);
        var player = await server.Join("ann");
        server.Edit("announcements/feast.json", """{ "texts": { "en": { "title": "", "message": "A feast" } }, "picture": "feast.png" }""");

        Assert.False(await IsListed());
        server.Clock.Advance(TimeSpan.FromSeconds(2));
        Assert.False(await IsListed());
        Assert.Contains("feast.png", Assert.Single(log.Complaints));
        server.Edit("pictures/feast.png", "half a photo");
        Assert.False(await IsListed());
        File.Copy(Path.Combine(server.Live, "pictures/new-version.png"), Path.Combine(server.Live, "pictures/feast.png"), overwrite: true);
        server.Clock.Advance(TimeSpan.FromSeconds(2));
        Assert.True(await IsListed());
        Assert.Equal(2, log.Complaints.Count);

        // It stays, and the operator hears of what he has put in its place.
        File.WriteAllBytes(Path.Combine(server.Live, "pictures/feast.png"), PictureFile.Png(2049, 1, new byte[2049 * 4]));
        server.Clock.Advance(TimeSpan.FromSeconds(2));
        Assert.True(await IsListed());
        Assert.Contains("2049 x 1", log.Complaints.Last());

        async Task<bool> IsListed() =>
            (await player.Send<SListAnnouncements>("GET", "/announcement", new CListAnnouncements())).Body.Announcement.Any(static notice => notice.AnnouncementId == "feast");
    }

    [Fact]
    public async Task Leaves_alone_what_the_operator_changed_or_deleted()
    {
        await using var server = await TestServer.Start();
        var (changed, deleted) = (Path.Combine(server.Live, "coupons/BRIDGE.json"), Path.Combine(server.Live, "mails/welcome.json"));
        File.WriteAllText(changed, "mine");
        File.Delete(deleted);

        await server.Restart();

        Assert.Equal("mine", File.ReadAllText(changed));
        Assert.False(File.Exists(deleted));
    }

    /// <summary>The operator writes the coupon first, then brings the content: into the server's folder, or by a build that is newer than the server.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_present_waits_for_the_content_that_brings_it(bool isBuilt)
    {
        await using var server = await TestServer.Start();
        var build = Path.Combine(server.Folder, "build");
        await server.Restart(() => Directory.CreateDirectory(Path.Combine(build, "assetpack")), options => options with { ContentFolder = build });
        var player = await server.Join("ann");
        server.Edit("coupons/NEW.json", """{ "title": "", "message": "", "rewards": [{ "id": 9999999, "count": 1 }] }""");
        Assert.Equal(ErrorCode.CouponNotExistsError, await Claim());

        if (isBuilt)
            WholeFile.Write(Path.Combine(build, "assetpack/configs/merge.ab"), Bundle.Pack([("text", "mergeitem", """[{"id":9999999}]"""u8.ToArray())]));
        else
            WholeFile.Write(Path.Combine(server.Content, "android/Version.1.txt"), "{}");
        server.Clock.Advance(TimeSpan.FromSeconds(2));
        Assert.Equal(ErrorCode.Success, await Claim());

        async Task<ErrorCode> Claim() => (await player.Send<SClaimCoupon>("POST", "/api/coupon/claim", new CClaimCoupon { CouponId = "NEW" })).Code;
    }

    /// <summary>An editor writes a new file and lets go of the old one while the server looks.</summary>
    [Fact]
    public async Task Files_may_come_and_go_while_the_server_looks()
    {
        await using var server = await TestServer.Start();
        var file = Path.Combine(server.Live, "configuration/passing.json");
        using var isOver = new CancellationTokenSource();
        var editor = Task.Run(() =>
        {
            while (!isOver.IsCancellationRequested)
            {
                File.WriteAllText(file, "{}");
                File.Delete(file);
            }
        });
        for (var looks = 0; looks < 2000; looks++)
        {
            server.Clock.Advance(TimeSpan.FromSeconds(2));
            server.Host.LookAtLiveFiles();
        }
        await isOver.CancelAsync();
        await editor;
    }

    static async Task<SGetResActivities> Activities(TestPlayer player) =>
        (await player.Send<SGetResActivities>("GET", "/api/activity/res_activity", new CGetResActivities())).Body;

    /// <summary>The warnings and errors that name a file of one folder, since servers of other tests log at the same time.</summary>
    sealed class LogOf : IDisposable
    {
        readonly string folder;

        public LogOf(string folder)
        {
            this.folder = folder;
            Log.Written += Note;
        }

        public ConcurrentQueue<string> Complaints { get; } = new();

        public void Dispose() => Log.Written -= Note;

        void Note(LogLevel level, string text)
        {
            if (level >= LogLevel.Warning && text.Contains(folder))
                Complaints.Enqueue(text);
        }
    }
}
