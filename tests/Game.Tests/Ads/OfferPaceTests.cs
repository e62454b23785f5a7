namespace Willowmend.Game.Tests.Ads;

public sealed class OfferPaceTests : PlayerTest
{
    [Fact]
    public void An_offer_comes_back_after_a_while_and_only_so_often_a_day()
    {
        Offer("""{"Id":1,"PlaceId":"balloon","ShowInterval":300,"LimitPerDay":2},{"Id":2,"PlaceId":"balloon","LimitPerDay":9},{"Id":3,"PlaceId":"none"}""");
        var pace = ConsumeExtendManager.Instance;
        At("2026-12-31T10:00:00Z");
        Assert.Equal((true, false, true), (pace.CanShowConsumeExtend(1), pace.CanShowConsumeExtend(3), pace.CanShowConsumeExtend(99)));

        pace.ADConsumeRecord(1);
        At("2026-12-31T10:04:59Z");
        Assert.False(pace.CanShowConsumeExtend(1));
        At("2026-12-31T10:05:00Z");
        Assert.True(pace.CanShowConsumeExtend(1));
        pace.ADConsumeRecord(2);
        At("2026-12-31T20:00:00Z");
        Assert.False(pace.CanShowConsumeExtend(1));
        At("2027-01-01T00:00:00Z");
        Assert.True(pace.CanShowConsumeExtend(1));

        // A clock that is a year ahead for a while costs one day.
        At("2028-01-01T00:00:00Z");
        Assert.True(pace.CanShowConsumeExtend(1));
        pace.ADConsumeRecord(1);
        pace.ADConsumeRecord(1);
        At("2027-01-01T12:00:00Z");
        Assert.False(pace.CanShowConsumeExtend(1));
        At("2027-01-02T00:00:00Z");
        Assert.True(pace.CanShowConsumeExtend(1));
    }

    /// <summary>There the clocks go from the end of that day to one o'clock.</summary>
    [Fact]
    public void The_cinema_counts_to_a_midnight_that_summer_time_skips()
    {
        Runtime.Clocks.Zone = TimeZoneInfo.FindSystemTimeZoneById("America/Santiago");
        At("2026-09-06T02:00:00Z");
        Assert.Equal("02:00:00", DailyRVModel.Instance.GetCurRVShopListRestTimeString());
    }

    /// <summary>Puts offers on sale for everybody.</summary>
    void Offer(string rows)
    {
        Table("UserGroup/ad", """{"common":[{"PlatformGroup":[12,22],"SubUserGroup":[101],"UserGroup":[100],"MaxpayGroup":[-1]}]}""");
        Table("AdExtend/adextend", $$"""{"consumeextend":[{{rows}}]}""");
        AdConfigManager.Instance.InitConfig(null, null);
        AdConfigExtendConfigManager.Instance.InitConfig();
    }
}
