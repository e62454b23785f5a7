using Willowmend.Testers;

/// <summary>The board.</summary>
public sealed partial class DebugOptions
{
    string bubbleCreateInfo = "", bubbleFaileInfo = "";
    bool isOpenBubblRate, isSetBubblRateOpen;

    static MergeManager Board => MergeManager.Instance;

    [Option(AutoMerge, "自动合成")]
    public bool IsAutoMerge
    {
        get => AutoMergeController.Instance.Enable;
        set => AutoMergeController.Instance.Enable = value;
    }

    [Option(Bubble, "气泡debug信息")]
    public string BubbleInfo =>
        $"""
        泡产生的随机概率: 	{bubbleCreateInfo}
        今日已经产生气泡: 	{Board.storageBoard.TodayBubbleCount}，Max:{GlobalConfigManager.Instance.GetNumValue("TodayMaxBubbleCount")}
        剩余CD时间: 	{Board.GetCreateBubbleCD()}
        失败原因: 	{bubbleFaileInfo}

        """;

    [Option(Bubble, "关闭气泡概率")]
    public bool DebugBubblRate
    {
        get => IsDebug && isOpenBubblRate;
        set => (isOpenBubblRate, isSetBubblRateOpen) = IsDebug ? (value, true) : (isOpenBubblRate, isSetBubblRateOpen);
    }

    [Option(Bubble, "清除今日气泡总数", Saves = true)]
    public void DebugClearTotalBubbleNumber() => Board.storageBoard.TodayBubbleCount = 0;

    [Option(Bubble, "清除单气泡总数", Saves = true)]
    public void DebugClearBubbleNumber() => Board.storageBoard.TodayBubbleInfo.Clear();

    [Option(Merge, "mergeId", Sort = 100)]
    public int AddMergeId { get; set; }

    [Option(Merge, "增加merge元素", Sort = 110, Saves = true)]
    public void AddMergeItem()
    {
        if (NewItem() is not { } item)
            return;
        Board.AddRewardItem(item, 1);
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
    }

    [Option(Merge, "增加背包Merge元素", Sort = 110, Saves = true)]
    public void AddBagItem()
    {
        if (NewItem() is { } item)
            Board.AddBagItem(item);
    }

    [Option(Merge, "显示 Merge 棋盘")]
    public void ShowMergeBoard()
    {
        foreach (var grid in MergeMainController.Instance?.MergeBoard.Grids ?? [])
            if (grid.board is { Object: var view })
                (view.FindBelow("Icon")!.ActiveSelf, view.FindBelow("box")!.ActiveSelf) = (true, false);
    }

    [Option(categoryUI, "清空棋盘", Sort = -2, Saves = true, Quits = true)]
    public void ClearMergeBoard()
    {
        foreach (var item in Saved.Game.MergeBoards[(int)MergeBoardEnum.Main].Items)
            item.Id = -1;
        Runtime.Current.Quit();
    }

    [Option(categoryUI, "清理临时背包", Saves = true)]
    public void ClearTempBag()
    {
        HideDebugPanel();
        Board.storageBoard.Rewards.Clear();
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
    }

    [Option(categoryUI, "显示气球")]
    public void DoMoveBalloon()
    {
        HideDebugPanel();
        MergeMainController.Instance?.Object.GetBelow<MergeMainBalloon>(hidden: true)?.Check(isDebug: true);
    }

    [Option(categoryUI, "清狗粮", Saves = true)]
    public void ClearDogCookies() => ClearAll(MergeItemType.dogCookies);

    [Option(categoryUI, "清香蕉", Saves = true)]
    public void ClearClimbTreeBanana() => ClearAll(MergeItemType.climbTreeBanana);

    [Option(categoryUI, "清理海豹", Saves = true)]
    public void ReplaceSeal()
    {
        HideDebugPanel();
        Array.ForEach(MergeManager.sealLines, Board.RePlaceAllItemByLine);
    }

    static bool IsDebug => ConfigurationController.Instance.version == VersionStatus.DEBUG;

    void ClearAll(MergeItemType kind)
    {
        HideDebugPanel();
        Board.RemoveAllItemByType(kind);
    }

    StorageMergeItem? NewItem()
    {
        if (GameConfigManager.Instance.GetItemConfig(AddMergeId) == null)
        {
            Tell($"There is no thing {AddMergeId}.");
            return null;
        }
        var item = Board.GetEmptyItem();
        (item.Id, item.State) = (AddMergeId, (int)MergeItemStatus.open);
        return item;
    }

    /// <summary>Notes why a merge made a bubble or none, and lets the switch decide once it was touched.</summary>
    bool JudgeBubble(int oldId, int id, int roll, bool occurs)
    {
        if (!IsDebug)
            return occurs;
        var percent = MergeManager.GetOccurBubbleRate(oldId) * 100;
        bubbleCreateInfo = $"randomRate:{roll},occurRate:{percent}";
        bubbleFaileInfo = occurs ? "" : roll >= percent ? "随机未命中" : Board.GetCreateBubbleCD() > 0 ? "两次气泡CD中" : "今日已到达最大数量 | 单个气泡到达上限";
        return isSetBubblRateOpen ? isOpenBubblRate : occurs;
    }
}
