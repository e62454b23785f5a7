using static UINameConst;
using static UIWindowLayer;

/// <summary>Where a window lies, how it behaves, and whether a touch beside it closes it.</summary>
public readonly record struct WindowInfo(UIWindowLayer windowLayer, UIWindowType windowType = UIWindowType.Normal, bool addUIMask = false);

/// <summary>Where the windows of the game itself lie that are no usual pop-up. Those of events say it by <see cref="UIWindow.Info"/>.</summary>
public static class WindowRegistry
{
    /// <summary>What holds for a window that is not listed.</summary>
    static readonly WindowInfo usual = new(Normal, addUIMask: true);

    public static readonly IReadOnlyDictionary<string, WindowInfo> All = new Dictionary<string, WindowInfo>(StringComparer.OrdinalIgnoreCase)
    {
        [MergeMain] = new(Under),
        [UIMainHome] = new(Under),
        [UICurrencyGroup] = new(Currency),
        [CloseRoomView] = new(Normal),
        [MergeBoardFull] = new(Normal),
        [MergeResource] = new(Normal),
        [MergeSplite] = new(Normal),
        [UIDailyBouns] = new(Normal),
        [UIDailyPack] = new(Normal),
        [UIDailyRV] = new(Normal),
        [UIEnergyTorrentTips] = new(Normal),
        [UIGameFinish] = new(Normal),
        [UIGameGetReward] = new(Normal),
        [UIGameMain] = new(Normal),
        [UIGiftBagLink] = new(Normal),
        [UIGuidePortrait] = new(Normal),
        [LoadingTransition] = new(Normal),
        [UILoadingTransition] = new(Normal),
        [UILogin] = new(Normal),
        [UIMainRewardItem] = new(Normal),
        [CommonHint] = new(Tips),
        [UIPublicTextFly] = new(Tips),
        [UIMsgBox] = new(Normal),
        [UIPigBoxHelp] = new(Normal),
        [UIPopupActivityUnCollectReward] = new(Normal),
        [UIPopupBox] = new(Normal, UIWindowType.PopupTip),
        [UIPopupCompensate] = new(Normal, UIWindowType.PopupTip),
        [UIPopupConfirmProgress] = new(Normal, UIWindowType.PopupTip),
        [UIPopupDeleteArchive1] = new(Normal),
        [UIPopupDeleteArchive2] = new(Normal),
        [UIPopupDiamondLnsufficient] = new(Normal),
        [UIPopupDiamondReward] = new(Normal),
        [UIPopupEnergyBuy] = new(Normal),
        [UIPopupIcebreakingPackLow] = new(Normal),
        [UIPopupLikeUs] = new(Normal, UIWindowType.PopupTip),
        [UIPopupMail] = new(Normal),
        [UIPopupMergeLevelTipsShow] = new(Normal),
        [UIPopupMysteryGift] = new(Normal),
        [UIPopupNewEvent] = new(Normal),
        [UIPopupNoMoney] = new(Normal, UIWindowType.PopupTip, addUIMask: true),
        [UIPopupOneOutOfThree] = new(Normal),
        [UIPopupPayRebate] = new(Normal),
        [UIPopupPayRebateLocal] = new(Normal),
        [UIPopupPigBox] = new(Normal),
        [UIPopupRVReward] = new(Normal),
        [UIPopupRateUs] = new(Normal, UIWindowType.PopupTip),
        [UIPopupReward] = new(Normal),
        [UISKIPADS] = new(Normal),
        [UISaveProgress] = new(Normal),
        [UIStore] = new(Normal),
        [UIStory] = new(Normal),
        [UINotice] = new(Notice),
        [UIWaiting] = new(Notice),
        // It opens over the sign that the player waits for the shop, and notices that come meanwhile over it.
        [UIPlayMoney] = new(Notice),
        [UIPopupChooseProgress] = new(Max, UIWindowType.PopupTip),
    };

    public static WindowInfo Find(string path) => All.GetValueOrDefault(path, usual);
}
