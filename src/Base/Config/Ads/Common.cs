namespace Quelmar.ConfigHub.Ad;

/// <summary>The settings of offers and videos.</summary>
[Table("configs/ads/common", Document = "Configs/UserGroup/ad")]
public class Common : PlayerRow
{
    /// <summary>A <see cref="UserTaskType"/>: which generated orders the player gets.</summary>
    [AtLeast(1)] public int TaskType;

    /// <summary>1 opens the shop of videos.</summary>
    public int RvshopOpenType;

    /// <summary>The player level from which videos are offered.</summary>
    [AtLeast(0)] public int RvUnlock;
    public int RvshopParameter;

    /// <summary>Seconds until the shop of videos opens by itself again.</summary>
    [AtLeast(0)] public int RvshopCD;
    [Refers(typeof(RvShopPrice))] public int RvshopList;
    public int ZaRvShopList;

    /// <summary>Interstitials a day.</summary>
    [AtLeast(0)] public int IntTotalPerDay;

    /// <summary>Seconds between two interstitials.</summary>
    [AtLeast(0)] public int AdsMinInterval;

    /// <summary>Seconds after the day's first start before the first one.</summary>
    [AtLeast(0)] public int AdOpenTime;
    [AtLeast(0)] public int InterstitialUnlock;

    /// <summary>How much one video shortens a wait.</summary>
    [AtLeast(1)] public int RvSpeedUpFactor;

    /// <summary>The groups of rows from which offers are taken.</summary>
    public int MysteryGift;
    public int FlashSale;
    public int FlashSaleBox;
    public int DilayShop;
    public int DailyRewardType;

    /// <summary>What the balloon costs instead of a video.</summary>
    [Refers(typeof(ConsumeExtend))] public int LuckyBalloon;

    /// <summary>Percent chance of one of <see cref="LuckBalloonResIds"/> as the balloon's second offer.</summary>
    [AtLeast(0)] public int LuckBalloonResRatio;
    [Refers(typeof(TableMergeItem))] public int[] LuckBalloonResIds = [];

    /// <summary>Balloons a day.</summary>
    [AtLeast(0)] public int LuckyBalloonLimit;

    /// <summary>The least and the most that the first and the third offer are worth.</summary>
    public int[] LuckyBalloonValue1 = [];
    public int[] LuckyBalloonValue2 = [];
    public int LuckyBalloonPrice;
    public int ZaLuckyBalloonLimit;
    public int ZaLuckyBalloon;
    public int ZaLuckyBalloonCD;
    public int ZaLuckyBalloonLevel;
    public int ZaLuckyBalloonLevelMAX;

    /// <summary>What a mystery gift costs instead of a video.</summary>
    [Refers(typeof(ConsumeExtend))] public int MysteryGiftConsume;
    public int DailyTask;
    public int PackData;
    [Refers(typeof(BuyResource))] public int BuyResource;
    [Refers(typeof(GiftBagLinkList))] public int GiftBagLinkId;
    [Refers(typeof(MasterCardList))] public int MasterCardId;
    public int TaskAssist;
    [Refers(typeof(PigBank))] public int[] PigBank = [];

    /// <summary>-1 switches the daily pack off.</summary>
    [Refers(typeof(DailyPackPrice), None = -1)] public int DailyPackContain;
    public int DailyPackPrice;

    /// <summary>Minutes until the daily pack opens by itself again, and how often it does.</summary>
    [AtLeast(0)] public int DailyPackInterval;
    [AtLeast(0)] public int DailyPackTimes;

    /// <summary>What rivals start with.</summary>
    [AtLeast(0)] public int[] DailyRank = [];

    /// <summary>Filled orders that open the triple-match mode.</summary>
    [AtLeast(0)] public int TMatchUnlock;
}
