/*
 * Opens registered windows by path, filling those that would otherwise have nothing to show. Begin
 * comes first, because the samples draw on the storage, texts and tables it brings up; FillPurse
 * can follow to give the player a level and some resources. Open then runs the path's entry in
 * openings, or opens the window plainly when there is none. Several entries change the shared
 * managers before they open their window, so the order in which samples are opened can matter.
 */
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
        [MergeMain] = () =>
        {
            EnergyTorrentModel.Instance.RecordShowStart();
            // Each pair is a cell and the item put there: (21, 4002) places item 4002 on cell 21.
            // Cells that are not listed, such as 24 and 27, stay as they are.
            foreach (var (cell, id) in (ReadOnlySpan<(int, int)>)
                [(21, 4002), (22, 2004), (23, 1003), (25, 3005), (26, 6003), (29, 3003), (30, 1006), (32, 1008), (33, 4003), (35, 5003), (36, 3002), (37, 2003), (39, 4005), (40, 1005), (41, 1006)])
                MergeManager.Instance.SetNewBoardItem(cell, id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
            MergeManager.Instance.AddRewardItem(50001, 3);
            TaskModuleManager.Instance.Init();
            // Tasks are added after Init and before the window opens, so that it finds them when
            // it is built. Each id needs a row in the task table.
            foreach (var id in (int[])[114, 126, 137])
                TaskModuleManager.Instance.AddTask(TaskConfigManager.Instance.GetTableTaskConfig(id));
            UIManager.Instance.OpenHomeWindow(MergeMain);
            // Has to come last, since the board belongs to the window just opened. The number is a
            // cell, not an item, and the list above does not fill it; the frame shows only if the
            // cell's id is not negative.
            MergeMainController.Instance!.MergeBoard.SelectFocus(31, isMergeAnim: false, isPlayAnim: false);
        },
        [UIEnergyTorrentTips] = () => UIManager.Instance.OpenHomeWindow<UIEnergyTorrentTipsController>(UIEnergyTorrentTips)?.PlayAnim("ui_energy_frenzy_open_tips", 1),
        [UIPopupLuckyBalloon] = () => UIPopupLuckyBalloonController.ShowUI(new(1003, 2), _ => { }),
        [UIPopupMergeIncreaseLevel] = () => UIManager.Instance.OpenHomeWindow<MergeToolWindow>(UIPopupMergeIncreaseLevel)?.SetItemId(1003, 40101),
        [UIPopupMergeInSplitLevel] = () => UIManager.Instance.OpenHomeWindow<MergeToolWindow>(UIPopupMergeInSplitLevel)?.SetItemId(1003, 40201),
        [UIPopupMergeInformation] = () => MergeInfoView.Instance.OpenMergeInfo(100105, isShowGetResource: true),
        [UIPopupMergeInformationExplain] = () => MergeInfoView.Instance.OpenMergeInfo(50001, isShowProbability: true),
        [UIPopupMergeLevelTipsShow] = () =>
        {
            // Added before the window opens, so that there is some experience for it to show.
            UserData.Instance.AddRes((int)UserData.ResourceId.Exp, 10, default);
            UIManager.Instance.OpenHomeWindow(UIPopupMergeLevelTipsShow);
        },
        [UIPopupMergePackage] = () =>
        {
            // The bag is filled first, so that the window opens with these three items in it.
            foreach (var id in (int[])[1003, 2104, 100104])
                MergeManager.Instance.AddBagItem(new() { Id = id, State = (int)MergeItemStatus.open });
            UIManager.Instance.OpenHomeWindow(UIPopupMergePackage);
        },
        [UIPopupMergeWarning] = () =>
        {
            // The same item is put on the board and handed to the window, so that what it warns
            // about is really there.
            MergeManager.Instance.SetNewBoardItem(41, 1006, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
            UIManager.Instance.OpenHomeWindow<UIPopupMergeWarningController>(UIPopupMergeWarning)?.InitPackageUnit(Thing(1006));
        },
        [UIPopupOneOutOfThree] = () => UIManager.Instance.OpenHomeWindow(UIPopupOneOutOfThree, 50201, 0),
        [UIPopupOrderReward] = () => UIManager.Instance.OpenHomeWindow(UIPopupOrderReward, new StorageTaskItem { RewardTypes = { 102, 50001 }, RewardNums = { 50, 1 } }),
        [UIPopupThumbtack] = () => UIManager.Instance.OpenHomeWindow<UIPopupThumbtackController>(UIPopupThumbtack)?.Init(() => { }, Thing(1006)),
        [UIMsgBox] = () => UIPopupMsgBoxController.Popup(new()
        {
            content = "UI_POPUP_FB_FAILED_Content",
            txtOk = "UI_BUTTON_Retry",
            txtCancel = "UI_button_cancel",
            showCancel = true,
        }),
        [UIPopupDiamondLnsufficient] = () => UIManager.Instance.OpenHomeWindow(UIPopupDiamondLnsufficient, null, 300),
        [UIPopupNoMoney] = () => UIPopupNoMoneyController.ShowUI(102),
        [UIPopupReward] = () => CommonRewardManager.Instance.PopCommonReward([new(102, 250), new(201, 20), new(1003, 1), new(202, 3600)], CurrencyGroupManager.Instance.currencyController, autoAddRes: false),
        [UIPopupRewardItem] = () => UIPopupRewardItemController.Show([new(101, 20), new(1003, 1)]),
        [UINotice] = () => CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_errmsg_duplicate_login_native", HasCancelButton = true }),
    };

    /// <summary>The registered windows that there are: those with a controller.</summary>
    public static IEnumerable<string> Paths => WindowRegistry.All.Keys.Where(UIManager.HasWindow);

    /// <summary>The registered windows that are still to come.</summary>
    public static IEnumerable<string> Missing => WindowRegistry.All.Keys.Except(Paths);

    /// <summary>Brings up what windows count on: a new player's save, texts and tables.</summary>
    public static void Begin()
    {
        // Secrets come first and may be made anew, so a data folder without them will do. The
        // storage and UserData set up next are what FillPurse writes to.
        Secrets.Use(Runtime.Current.DataFolder, mayMake: true);
        new StorageSubSystem().Init();
        new UserData().ToGlobal();
        new GuideSubSystem().ToGlobal();
        LocalizationManager.Instance.MatchLanguage();
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
        AdConfigManager.Instance.InitConfig(null, null);
        AllTables.Read();
        MyGame.InitObjPool();
    }

    /// <summary>Gives the player what somebody has after a few weeks.</summary>
    public static void FillPurse()
    {
        var home = StorageManager.Instance.GetStorage<StorageHome>();
        // Has to precede the last line, which works from the total of the current level.
        home.Level = 17;
        // Sets the amounts instead of adding to them, so a second call leaves the same purse.
        foreach (var (id, count) in (ReadOnlySpan<(int, int)>)[(101, 245), (102, 12480), (201, 86)])
            UserData.Instance.SetRes(id, count, default);
        // Multiplies before it divides, because 5 / 8 alone is 0 in whole numbers. A whole total
        // of 100 gives 500 / 8, which is 62, so the bar stands a little over half.
        home.Exp = ExperenceModel.Instance.GetCurrentLevelTotalExp() * 5 / 8;
    }

    /// <summary>
    /// An entry in openings takes the place of the plain opening, so it must open the window
    /// itself. A path without one goes to UIManager with no arguments.
    /// </summary>
    public static void Open(string path)
    {
        if (openings.TryGetValue(path, out var open))
            open();
        else
            UIManager.Instance.OpenHomeWindow(path);
    }

    /// <summary>
    /// Needs the tables that Begin reads and an id with a row in them, as the windows are handed
    /// the result unchecked.
    /// </summary>
    static TableMergeItem Thing(int id) => GameConfigManager.Instance.GetItemConfig(id)!;
}
