namespace Willowmend.Game.Tests.Ads;

public sealed class AdConfigTests : PlayerTest
{
    const string Everybody = "\"PlatformGroup\":[12,22],\"UserGroup\":[100]";

    static AdConfigHandle Ads => AdConfigHandle.Instance;

    [Theory]
    [InlineData("[10]", 10f, true)]
    [InlineData("[10]", 10.01f, false)]
    [InlineData("[-1]", 500f, true)]
    [InlineData("[5,20]", 4.99f, false)]
    [InlineData("[5,20]", 5f, true)]
    [InlineData("[5,20]", 20f, false)]
    [InlineData("[20,-1]", 99f, true)]
    [InlineData("[]", 0f, false)]
    public void Settings_depend_on_the_dearest_purchase(string range, float paid, bool fits)
    {
        Load($$"""{"common":[{ {{Everybody}},"SubUserGroup":[101],"MaxpayGroup":{{range}}}]}""");
        Saved.Home.PayMaxAmount = paid;

        Assert.Equal(fits, Ads.GetCommon() != null);
        Saved.Common.Country = "us";
        Assert.Null(Ads.GetCommon());
    }

    [Theory]
    [InlineData(24, 401)]
    [InlineData(30, 301)]
    [InlineData(72, 302)]
    [InlineData(73, 303)]
    [InlineData(100, 304)]
    public void A_first_purchase_moves_the_player_on_and_nothing_moves_back(int hours, int group)
    {
        Load($$"""{"common":[{ {{Everybody}},"SubUserGroup":[101,201,301,302,303,304,401],"MaxpayGroup":[-1]}]}""");
        var groups = UserGroupManager.Instance;
        Saved.Home.LocalFirstRunTimeStamp = Time.DeviceMilliseconds;
        groups.Init();
        Assert.Equal("100_101", groups.GetPlatformUserGroupString());

        Runtime.Clocks.DeviceShift = TimeSpan.FromHours(hours) - TimeSpan.FromSeconds(1);
        groups.UpdateSubUserGroup();
        Assert.Equal(hours >= 96 ? 201 : 101, groups.SubUserGroup);
        for (var purchase = 1u; purchase <= 2; purchase++)
        {
            Saved.Common.RevenueCount = purchase;
            EventDispatcher.Instance.DispatchEvent(EventEnum.OnIAPItemPaid);
            Runtime.Frame();
            Assert.Equal(group, groups.SubUserGroup);
            Runtime.Clocks.DeviceShift = TimeSpan.FromHours(1);
        }
        groups.UpdateSubUserGroup();
        Assert.Equal(group, groups.SubUserGroup);
    }

    [Theory]
    [InlineData(1, "101 102 103 101")]
    [InlineData(3, "101 102 103 50001")]
    public void Videos_earn_one_thing_after_the_other_and_begin_anew_each_day(int format, string earned)
    {
        Load($$"""{"bonus":[{"Id":4,"RewardFormat":{{format}},"Rewardid":[101,102,103{{(format == 3 ? ",50001" : "")}}],"Num":[1,2,3,4],"Weight":[0,0,0,1]}]}""");
        string Watch(bool isWatched = true) => string.Join(" ", Ads.GetBonus(4, isWatched)!.Select(reward => reward.id));

        Assert.Equal(earned, string.Join(" ", Enumerable.Range(0, 4).Select(_ => Watch())));
        Assert.Equal(Watch(false), Watch(false));
        Runtime.Clocks.DeviceShift = TimeSpan.FromDays(1);
        Assert.Equal(("101", "101", "102"), (Watch(false), Watch(), Watch()));
    }

    [Fact]
    public void What_is_drawn_stays_until_a_video_earns_it()
    {
        Load("""{"bonus":[{"Id":4,"RewardFormat":2,"Rewardid":[101,102,103],"Num":[1,2,3],"Weight":[1,1,1]}]}""");
        int Draw(bool isWatched) => Assert.Single(Ads.GetBonus(4, isWatched)!).id;

        var earned = Enumerable.Range(0, 30).Select(_ => (Shown: Draw(false), Again: Draw(false), Paid: Draw(true))).ToList();

        Assert.All(earned, static one => Assert.Equal((one.Paid, one.Paid), (one.Shown, one.Again)));
        Assert.True(earned.Distinct().Count() > 1);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_place_without_a_limit_above_zero_shows_nothing(int limit, bool isReached)
    {
        Load($$"""{"common":[{ {{Everybody}},"SubUserGroup":[101],"MaxpayGroup":[-1],"IntTotalPerDay":5}],"interstitialad":[{ {{Everybody}},"SubUserGroup":[101],"PlaceId":"mill","LimitPerDay":{{limit}}}]}""");

        Assert.Equal(isReached, new AdSubSystem().IsReachInterstitialDailyLimit("mill"));
    }

    void Load(string document)
    {
        Table("UserGroup/ad", document);
        AdConfigManager.Instance.InitConfig(null, null);
    }
}
