/// <summary>Things on their way between the board, the bag and the reward box.</summary>
public partial class MergeMainController
{
    const float BagEffectSeconds = 2, EmptyBoxSeconds = 1.5f, DraggedOverScale = 1.2f;

    SceneObject _mBagBtn = null!, _mRewardBtn = null!, intoBagEffectObj = null!, intoBagMergeObj = null!;
    Animator _bagAnimator = null!;
    Image rewardIcon = null!;
    LocalizeText rewardNumText = null!;
    TimerHandle? bagEffect, emptyBox;

    /// <summary>Where things on their way to the reward box fly to.</summary>
    public Vector3 rewardBtnPos => _mRewardBtn.Position;

    static MergeManager Model => MergeManager.Instance;

    /// <summary>Lets a thing that has just been laid into a cell hop there.</summary>
    /// <param name="from">Where the player saw it last, in the world.</param>
    /// <param name="landed">Not called for a thing that is taken away on the way.</param>
    public void LetHop(Vector3 from, int cell, RefreshItemSource source, Action? landed = null)
    {
        Model.TellChange(cell, oldIndex: -1, source, Model.GetBoardItem(cell)!.Id, oldId: -1);
        if (MergeBoard.GetGridByIndex(cell) is not { board: { } view } grid)
            return;
        grid.isAnim = true;
        view.DoProductTween(MergeBoard.mContent.PointToLocal(from), MergeBoard.IndexToPos(cell), () =>
        {
            grid.isAnim = false;
            landed?.Invoke();
        });
    }

    /// <summary>The reward box, for things that fly there. An empty one was hidden and had no place yet.</summary>
    public SceneObject ShowRewardBox()
    {
        if (!_mRewardBtn.ActiveSelf)
        {
            RefreshRewards();
            Runtime.Current.Interface.LayOut();
        }
        return _mRewardBtn;
    }

    void FindStorage()
    {
        _mBagBtn = BindClick("Root/BottomGroup/BagBtn", _ => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergePackage))!;
        _bagAnimator = GetItem<Animator>("Icon", _mBagBtn);
        (intoBagEffectObj, intoBagMergeObj) = (GetItem("vfx_merge", _mBagBtn)!, GetItem("vfx_mergeing", _mBagBtn)!);
        _mRewardBtn = BindClick("Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn", _ => OnClickRewardBtn())!;
        _mRewardBtn.GetOrAdd<ClickShield>().Seconds = 0;
        Guide.RegisterTarget(GuideTargetType.GetReward, _mRewardBtn, topLayer: _mRewardBtn);
        rewardIcon = GetItem<Image>("Icon", _mRewardBtn);
        rewardNumText = GetItem<LocalizeText>("RedPoint/Label", _mRewardBtn);
        MergeBoard.AddEventObject(_mBagBtn);
        MergeBoard.AddEventObject(GetItem("Root/TaskList")!);
        events.Add(MergeEvent.MERGE_REWARD_REFRESH, _ => OnRewardsChanged());
        events.Add<DraggedOver>(dragged => OnMergeBoardDragIn(dragged.Area == _mBagBtn));
        events.Add<DroppedOn>(dropped => OnMergeBoardPointerUp(dropped.Area == _mBagBtn));
        events.Add<CellChanged>(RefreshMergeBoard);
    }

    /// <summary>Something new may be what a lesson waits for.</summary>
    void OnRewardsChanged()
    {
        RefreshRewards();
        if (IsActive)
            MergeGuideLogic.Instance.CheckGetReward();
    }

    void RefreshRewards()
    {
        var count = Model.GetRewardCount();
        _mRewardBtn.ActiveSelf = count > 0;
        if (count < 1)
            return;
        emptyBox?.Cancel();
        ShowInBox(true);
        rewardNumText.SetText($"{count}");
        rewardIcon.Sprite = MergeConfigManager.Instance.GetIcon(Model.GetRewardItem(0).Id);
    }

    void ShowInBox(bool isFull) => rewardIcon.Object.ActiveSelf = GetItem("RedPoint", _mRewardBtn)!.ActiveSelf = isFull;

    /// <summary>Who taps once too often meets the empty box, and not what slides into its place.</summary>
    void KeepEmptyBox()
    {
        _mRewardBtn.ActiveSelf = true;
        ShowInBox(false);
        emptyBox?.Cancel();
        emptyBox = After(EmptyBoxSeconds, RefreshRewards);
    }

    /// <summary>Lets the first thing of the reward box hop onto the board.</summary>
    internal void OnClickRewardBtn()
    {
        if (Model.GetRewardCount() < 1)
        {
            KeepEmptyBox();
            return;
        }
        var cell = Model.FindEmptyGrid(Math.Max(0, MergeBoard.activeIndex));
        if (cell < 0)
        {
            MergePromptManager.Instance.ShowTextPrompt(rewardBtnPos, 1.5f);
            return;
        }
        var wanted = MergeResourceManager.Instance.ResourcesTableMerge;
        var from = rewardBtnPos;
        var id = Model.UseRewardItem(cell, isDispatchEvent: false);
        MergeBoard.SelectFocus(-1, isMergeAnim: false, isPlayAnim: false);
        mergeClickTips.SetNoFocusStatus();
        RefreshRewards();
        if (Model.GetRewardCount() < 1)
            KeepEmptyBox();
        AudioManager.Instance.PlaySound(SoundId.ItemOut);
        LetHop(from, cell, RefreshItemSource.rewards, () => OnTakenOut(wanted));
        ReportTakenOut(id);
        Guide.FinishCurrent(GuideTargetType.GetReward, $"{id}");
        MergeResourceManager.Instance.CancelMergeResource(MergeResourceManager.MergeSourcesType.Reward);
    }

    /// <summary>A thing from the reward box lies on the board.</summary>
    /// <param name="wanted">What the player was looking for when he took it; the board may have a source of it now.</param>
    static void OnTakenOut(TableMergeItem? wanted)
    {
        ShakeManager.Instance.ShakeLight();
        MergeGuideLogic.Instance.CheckMergeGuide();
        if (wanted != null)
            MergeResourceManager.Instance.GetMergeResource(wanted, containsSelf: true);
    }

    static void ReportTakenOut(int id)
    {
        MergeManager.ReportMove(MergeEventType.MergeItemMoveStorageToGame, id, "storage", "game");
        if (MergeConfigManager.Instance.GetItemType(id) == MergeItemType.box)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventChestPop);
    }

    /// <summary>Shows whether the bag would take what is dragged.</summary>
    void OnMergeBoardDragIn(bool isOverBag)
    {
        isOverBag &= Model.IsOpen(MergeBoard.activeIndex);
        intoBagMergeObj.ActiveSelf = isOverBag;
        _mBagBtn.LocalScale = new(isOverBag ? DraggedOverScale : 1);
    }

    /// <summary>Puts a thing that was dropped on the bag into it: into a slot of the village card if one is free.</summary>
    void OnMergeBoardPointerUp(bool isOverBag)
    {
        OnMergeBoardDragIn(isOverBag: false);
        var index = MergeBoard.activeIndex;
        if (!isOverBag
            || !_mBagBtn.ActiveSelf
            || !Model.IsOpen(index)
            || Model.GetBoardItem(index) is not { Id: > 0 } item)
            return;
        if (MergeConfigManager.Instance.GetActiveCostType(item.Id) == ActiveCostType.time_inactive && Model.GetLeftActiveTime(index) > 0)
        {
            MergePromptManager.Instance.ShowBagFullTextPrompt(_mBagBtn.Position + new Vector3(0.5f, 0, 0), 1.5f);
            return;
        }
        if (!Model.HasBagRoom)
        {
            MergePromptManager.Instance.ShowBagTextPrompt(_mBagBtn.Position + new Vector3(0.3f, 0, 0), 1);
            return;
        }
        Model.PutIntoBag(index);
        AudioManager.Instance.PlaySound(SoundId.ItemBag);
        intoBagEffectObj.ActiveSelf = false;
        intoBagEffectObj.ActiveSelf = true;
        bagEffect?.Cancel();
        bagEffect = After(BagEffectSeconds, () => intoBagEffectObj.ActiveSelf = false);
    }

    /// <summary>Points to the bag when something new has filled the board.</summary>
    void RefreshMergeBoard(CellChanged cell)
    {
        if (cell.Source is RefreshItemSource.product or RefreshItemSource.timeProduct or RefreshItemSource.rewards or RefreshItemSource.deathAdd
            && Model.MergeBoardIsFull() && !Model.IsBagFull())
            _bagAnimator.Play("loop");
    }
}
