using Prexel.PluginStructs;

namespace Willowmend.Game.Tests.Sdk;

/// <summary>The layer over outside services, with services that fail in every way.</summary>
public sealed class PluginTests : RuntimeTest
{
    const string Settings = """
        { "m_Map": {
            "MAX": { "AndroidRewardedPlacementsWithEcpmFloor": [{ "key": "film", "value": "0" }], "AndroidInterstitialPlacementsWithEcpmFloor": [{ "key": "break", "value": "0" }] },
            "Adjust": { "appToken": 5 },
            "FireBase": {}, "FaceBook": {} } }
        """;

    readonly FakeAds ads = new();

    public PluginTests()
    {
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        OutsideServices.Instance.Ads = ads;
    }

    [Theory]
    [InlineData("Displayed RewardReceived Hidden", true)]
    [InlineData("Displayed Hidden", false)]
    [InlineData("Displayed RewardReceived Hidden Hidden", true)]
    [InlineData("DisplayFailed", false)]
    [InlineData("refuses", false)]
    public void Every_rewarded_ad_that_is_taken_ends_in_one_answer(string course, bool isEarned)
    {
        Start(Settings);
        var answers = new List<bool>();
        Frames(200);
        Assert.True(AdsManager.Instance.IsRewardReady());
        ads.Refuses = course == "refuses";

        Assert.True(AdsManager.Instance.PlayReward(answers.Add, "bonus"));
        if (!ads.Refuses)
            foreach (var kind in course.Split(' '))
                ads.Report(Enum.Parse<AdNoticeKind>(kind), "film");
        Frames(2);

        Assert.Equal([isEarned], answers);
        Assert.False(AdsManager.Instance.IsRewardReady());
        ads.Refuses = false;
    }

    [Fact]
    public void Once_the_plug_ins_have_ended_nobody_hears_of_ads()
    {
        Start(Settings);
        Frames(200);
        var ready = AdsManager.Instance.RewardBufferCount;

        SDK.GetInstance().DisposePlugin(Constants.MAX);
        SDK.GetInstance().m_AdsDispather!.ProcessAdsLoaded(new() { m_Type = AD_Type.RewardVideo });

        Assert.Equal(ready, AdsManager.Instance.RewardBufferCount);
    }

    [Fact]
    public void Products_come_through_as_five_texts_each()
    {
        var honey = new ProductInfo { productId = "honey", price = 199 };
        string[] texts = [.. honey.Encode(), .. honey.Encode(), "rest"];
        Assert.Equal(["honey", "honey"], ProductInfo.DecodeMany(texts, 0).Select(static product => product.productId));
        var user = UserInfo.Decode(["7", "Oona", "token", "", "2", "2,x,4"], 0)!;
        Assert.Equal(("Oona", 2, 1), (user.userName, user.status, Complaints.Count));
        Assert.Equal([2, 4], user.userPermissions);
        Complaints.Clear();
        Assert.Equal((199, "", null), (ProductInfo.Decode(texts, 5)!.price, ProductInfo.Decode(texts, 5)!.title, ProductInfo.Decode(texts, 7)));
    }

    [Fact]
    public void A_wall_of_offers_that_nobody_has_says_so_at_once()
    {
        Start(Settings);
        var answers = new List<bool>();
        Assert.False(AdsManager.Instance.ShowOfferwall("MAX", 100, answers.Add, null));
        Assert.False(AdsManager.Instance.ShowOfferwall("nobody", 100, answers.Add, null));
        Assert.Equal([false, false], answers);
    }

    [Fact]
    public void An_interstitial_is_loaded_when_somebody_wants_one_and_ends_in_one_answer()
    {
        Start(Settings);
        var answers = new List<bool>();
        Frames(200);
        Assert.False(AdsManager.Instance.PlayInterstitial(answers.Add, "break"));
        AdsManager.Instance.HandleLoad(AD_Type.Interstitial);
        Frames(200);

        Assert.True(AdsManager.Instance.PlayInterstitial(answers.Add, "break"));
        ads.Report(AdNoticeKind.Hidden, "break");
        Frames(2);

        Assert.Equal([true], answers);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ torn")]
    [InlineData("no Base64")]
    [InlineData("""{ "m_Map": 7 }""")]
    public void Without_usable_settings_no_service_starts_and_all_else_does(string settings)
    {
        Start(settings);

        var services = SDK.GetInstance();
        Assert.Equal((null, null, null), (services.firebase, services.loginService, services.adjustPlugin));
        Assert.False(services.m_AdsManager!.PlayReward(_ => { }, "bonus"));
        Complaints.Clear();
    }

    [Theory]
    [InlineData("{ torn")]
    [InlineData("{}")]
    [InlineData("""{ "m_Map": { "Facebook": {} } }""")]
    [InlineData("""{ "m_Map": { "Adjust": { "appToken": 5 } } }""")]
    public void Settings_are_packed_for_who_has_the_key_unless_something_is_wrong_with_them(string wrong)
    {
        var packed = PluginsInfoManager.Pack("""{ "m_Map": { "FaceBook": {}, "Adjust": { "appToken": "secret" } } }""");
        Assert.DoesNotContain("FaceBook", packed);
        Start(packed);
        Assert.NotNull(SDK.GetInstance().loginService);
        Assert.Equal("secret", PluginsInfoManager.Instance.GetPluginConfig<AdjustConfigInfo>(Constants.Adjust)!.appToken);

        Assert.Throws<FormatException>(() => PluginsInfoManager.Pack(wrong));
    }

    [Fact]
    public void Ad_networks_weigh_what_the_settings_say_until_somebody_changes_it()
    {
        Start("""{ "m_Map": { "Admob": { "adsWeight": 3, "AndroidInterstitialPlacementsWithEcpmFloor": [{ "key": "a", "value": "1.5" }] }, "Tapjoy": { "adsWeight": 4 } } }""");
        var weights = AdConfig.Instance;
        Assert.Equal((3, 0, 4, 1.5f), (weights.GetAdWeightByPluginName("Admob"), weights.GetInterstitialWeight().Count, weights.GetOfferwallWeight()["Tapjoy"], weights.GetEcpmFloorByAdPlacementID("a")));
        Assert.Equal("""{"Admob":3}""", ZorvanSDK.Utils.ReadFromLocal(AdConfig.AD_GLOBAL_KEY, ""));

        weights.UpdateAdConfig(new Dictionary<string, int> { ["Admob"] = -1 });
        weights.UpdateInterstitialConfig(new Dictionary<string, int> { ["Admob"] = 2, ["Tapjoy"] = 0 });
        weights.ReloadConfigs();
        Assert.Equal((3, 2, 1), (weights.GetAdWeightByPluginName("Admob"), weights.GetInterstitialWeightByPluginName("Admob"), weights.GetInterstitialWeight().Count));
    }

    [Fact]
    public void The_ad_service_hears_who_plays_in_the_frame_after_the_login()
    {
        Start(Settings);
        Frames(3);
        Assert.Null(ads.Player);
        Saved.Common.PlayerId = 7;
        Frames(1);
        Assert.Equal("7", ads.Player);
    }

    [Fact]
    public void Time_stands_still_while_a_service_hides_the_game()
    {
        var service = new SignInTests.FakeFacebook();
        OutsideServices.Instance.Facebook = service;
        Start(Settings);
        Runtime.Clocks.Scale = 0.5f;
        // It says so twice.
        foreach (var (isShown, scale) in (ReadOnlySpan<(bool, float)>)[(true, 0.5f), (false, 0), (false, 0), (true, 0.5f)])
        {
            service.ShowsGame!(isShown);
            Assert.Equal(scale, Runtime.Clocks.Scale);
        }
    }

    [Fact]
    public void A_sign_in_that_fails_is_no_success_by_an_older_token()
    {
        Start(Settings);
        var results = new List<int>();
        SDK.GetInstance().loginDispatcher.onLoginOver += (_, _, error) => results.Add(error.err);
        TestFacebook.Person = "Ann";
        SDK.GetInstance().loginService!.Login([Constants.kUserPermissionBasicInfo]);
        Assert.Equal("test:Ann:Ann", SDK.GetInstance().loginService!.GetUserInfo()?.userToken);

        TestFacebook.Person = "";
        SDK.GetInstance().loginService!.Login([Constants.kUserPermissionFriendList]);

        Assert.Equal([Constants.kErrorSuccess, Constants.kErrorChannelError], results);
    }

    [Fact]
    public void Where_a_player_came_from_is_kept_as_it_was_first_reported()
    {
        var service = new FakeAttribution();
        OutsideServices.Instance.Attribution = service;
        Start("""{ "m_Map": { "Adjust": { "appToken": "game" } } }""");
        var player = Saved.Common;
        player.PlayerId = 7;
        foreach (var campaign in (string[])["", "spring", "autumn"])
        {
            if (campaign != "")
                service.Changed!(new("Invite", "", "post", campaign, "", "", $"code of {campaign}", "device"));
            StorageManager.Instance.UpdateStorageCommon();
        }

        Assert.Equal(("device", "spring", "code of spring"), (player.AdjustId, player.Marketing.Campaign, player.InviteCode));
        Assert.Equal("7", service.Parameters["playerId"]);
    }

    void Start(string settings)
    {
        var assets = new MemoryAssets();
        assets.Add("Settings/ConfigurationController", "{}");
        if (settings != "")
            assets.Add("Settings/PluginsConfig", settings);
        Runtime.Assets.Add(assets);
        SDK.GetInstance().Initialize(false);
        // The settings of one service are damaged on purpose.
        Complaints.Clear();
    }

    sealed class FakeAttribution : IAttributionClient
    {
        public Action<Attribution>? Changed { get; private set; }
        public Dictionary<string, string> Parameters { get; } = [];
        public string Id => "device";
        public string AdvertisingId => "";

        public void Start(string appToken, Action<Attribution> changed) => Changed = changed;
        public void Track(AttributionEvent happened) { }
        public void TrackAdRevenue(double dollars, string network, string unit, string placement) { }
        public void SetParameter(string key, string value) => Parameters[key] = value;
        public void SetPushToken(string token) { }
    }

    sealed class FakeAds : IAdClient
    {
        readonly HashSet<string> loaded = [];

        public event Action<AdNotice>? Happened;

        /// <summary>Has an ad when it is asked, and none when it shall show it.</summary>
        public bool Refuses { get; set; }
        public bool IsMuted { get; set; }

        public void Start(string key) => Report(AdNoticeKind.Started, "");
        public string? Player { get; private set; }

        public void SetUserId(string id) => Player = id;
        public void SetTestDevices(params string[] ids) { }
        public void LoadInterstitial(string unit) => Load(unit);
        public void LoadRewarded(string unit) => Load(unit);
        public bool IsReady(string unit) => Refuses ? loaded.Remove(unit) : loaded.Contains(unit);
        public void Show(string unit, string placement) => loaded.Remove(unit);
        public void CreateView(string unit, bool isBanner) { }
        public void ShowView(string unit, bool isShown) { }
        public void MoveView(string unit, Vector2 place) { }
        public void SetViewWidth(string unit, float width) { }
        public void Report(AdNoticeKind kind, string unit) => Happened?.Invoke(new(kind, unit));

        void Load(string unit)
        {
            loaded.Add(unit);
            Report(AdNoticeKind.Loaded, unit);
        }
    }
}
