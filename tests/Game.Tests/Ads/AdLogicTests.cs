using Failure = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonMonetizationAdEventFailedReason;

namespace Willowmend.Game.Tests.Ads;

public sealed class AdLogicTests : PlayerTest
{
    static AdLogicManager Ads => AdLogicManager.Instance;

    [Fact]
    public void What_speaks_against_one_kind_of_ad_at_a_place_speaks_against_no_other()
    {
        Ads.RegisterFailDelegate(AD_Type.Banner, Failure.CommonMonetizationEventReasonAdCustom, static place => place == "shop");
        Assert.Equal((false, true), (Ads.TryShowBannerInternal("shop"), Ads.TryShowBannerInternal("board")));
        Assert.Equal((true, true, true), (Ads.ShouldShowMrec("shop"), Ads.ShouldShowOfferWall("shop"), Ads.ShouldShowRV("shop", withBI: false)));

        bool? isThere = null;
        Assert.False(Ads.TryShowOfferWallInternal("shop", "nobody", 0, answer => isThere = answer, null));
        Assert.False(isThere);
    }

    [Theory]
    [InlineData(0, "00:00")]
    [InlineData(125, "02:05")]
    [InlineData(3600, "60:00")]
    [InlineData(3661, "01h01m")]
    public void Peace_from_ads_is_counted_down(int seconds, string text)
    {
        var texts = new MemoryAssets();
        texts.Add("Configs/LocaleConfig/locale_en", """[{"Key":"UI_common_time_h","Value":"h"},{"Key":"UI_common_time_m","Value":"m"}]""");
        Runtime.Assets.Add(texts);
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
        var ads = new AdSubSystem();
        ads.DebugSetNoAddTime(seconds);
        Assert.Equal(text, ads.GetNoAdsLeftTimeString());
    }
}
