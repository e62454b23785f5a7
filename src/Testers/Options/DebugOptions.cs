/// <summary>
/// All that testers can see and change of a running game. Each feature has its part in a file of its own beside it. Nothing
/// here is kept: with every start the parameters are those below.
/// </summary>
public sealed partial class DebugOptions
{
    const string AutoMerge = "自动合成", BattlePass = "战令", Bubble = "气泡", ClimbTree = "猴子爬树", CoinRush = "金币rush", DailyRank = "每日排行",
        Decoration = "装修挂点", DogHope = "小狗", Dynamic = "关卡动态控制", Easter = "复活节", GarageCleanup = "仓库整理", Merge = "Merge", Mermaid = "美人鱼",
        MysteryGift = "神秘礼物", Pack = "礼包", PiggyBank = "小猪", SimulateTask = "模拟生成任务", Story = "Story", TMatch = "捡垃圾", Task = "任务",
        TaskCenter = "任务中心", categoryUI = "界面", SignIn = "签到", PayRebate = "充值返利", Common = "Common", categoryAd = "广告";

    static readonly PerRuntime<DebugOptions> current = new(static () => new());

    DebugOptions() => MergeManager.BubbleDrawn.Existing = JudgeBubble;

    public static DebugOptions Current => current.Value;

    /// <summary>Hides the console, so that it does not cover what an option opens.</summary>
    public Action? Hidden { get; set; }

    /// <summary>Lets the bar and the table over the board show what an option has changed.</summary>
    internal static void ShowAnew()
    {
        EventDispatcher.Instance.DispatchEvent(new WalletChanged());
        foreach (var tile in MergeMainController.Instance?.Object.GetAllBelow<MergeEventTile>() ?? [])
            tile.InitUI();
    }

    void HideDebugPanel() => Hidden?.Invoke();

    /// <summary>Opens a window where the console was.</summary>
    void Show(string window, params object[] data)
    {
        HideDebugPanel();
        if (UIManager.HasWindow(window))
            UIManager.Instance.OpenHomeWindow(window, data);
        else
            Tell($"This version has no window {window}.");
    }

    /// <summary>Opens the window of an event, which closes by itself when the event does not run.</summary>
    void Show(IActivity model, bool isOpened, string window)
    {
        if (isOpened)
            Show(window);
        else
            Tell(model.Unlock.IsOpen ? $"{model.Guid} does not run." : $"{model.Guid} waits for {model.Unlock.By} {model.Unlock.Needed}.");
    }

    /// <summary>Says where the console was why nothing else is there.</summary>
    void Tell(string text)
    {
        HideDebugPanel();
        Log.Info(text);
        CommonUtils.OpenCommonConfirmWindow(new() { DescString = text });
    }
}
