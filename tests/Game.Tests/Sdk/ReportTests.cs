using PlayerProperties = ZorvanSDK.Network.PlayerProperties.PlayerPropertiesManager;

namespace Willowmend.Game.Tests.Sdk;

/// <summary>What outside services hear of the game, and what they say to it.</summary>
public sealed class ReportTests : ServerTest
{
    const string Services = """{ "m_Map": { "MAX": {}, "FireBase": {}, "Adjust": { "appToken": "game" } } }""";
    const string Cent = "Total_Ads_Revenue_001", Purchase = "PURCHASE_ONETIME_4_99", Worth = "WORTH";

    readonly FakeAnalytics analytics = new();
    readonly FakeAttribution attribution = new();
    readonly FakeValues values = new();

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        (OutsideServices.Instance.Analytics, OutsideServices.Instance.Attribution, OutsideServices.Instance.RemoteValues) = (analytics, attribution, values);
        var assets = new MemoryAssets();
        assets.Add("Settings/PluginsConfig", Services);
        Runtime.Assets.Add(assets);
        SDK.GetInstance().Initialize(false);
        foreach (var name in (string[])[Cent, "AdLTV_OneDay_Top50Percent", "AdLTV_OneDay_Top40Percent", "AdLTV_OneDay_Top30Percent", Purchase, Worth])
            BIManager.Instance.AddThirdPartyTrackingConfig(name, new() { eventName = name, enableAdjust = true, enableFirebase = name == Purchase, adjustEventToken = name });
        Frames(5);
    }

    /// <summary>Each cent that all ads together earned is told, and each mark that a day passes.</summary>
    [Theory]
    [InlineData(new[] { 0.004 }, "ad_impression")]
    [InlineData(new[] { 0.004, 0.007 }, "ad_impression", Cent, "ad_impression")]
    [InlineData(new[] { 0.6 }, Cent, "AdLTV_OneDay_Top30Percent", "AdLTV_OneDay_Top40Percent", "AdLTV_OneDay_Top50Percent", "ad_impression")]
    public void What_ads_earn_is_told_by_the_cent_and_by_the_marks_of_the_day(double[] dollars, params string[] told)
    {
        foreach (var one in dollars)
            SDK.GetInstance().firebasePlugin!.TrackAdRevenue(one, "net", "unit", "place", "REWARDED");

        Assert.Equal(told, analytics.Names);
        Assert.Equal(told.Where(static name => name != "ad_impression"), attribution.Sent);
    }

    [Fact]
    public void The_marks_of_a_day_are_those_of_the_players_country_and_stay_when_newer_ones_are_damaged()
    {
        var config = ChangeableConfig.Instance;
        var usual = Mark();
        Fetch("""{"US":{"android":{"thresholds":[5,4]}},"OTHERS":{"android":{"thresholds":[3]}},"DE":{"ios":{"thresholds":[9]}}}""");
        Assert.Equal(3, Mark());
        Saved.Common.Country = "us";
        Assert.Equal(5, Mark());
        Saved.Common.Country = "de";
        Assert.Equal(usual, Mark());

        Saved.Common.Country = "us";
        Fetch("{ torn");
        Assert.Equal(5, Mark());
        Complaints.Clear();

        float Mark() => config.GetTaichiAC25Config().thresholds[0];

        void Fetch(string marks)
        {
            values.Texts["taichi_configs"] = marks;
            config.FetchDataAsync(false).Wait();
            Frames(3);
        }
    }

    [Fact]
    public void Who_came_by_a_campaign_belongs_to_its_group()
    {
        var folder = Directory.CreateDirectory(Path.Combine(Folder, "live", "configuration")).FullName;
        File.WriteAllText(Path.Combine(folder, "campaigns_group.json"), """{"other":1,"spring":0,"spring promo":"3"}""");
        Login();
        bool? isSynced = null;
        PlayerProperties.Instance.Init(ok => isSynced = ok);
        Await(() => isSynced == true, "the record");

        Saved.Common.Marketing.Campaign = "The Spring Promo 2";
        int? group = null;
        PlayerProperties.Instance.FetchMarketingOverrides(found => group = (int)found);
        Await(() => group != null, "the group");
        Assert.Equal(3, group);
    }

    [Fact]
    public void A_purchase_is_told_if_its_price_is_to_be()
    {
        GameBIManager.Instance.SendPurchaseCompleteThirdBI(4.99f);
        GameBIManager.Instance.SendPurchaseCompleteThirdBI(3.99f);
        Assert.Equal([Purchase, Purchase], analytics.Names.Concat(attribution.Sent));
    }

    /// <summary>What brings him over the mark is told with all that he spent before.</summary>
    [Fact]
    public void What_a_player_spends_in_his_first_week_is_told_from_a_mark_on()
    {
        var player = Saved.Common;
        foreach (var (day, cents) in (ReadOnlySpan<(ulong, ulong)>)[(0, 700), (1, 800), (6, 500), (7, 500)])
        {
            player.UpdatedAt = player.InstalledAt + day * 86_400_000;
            player.RevenueUSDCents += cents;
            BIManager.Instance.TrackIAPLTV(Worth, cents, threshold: 1000, day: 7);
        }
        Assert.Equal([("value", "15"), ("value", "5")], attribution.Events.Select(static told => told.Parameters[0]));
    }

    sealed class FakeAnalytics : IAnalyticsClient
    {
        public List<string> Names { get; } = [];
        public Task<bool> Start() => Task.FromResult(true);
        public void Listen(Action<string> tokenCame, Action<Uri> linkCame) { }
        public void SetUserId(string id) { }
        public void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> parameters) => Names.Add(name);
        public void LogException(Exception exception) { }
    }

    sealed class FakeValues : IRemoteValues
    {
        public Dictionary<string, string> Texts { get; } = [];
        public FetchInfo Info => new(FetchStatus.Success, default, default, default);
        public string GetText(string key) => Texts.GetValueOrDefault(key) ?? "";
        public bool GetFlag(string key) => GetText(key) == "true";
        public Task Fetch(TimeSpan keepFor) => Task.CompletedTask;
    }

    sealed class FakeAttribution : IAttributionClient
    {
        public List<AttributionEvent> Events { get; } = [];
        public IEnumerable<string> Sent => Events.Select(static told => told.Token);
        public string Id => "device";
        public string AdvertisingId => "";
        public void Start(string appToken, Action<Attribution> changed) { }
        public void Track(AttributionEvent happened) => Events.Add(happened);
        public void TrackAdRevenue(double dollars, string network, string unit, string placement) { }
        public void SetParameter(string key, string value) { }
        public void SetPushToken(string token) { }
    }
}
