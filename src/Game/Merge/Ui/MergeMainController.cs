/// <summary>The merge scene: the window around the board.</summary>
public partial class MergeMainController : UIWindowController, ISampled
{
    /// <summary>
    /// Set in PrivateAwake and read through Instance, which tests that the window still exists
    /// before handing it out.
    /// </summary>
    static readonly PerRuntime<MergeMainController> instance = new();

    const float BalloonSeconds = 60;

    /// <summary>Heard also while the window is hidden.</summary>
    readonly EventListeners events = new();

    /// <summary>The window of the merge scene; null before it was first opened.</summary>
    public static MergeMainController? Instance => instance.Existing.Exists() ? instance.Existing : null;

    public MergeBoard MergeBoard { get; private set; } = null!;

    /// <summary>The bar that tells about the chosen thing.</summary>
    public MergeClickTips mergeClickTips { get; private set; } = null!;

    /// <summary>The piggy bank, which comes for the gems of an order.</summary>
    public MergePigBoxController PigBoxController { get; private set; } = null!;

    /// <summary>The button that leads home; what belongs to the village flies there.</summary>
    public SceneObject backTrans { get; private set; } = null!;

    static GuideSubSystem Guide => GuideSubSystem.Instance;

    /// <summary>
    /// Builds what lasts as long as the window; what can change between two openings is left to
    /// OnOpenWindow.
    /// </summary>
    protected override void PrivateAwake()
    {
        // Destroyed does not reset this, so other code should go through Instance, which gives
        // null once the window no longer exists.
        instance.Existing = this;
        isPlayDefaultAudio = false;
        MergeBoard = GetItem<MergeBoard>("Root/Board");
        // The board gets its id here, before OnOpenWindow asks it to refresh its tasks.
        MergeBoard.SetBoardID((int)MergeBoardEnum.Main);
        mergeClickTips = GetItem("Root/BottomGroup/TaskBtn")!.GetOrAdd<MergeClickTips>();
        FindStorage();
        GetItem("Root/TaskList")!.GetOrAdd<MergeTaskTipsController>();
        PigBoxController = GetItem<MergePigBoxController>("Root/PigBoxIcon");
        // A click does nothing while the guide does not allow going home.
        backTrans = BindClick("Root/BottomGroup/BackBtn", _ =>
        {
            if (Guide.CanBackHome())
                SceneFsm.mInstance.BackHome();
        })!;
        // A finished task and gained experience can each open the bag, so both events check it
        // again.
        events.Add(EventEnum.TASK_COMPLETE_REFRESH, _ => RefreshUnlocks());
        events.Add<ExperienceChanged>(_ => RefreshUnlocks());
        events.Add(EventEnum.PIGBANK_UI_REFRESH, _ => PigBoxController.Collect(Vector3.Zero));
    }

    /// <summary>
    /// Brings the window up to date on opening, since tasks, rewards and the card may have changed
    /// while it was hidden.
    /// </summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        RefreshUnlocks();
        GetItem("SpecialIcon", _mBagBtn)!.ActiveSelf = MasterCardModel.Instance.IsBuyMasterCard;
        RefreshRewards();
        // Puts the bag back into its resting state, whatever it was playing when the window was
        // hidden.
        _bagAnimator.Play("normal");
        Model.RefreshBubbleInfo(force: false);
        MergeBoard.RefreshTask();
        UpdateBgGroup();
        StartRoutine(TellNews());
        // Ends a repeat left from an earlier opening, so the wait starts afresh: the first check
        // comes after 60 seconds, then one every 60.
        CancelRepeat(nameof(MergeMainBalloon));
        Repeat(nameof(MergeMainBalloon), BalloonSeconds, BalloonSeconds, () => GetItem<MergeMainBalloon>("Root/BoxWithBalloon").Check(isDebug: false));
    }

    /// <summary>
    /// Only the balloon checks stop here; the event listeners stay until Destroyed.
    /// </summary>
    protected override void OnCloseWindow(bool destroy) => CancelRepeat(nameof(MergeMainBalloon));

    protected override void Destroyed() => events.Clear();

    /// <summary>Shows what is new since the last time, unless the window was only made ready.</summary>
    IEnumerator TellNews()
    {
        // By the next frame OnOpenWindow has run to its end, so the replacements meet a refreshed
        // board. The seal and dolphin checks each need their finished task, while TakeBackThings
        // runs either way.
        yield return Wait.NextFrame;
        if (TaskModuleManager.Instance.IsFinishSealTask())
            Model.CheckSealReplaceItem();
        if (TaskModuleManager.Instance.IsFinishDolphinTask())
            Model.CheckDolphinReplaceItem();
        Model.TakeBackThings();
    }

    void RefreshUnlocks() => _mBagBtn.ActiveSelf = UnlockManager.IsOpen(UnlockManager.MergeUnlockType.Bag);

    /// <summary>
    /// Fills the board, the reward box and the task list before opening, so that OnOpenWindow
    /// already finds them.
    /// </summary>
    public static void OpenSample()
    {
        EnergyTorrentModel.Instance.RecordShowStart();
        foreach (var (cell, id) in (ReadOnlySpan<(int, int)>)
            [(21, 4002), (22, 2004), (23, 1003), (25, 3005), (26, 6003), (29, 3003), (30, 1006), (32, 1008), (33, 4003), (35, 5003), (36, 3002), (37, 2003), (39, 4005), (40, 1005), (41, 1006)])
            MergeManager.Instance.SetNewBoardItem(cell, id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        MergeManager.Instance.AddRewardItem(50001, 3);
        foreach (var id in (int[])[114, 126, 137])
            TaskModuleManager.Instance.AddTask(TaskConfigManager.Instance.GetTableTaskConfig(id));
        UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain);
        // Instance is set by PrivateAwake, so this relies on the window having been built by the
        // time OpenHomeWindow returns.
        Instance!.MergeBoard.SelectFocus(31, isMergeAnim: false, isPlayAnim: false);
    }
}
