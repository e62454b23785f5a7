namespace Willowmend.Testers;

/// <summary>
/// Plays the board as a player does, one move after another: hands over what is ready, else makes the next thing that an order
/// lacks by merging two of the level below or by tapping a producer. What the moves bring along is the game's own affair.
/// </summary>
public abstract class BoardBot<T> : Manager<T> where T : BoardBot<T>, new()
{
    protected const float waitTime = 0.3f;

    /// <summary>How often it looks for an order that it can do something for.</summary>
    const int MostTries = 11;

    /// <summary>Dearer levels are never sold.</summary>
    const int HighestSold = 8;

    bool inAutoMerge, isIdle;

    /// <summary>The board has nothing to do for an order just now.</summary>
    enum AutoMergeExceptionEnum { None, NoOperate, FullBoard }

    /// <summary>Whether it plays. Switched off, it still ends its move.</summary>
    public bool Enable { get; set; }

    /// <summary>Moves made since the start.</summary>
    public int Moves { get; private set; }

    static MergeManager Model => MergeManager.Instance;
    static MergeMainController Window => MergeMainController.Instance!;
    static MergeBoard Board => Window.MergeBoard;
    static TaskModuleManager Orders => TaskModuleManager.Instance;
    static GameConfigManager Tables => GameConfigManager.Instance;

    protected override void Updated()
    {
        if (Enable && MergeMainController.Instance is { Object.IsActive: true })
            BeginAutoMerge();
    }

    /// <summary>Makes a move, unless one is being made.</summary>
    public async void BeginAutoMerge()
    {
        if (inAutoMerge)
            return;
        inAutoMerge = true;
        try
        {
            var hasMoved = ClosePopUp() || MoveForOrders() || Help();
            if (hasMoved)
                Moves++;
            else if (!isIdle)
                Say("没有合适的任务");
            isIdle = !hasMoved;
            await Wait.Seconds(waitTime);
        }
        catch (Exception error)
        {
            Log.Error("AutoMerge 未知错误", error);
        }
        finally
        {
            inAutoMerge = false;
        }
    }

    /// <summary>The order in a place, beginning anew behind the last one; null when there are none.</summary>
    public static StorageTaskItem? FindTask(int taskIndex) => Orders.CurTaskList.Count == 0 ? null : Orders.CurTaskList[taskIndex % Orders.CurTaskList.Count];

    /// <summary>The first cells that hold a thing and can be used now.</summary>
    public static List<MergeBoard.Grid> FindGrid(TableMergeItem itemConfig, int count, List<MergeBoard.Grid>? ignoreList = null) =>
        [.. Usable.Where(grid => grid.board!.tableMergeItem == itemConfig && ignoreList?.Contains(grid) != true).Take(count)];

    /// <summary>The first producers that can give a thing now.</summary>
    public static List<MergeBoard.Grid> FindOperateGrid(TableMergeItem OperateItemConfig, int count) =>
        [.. Usable.Where(grid => grid.board!.tableMergeItem!.output.Contains(OperateItemConfig.id) && CanGive(grid)).Take(count)];

    public static bool StorageAvailable(StorageMergeItem itemStorage) => !MergeManager.IsBubble(itemStorage) && !MergeManager.IsBox(itemStorage) && MergeManager.IsOpen(itemStorage);

    protected static void Say(string text) => Log.Info("AutoMerge " + text);

    static IEnumerable<MergeBoard.Grid> Usable => Board.Grids.Where(static grid =>
        grid.board?.tableMergeItem != null && Time.Seconds >= grid.cd && !grid.isAnim && Model.GetBoardItem(grid.index) is { } item && StorageAvailable(item));

    static bool CanGive(MergeBoard.Grid grid) => BoardSense.CanGive(new(grid.index, Model.GetBoardItem(grid.index)!, grid.board!.tableMergeItem!));

    /// <summary>Takes what a window over the board has to say as read.</summary>
    protected static bool ClosePopUp() => UIManager.Instance.GetTopPopUp() is { IsLockSystemBack: false, IsClosing: false } window && window != MergeMainController.Instance && window.OnBack();

    bool MoveForOrders()
    {
        for (var i = 0; i < MostTries && FindTask(i) is { } order; i++)
        {
            if (BoardSense.NextNeeded(order) is not { } target)
            {
                if (!HandOver(order))
                    continue;
                return true;
            }
            switch (AutoMerge(target))
            {
                case AutoMergeExceptionEnum.None:
                    return true;
                case AutoMergeExceptionEnum.FullBoard:
                    return CleanAGrid(target);
            }
        }
        return false;
    }

    static bool HandOver(StorageTaskItem order)
    {
        if (MergeTaskTipsController.Instance?.GetTaskItem(order.Id) is not { IsComplteTask: true, CanTouchComplete: true } card || Orders.CurMergeTask.Exists())
            return false;
        Say("完成任务");
        card.OnCompleteButton();
        return true;
    }

    /// <summary>Makes one more of a thing, or the next one towards it.</summary>
    static AutoMergeExceptionEnum AutoMerge(TableMergeItem wanted)
    {
        for (var target = wanted; ;)
        {
            if (Tables.GetItemConfig(target.pre_level) is not { } lower)
                return Produce(target);
            var parts = FindGrid(lower, 2);
            if (parts.Count == 2)
                return MergeGrids(parts[0], parts[1]);
            target = lower;
        }
    }

    static AutoMergeExceptionEnum Produce(TableMergeItem target) =>
        FindOperateGrid(target, 1) is [var source] ? Tap(source) : AutoMergeExceptionEnum.NoOperate;

    static AutoMergeExceptionEnum Tap(MergeBoard.Grid source)
    {
        if (Model.FindEmptyGrid(source.index) < 0)
            return AutoMergeExceptionEnum.FullBoard;
        Say("生成");
        Board.OperateItem(source.index, RefreshItemSource.product);
        return AutoMergeExceptionEnum.None;
    }

    static AutoMergeExceptionEnum MergeGrids(MergeBoard.Grid grid1, MergeBoard.Grid grid2)
    {
        Say("合成");
        var id = grid1.id;
        Board.DropOnEqual(grid2.index, grid1.index);
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.MergeItem, $"{id}");
        return AutoMergeExceptionEnum.None;
    }

    /// <summary>Merges any pair outside the line that is being built, or sells what costs least.</summary>
    static bool CleanAGrid(TableMergeItem kept) => AutoMergeAny(kept) || SaleAnyItem(kept);

    static bool AutoMergeAny(TableMergeItem? kept)
    {
        foreach (var grid in Usable)
            if (grid.board!.tableMergeItem is { next_level: > 0 } row && row.in_line != kept?.in_line && Partner(grid) is { } partner)
            {
                MergeGrids(partner, grid);
                return true;
            }
        return false;
    }

    /// <summary>An equal thing under a web first, for that frees a cell.</summary>
    static MergeBoard.Grid? Partner(MergeBoard.Grid grid) =>
        Board.Grids.FirstOrDefault(other => Model.IsLockWeb(other.index) && Model.CanUnite(grid.index, other.index)) ?? Usable.FirstOrDefault(other => Model.CanUnite(grid.index, other.index));

    static bool SaleAnyItem(TableMergeItem? kept)
    {
        var more = BoardSense.Spare(BoardSense.Asked());
        var spare = Usable.Where(grid => grid.board!.tableMergeItem is { sold_confirm: false, level: <= HighestSold } row && row.in_line != kept?.in_line
            && Model.IsCanSold(row.id) && more.Contains(row.id)).MinBy(static grid => grid.board!.tableMergeItem!.level);
        if (spare == null)
        {
            Say("未找到能够卖出的棋子");
            return false;
        }
        Say("卖出");
        MergeBoard.TellSelected(spare.index, spare.id);
        Window.mergeClickTips.OnClickSell();
        return true;
    }

    /// <summary>Nothing leads straight to an order: takes what waits in the reward box, uses and merges what lies about, and taps what leads there by a detour.</summary>
    static bool Help()
    {
        if (Model.GetRewardCount() > 0 && Model.GetEmptBoardItemCount() > 0)
        {
            Window.OnClickRewardBtn();
            return true;
        }
        if (Usable.FirstOrDefault(static grid => MergeConfigManager.ResourceOf(grid.board!.tableMergeItem) != Gameplay.UserData.ResourceId.None) is { } treat)
        {
            treat.board!.DoUseItem();
            return true;
        }
        if (AutoMergeAny(null))
            return true;
        var ready = BoardSense.Ready();
        if (ready.Count == 0)
            return false;
        return Tap(Board.Grids[(BoardSense.Source(ready) ?? ready[0]).Index]) == AutoMergeExceptionEnum.None || SaleAnyItem(null);
    }
}

/// <summary>The player that the console switches on.</summary>
public sealed class AutoMergeController : BoardBot<AutoMergeController>;
