/// <summary>
/// Tells the tutorial at fixed moments of play what on the board its steps can point at: the pair to merge, the producer to
/// tap, the thing to choose. The tutorial decides whether a step shows.
/// </summary>
public class MergeGuideLogic : Manager<MergeGuideLogic>
{
    /// <summary>Where the things for the first orders come from.</summary>
    const int GardenHut = 100004;
    const float SourceSeconds = 2;

    /// <summary>The first places that cost keys, a seal and a dolphin.</summary>
    static readonly (int Place, int Currency)[] firstOfCurrency =
        [(101011, (int)UserData.ResourceId.RareDecoCoin), (108012, (int)UserData.ResourceId.Seal), (108013, (int)UserData.ResourceId.Dolphin)];

    /// <summary>The producer whose wait the player may learn to skip.</summary>
    MergeBoard.Grid? cdGridItem;
    TimerHandle? sourceCheck;

    static GuideSubSystem Guide => GuideSubSystem.Instance;
    static MergeBoard Board => MergeMainController.Instance!.MergeBoard;
    static IEnumerable<DecoNode> OpenPlaces => DecoManager.Instance.CurrentWorld?.GetUnlockAndNotOwnedNodes().Values.SelectMany(static nodes => nodes) ?? [];
    static MergeTaskTipsController? Orders => MergeTaskTipsController.Instance;

    /// <summary>Runs all checks, if the board is played.</summary>
    /// <param name="isPointerUp">The player has just let go of something. The shop does not call him away from that.</param>
    public void CheckMergeGuide(bool isPointerUp = false)
    {
        if (SceneFsm.mInstance.GetCurrSceneType() is not (StatusType.Game or StatusType.Transition))
            return;
        Guide.Trigger(GuideTriggerPosition.EnterMerge);
        CheckTriggerProduct();
        CheckProduct();
        CheckMergeFinish();
        CheckProductFinish();
        CheckTaskNeedItem();
        CheckTaskFinish();
        CheckGetReward();
        ChoseCdProduct();
        CheckChoseItemGuide();
        if (!isPointerUp)
            CheckUnLockStore();
        CheckUnLockPlaces();
        if (EnergyTorrentModel.Instance.IsShowStart() && !Guide.isFinished(GuideTriggerPosition.EnergyTorrent1) && !Guide.IsShowingGuide())
            Guide.Trigger(GuideTriggerPosition.EnergyTorrent1);
    }

    /// <summary>After so many orders a step points at a producer.</summary>
    public void CheckTriggerProduct()
    {
        if (Guide.GetActionParams(GuideTriggerPosition.ProductFinish) is not [var wanted, ..] || Board.GetGridById(IdOf(wanted)) is not { board: { } view })
            return;
        Guide.RegisterTarget(GuideTargetType.ProductBuild, view.Object, topLayer: view.Object);
        Guide.Trigger(GuideTriggerPosition.ProductFinish, $"task_{TaskModuleManager.Instance.CompleteTaskNum}");
    }

    /// <summary>During the first orders, shows a player who finds nothing to merge or to hand in where more comes from.</summary>
    public void CheckProduct()
    {
        if (TaskModuleManager.Instance.CompleteTaskNum is not (2 or 3))
            return;
        sourceCheck?.Cancel();
        sourceCheck = After(SourceSeconds, () =>
        {
            // The player may have gone, and the board with him.
            if (SceneFsm.mInstance.GetCurrSceneType() != StatusType.Game)
                return;
            if (Board.HasTip || Orders?.FirstTaskComplete() == true)
                MergeResourceManager.Instance.CancelMergeResource();
            else
                MergeResourceManager.Instance.GetMergeResource(GardenHut, containsSelf: true);
        });
    }

    /// <summary>Lets the player ask where the first thing that is wanted comes from.</summary>
    public void CheckTaskNeedItem() => Orders?.GetTaskItemByIndex(0)?.CheckTaskGuide();

    /// <summary>Points to the first order if it is ready and a step waits for just that one.</summary>
    public void CheckTaskFinish()
    {
        if (Guide.isFinished(GuideTriggerPosition.TaskFinish) || Orders is not { } bar || bar.GetTaskItemByIndex(0) is not { CanTouchComplete: true, IsComplteTask: true } first
            || TaskModuleManager.Instance.CurMergeTask.Exists())
            return;
        var id = $"{first.TableTaskId()}";
        Guide.RegisterTarget(GuideTargetType.Task, first.completButton, targetParam: id, topLayer: first.Object);
        if (Guide.GetActionParams(GuideTriggerPosition.TaskFinish).Contains(id))
            Guide.Trigger(GuideTriggerPosition.TaskFinish, id, id);
    }

    /// <summary>Tells what a filled order may have opened: the shop, or places.</summary>
    public void CheckUnLockModule()
    {
        CheckUnLockStore();
        CheckUnLockPlaces();
    }

    /// <summary>While the player was elsewhere, the producer may have rested of which a step speaks.</summary>
    protected override void Updated()
    {
        if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game
            && Guide.IsTargetTypeGuide(GuideTargetType.ChoseCdProduct) && cdGridItem?.board?.IsInProductCD() != true)
            Guide.CloseCurrent();
    }

    /// <summary>Tells about places that can be mended now, and about the first ones that cost something else than coins.</summary>
    static void CheckUnLockPlaces()
    {
        if (Orders?.IsVillageCalling != true)
            return;
        Guide.Trigger(GuideTriggerPosition.UnlockDeco);
        foreach (var place in OpenPlaces.Where(static place => place.CanAfford))
            Guide.Trigger(GuideTriggerPosition.UnlockDeco, $"{place.Id}");
        foreach (var (place, currency) in firstOfCurrency)
            if (!Guide.isFinished(GuideTriggerPosition.UnlockDeco, $"{currency}") && DecoManager.Instance.FindNode(place) is not { IsFinish: true }
                && OpenPlaces.Any(node => node.Config.costId == currency && node.CanAfford))
                Guide.Trigger(GuideTriggerPosition.UnlockDeco, $"{currency}");
    }

    /// <summary>Tells, once and when nothing else is open, that the shop gives something away.</summary>
    static void CheckUnLockStore()
    {
        if (!Guide.isFinished(GuideTriggerPosition.ClickStore) && StoreModel.Instance.IsCanBuyFreeStoreItem(out _)
            && TaskModuleManager.Instance.CompleteTaskNum >= GlobalConfigManager.Instance.GetNumValue("StoreGuideTaskNum")
            && UIManager.Instance.GetTopPopUp() == null)
            Guide.Trigger(GuideTriggerPosition.ClickStore);
    }

    /// <summary>Points to the reward box if something that a step waits for can be taken out of it now.</summary>
    public void CheckGetReward()
    {
        var model = MergeManager.Instance;
        var within = Math.Min(model.GetRewardCount(), model.GetEmptBoardItemCount());
        foreach (var wanted in Guide.GetActionParams(GuideTriggerPosition.GetReward))
            for (var i = 0; i < within; i++)
                if (model.GetRewardItem(i).Id == IdOf(wanted) && Guide.Trigger(GuideTriggerPosition.GetReward, wanted))
                    return;
    }

    /// <summary>Finds the two things that a step wants merged, and which of them has to be dragged.</summary>
    public void CheckMergeFinish()
    {
        Guide.Trigger(GuideTriggerPosition.MergeFinish);
        if (Guide.isFinished(GuideTriggerPosition.MergeFinish) || !Guide.IsTargetTypeGuide(GuideTargetType.MergeItem)
            || (FindFixedPair() ?? FindPair(Guide.GetIntActionParams())) is not ({ board: { } from } start, { board: { } to } end))
        {
            Guide.ClearTarget(GuideTargetType.MergeItem);
            SetCells(0, 0);
            return;
        }
        SetCells(start.index, end.index);
        Guide.RegisterTarget(GuideTargetType.MergeItem, from.Object, to.Object);
    }

    /// <summary>Lets a merge step that looks for its cells by itself allow only these; 0 allows all.</summary>
    static void SetCells(int start, int end)
    {
        if (Guide.CurrentConfig is { autoSetIndex: true } step)
            (step.mergeStartIndex, step.mergeEndIndex) = (start, end);
    }

    /// <summary>Points at a producer that a step wants tapped, one that is ready if there is one.</summary>
    public void CheckProductFinish()
    {
        if (Guide.GetActionParams(GuideTriggerPosition.ProductFinish) is not [var first, ..] || MergeManager.Instance.MergeBoardIsFull())
            return;
        var wanted = Guide.IsTargetTypeGuide(GuideTargetType.ProductBuild) && Guide.GetIntActionParams() is > 0 and var id ? id : IdOf(first);
        var producers = Board.GetGridsById(wanted);
        if ((producers.Find(grid => !grid.board!.IsInProductCD()) ?? producers.FirstOrDefault()) is not { board: { } view })
            return;
        Guide.RegisterTarget(GuideTargetType.ProductBuild, view.Object, topLayer: view.Object);
        Guide.Trigger(GuideTriggerPosition.ProductFinish);
        if (Guide.IsTargetTypeGuide(GuideTargetType.ProductBuild))
            view.SetTapImageActive(true);
    }

    /// <summary>Points at the producer whose wait is the cheapest to skip.</summary>
    public void ChoseCdProduct()
    {
        if (Guide.isFinished(GuideTriggerPosition.ChoseCdProduct))
            return;
        if (cdGridItem?.board?.IsInProductCD() != true)
            cdGridItem = Board.Grids.Where(grid => grid.board?.IsInProductCD() == true && PriceOf(grid) < int.MaxValue).Reverse().MinBy(PriceOf);
        if (cdGridItem?.board is not { } view)
            return;
        Guide.RegisterTarget(GuideTargetType.ChoseCdProduct, view.Object, topLayer: view.Object);
        Guide.Trigger(GuideTriggerPosition.ChoseCdProduct);
    }

    /// <summary>Points at a thing that a step wants chosen, or chooses it for the player.</summary>
    public void CheckChoseItemGuide()
    {
        foreach (var wanted in Guide.GetActionParams(GuideTriggerPosition.ChoseItem))
        {
            if (Board.Grids.FirstOrDefault(grid => grid.id == IdOf(wanted) && grid is { IsUsable: true, board: not null }) is not { } grid
                || !Guide.Trigger(GuideTriggerPosition.ChoseItem, wanted))
                continue;
            Guide.RegisterTarget(GuideTargetType.ChoseItem, grid.board!.Object, topLayer: grid.board!.Object);
            if (Guide.IsTargetTypeGuide(GuideTargetType.ChoseItem) && Guide.AutoChoose())
                Board.SelectFocus(grid.index, isMergeAnim: false, isPlayAnim: true);
            return;
        }
    }

    static int IdOf(string param) => int.TryParse(param, CultureInfo.InvariantCulture, out var id) ? id : -1;

    /// <summary>The gems that skip a producer's wait.</summary>
    static int PriceOf(MergeBoard.Grid grid) =>
        grid.board?.tableMergeItem is { cdspeed_cost: [_, var gems, ..] } config && config.type != (int)MergeItemType.box ? gems : int.MaxValue;

    /// <summary>The two cells that the step names, if they hold what it wants.</summary>
    static (MergeBoard.Grid, MergeBoard.Grid)? FindFixedPair()
    {
        if (Guide.CurrentConfig is not { mergeStartIndex: > 0 and var start, mergeEndIndex: > 0 and var end }
            || Board.GetGridByIndex(start) is not { } from || Board.GetGridByIndex(end) is not { } to
            || from.id != to.id || from.id != Guide.GetIntActionParams())
            return null;
        Board.SetTip([from, to]);
        return (from, to);
    }

    /// <summary>Two cells with this thing. What is chosen already or lies free is dragged onto the other one.</summary>
    static (MergeBoard.Grid, MergeBoard.Grid)? FindPair(int id)
    {
        if (id < 1 || Board.CalculateAutoTip(filterTask: false, keepTwo: true, id) is not [{ } first, { } second, ..] || first.id != id)
            return null;
        Board.SetTip([first, second]);
        return second.index == Board.SelectIndex || first.state == (int)MergeItemStatus.locked ? (second, first) : (first, second);
    }
}
