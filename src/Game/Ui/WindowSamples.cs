using Quelmar;
using Quelmar.Config;
using static UINameConst;

/// <summary>Opens each window with something in it, for pictures and for tests.</summary>
public static class WindowSamples
{
    /// <summary>Windows that need something to show. All others open by themselves.</summary>
    static readonly Dictionary<string, Action> openings = new()
    {
        [MergeBoardFull] = () => MergePromptManager.Instance.ShowTextPrompt(default, 1),
        [MergeResource] = () => MergePromptManager.Instance.ShowPrompt(default, 1),
        [UICommonTps] = () => UICommonTpsController.OpenCommonTips("UI_RefillLives_text"),
        [UIPopupMergeIncreaseLevel] = () => UIManager.Instance.OpenHomeWindow<MergeToolWindow>(UIPopupMergeIncreaseLevel)?.SetItemId(1003, 40101),
        [UIPopupMergeInSplitLevel] = () => UIManager.Instance.OpenHomeWindow<MergeToolWindow>(UIPopupMergeInSplitLevel)?.SetItemId(1003, 40201),
        [UIMsgBox] = () => UIPopupMsgBoxController.Popup(new()
        {
            content = Text("UI_POPUP_FB_FAILED_Content"),
            txtOk = Text("UI_BUTTON_Retry"),
            txtCancel = Text("UI_button_cancel"),
            showCancel = true,
        }),
        [UIPopupDiamondLnsufficient] = () => UIManager.Instance.OpenHomeWindow(UIPopupDiamondLnsufficient, null, 300),
        [UIPopupNoMoney] = () => UIPopupNoMoneyController.ShowUI(102),
        [UIPopupReward] = () => CommonRewardManager.Instance.PopCommonReward([new(102, 250), new(201, 20), new(1003, 1), new(202, 3600)], CurrencyGroupManager.Instance.GetCurrencyUseController(), autoAddRes: false),
        [UIPopupRewardItem] = () => UIPopupRewardItemController.Show([new(101, 20), new(1003, 1)]),
        [UINotice] = () => CommonUtils.OpenCommonConfirmWindow(new() { DescString = Text("UI_errmsg_duplicate_login_native"), HasCancelButton = true }),
    };

    /// <summary>The registered windows that there are: those with a controller.</summary>
    public static IEnumerable<string> Paths => WindowRegistry.All.Keys.Where(UIManager.HasWindow);

    /// <summary>The registered windows that are still to come.</summary>
    public static IEnumerable<string> Missing => WindowRegistry.All.Keys.Except(Paths);

    /// <summary>Brings up what windows count on: a new player's save, texts and tables.</summary>
    public static void Begin()
    {
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        new Gameplay.UserData().ToGlobal();
        new GuideSubSystem().ToGlobal();
        LocalizationManager.Instance.MatchLanguage();
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
        GlobalConfigManager.Instance.InitTableConfigs();
        GameConfigManager.Instance.InitConfigs();
        TaskConfigManager.Instance.InitConfig();
        MergeConfigManager.Instance.InitMaxLevelId();
        MyGame.InitObjPool();
    }

    /// <summary>Gives the player what somebody has after a few weeks.</summary>
    public static void FillPurse()
    {
        var home = ZorvanSDK.Storage.StorageManager.Instance.GetStorage<ZorvanSDK.Storage.StorageHome>();
        home.Level = 17;
        foreach (var (id, count) in (ReadOnlySpan<(int, int)>)[(101, 245), (102, 12480), (201, 86)])
            Gameplay.UserData.Instance.SetRes(id, count, default);
        home.Exp = ExperenceModel.Instance.GetCurrentLevelTotalExp() * 5 / 8;
    }

    public static void Open(string path)
    {
        if (openings.TryGetValue(path, out var open))
            open();
        else
            UIManager.Instance.OpenHomeWindow(path);
    }

    static string Text(string key) => LocalizationManager.Instance.GetLocalizedString(key);
}
