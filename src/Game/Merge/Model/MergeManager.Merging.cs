/// <summary>Makes one thing of two, with all that a merge brings along, and lets tools raise and split things.</summary>
public partial class MergeManager
{
    /// <summary>What came of a merge.</summary>
    /// <param name="Made">The new thing.</param>
    /// <param name="Opened">The cells whose boxes it opened.</param>
    /// <param name="Beside">What it left beside it: a copy in a bubble, a bonus, something for an event.</param>
    public sealed record Merged(int Cell, TableMergeItem Made, IReadOnlyList<int> Opened, IReadOnlyList<Output> Beside);

    /// <summary>Whether two equal things become one when the first is dropped on the other.</summary>
    public bool CanUnite(int from, int to) => from != to
        && IsOpen(from)
        && (IsOpen(to) || IsLockWeb(to))
        && GetBoardItem(to)!.Id is > 0 and var id
        && id == GetBoardItem(from)!.Id
        && (NextOf(id) != null || Rules.IsOmnipoten(id) || Rules.IsSplit(id))
        && !HaveBoxesProduced(from, to);

    /// <summary>Whether two boxes stay two, since one of them has given something already.</summary>
    public bool HaveBoxesProduced(int from, int to) => Rules.GetItemType(GetBoardItem(to)!.Id) == MergeItemType.box
        && (GetBoardItem(from)!.ProductCount > 0 || GetBoardItem(to)!.ProductCount > 0);

    /// <summary>Makes one thing of two equal ones, which lies in the second cell; null when they stay two.</summary>
    public Merged? Unite(int from, int to)
    {
        if (!CanUnite(from, to))
            return null;
        var (one, other) = (GetBoardItem(from)!, GetBoardItem(to)!);
        var old = other.Id;
        var (id, extra) = NextOf(old) is { } next ? (next.id, GetMergeItemLeftProductCount(to, from)) : (old, one.BoosterFactor + other.BoosterFactor);
        var produced = GetBoxProductCount(to, from);
        RemoveBoardItem(from);
        return Merge(to, id, old, produced, RefreshItemSource.mergeOk, extra);
    }

    /// <summary>Puts a new thing into a cell where two were merged, opens the boxes around it, and sees what else comes of it.</summary>
    /// <param name="oldId">What was merged.</param>
    /// <param name="productCount">What both have given so far, for boxes.</param>
    /// <param name="extraProduct">Charges or uses that it takes over.</param>
    public Merged Merge(int index, int id, int oldId, int productCount, RefreshItemSource source, int extraProduct)
    {
        SetNewBoardItem(index, id, (int)MergeItemStatus.open, source, oldId: oldId);
        SetProductCount(index, productCount);
        SetOrginalStoreCount(id, index, extraProduct);
        var opened = TryOpenBoxes(index);
        var (old, made) = (Tables.GetItemConfig(oldId)!, Tables.GetItemConfig(id)!);
        List<Output> beside = [];
        var extra = MergeToProdcutBubble(index, made, old, beside) ? made : LeaveMore(index, made, beside);
        GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeEventMerge, old, made)
        {
            isLock = opened.Count > 0,
            extras = new() { ["bonus"] = $"{extra != null}", ["merge_line"] = $"{extra?.in_line ?? 0}", ["level"] = $"{extra?.level ?? 0}" },
        });
        return new(index, made, opened, beside);
    }

    /// <summary>Opens the boxes in a cell and right beside it. Answers where there were some.</summary>
    public List<int> TryOpenBoxes(int index)
    {
        var (width, height) = (GetBoardWidth(), GetBoardHeight());
        var (x, y) = (index % width, index / width);
        List<int> opened = [];
        OpenBox(index);
        if (x > 0)
            OpenBox(index - 1);
        if (x < width - 1)
            OpenBox(index + 1);
        if (y > 0)
            OpenBox(index - width);
        if (y < height - 1)
            OpenBox(index + width);
        return opened;

        void OpenBox(int cell)
        {
            if (GetBoardItem(cell) is not { Id: > 0 } item || !IsBox(item))
                return;
            item.State = (int)MergeItemStatus.locked;
            SetBoardItem(cell, item, RefreshItemSource.unlock);
            opened.Add(cell);
        }
    }

    /// <summary>Whether a tool can raise what lies in a cell by a level.</summary>
    public bool CanRaise(int index) => IsOpen(index)
        && PlainRow(index) is { } config
        && Rules.IsCanOmnipoten(config)
        && Tables.GetItemConfig(config.next_level) != null;

    /// <summary>Whether what lies in a cell can be split.</summary>
    public bool CanSplit(int index) => IsOpen(index)
        && PlainRow(index) is { } config
        && Rules.IsCanSplit(config.id)
        && Tables.GetItemConfig(config.pre_level) != null;

    /// <summary>Lets a tool raise what lies in a cell by a level, which takes one of its uses; null when it cannot.</summary>
    public Merged? Raise(int tool, int index)
    {
        if (!CanRaise(index))
            return null;
        var config = Tables.GetItemConfig(GetBoardItem(index)!.Id)!;
        var merged = Merge(index, config.next_level, config.id, GetBoxProductCount(index, tool), RefreshItemSource.mergeOk_omnipoten, 0);
        UseUp(tool);
        return merged;
    }

    /// <summary>Lets a tool split what lies in a cell, which takes one of its uses; false when it cannot, or when there is no room.</summary>
    public bool Split(int tool, int index)
    {
        if (!CanSplit(index) || MergeBoardIsFull())
            return false;
        Split(index);
        UseUp(tool);
        return true;
    }

    /// <summary>Makes two things of the level below of what lies in a cell, if there is room for the second one.</summary>
    public void Split(int index)
    {
        if (Tables.GetItemConfig(GetBoardItem(index)!.Id) is not { } split || Rules.GetLastLevelItemConfig(split.id) is not { } lower || FindEmptyGrid(index) is not (>= 0 and var other))
            return;
        RemoveBoardItem(index);
        SetNewBoardItem(index, lower.id, (int)MergeItemStatus.open, RefreshItemSource.product, index);
        SetNewBoardItem(other, lower.id, (int)MergeItemStatus.open, RefreshItemSource.product, index);
        GameBIManager.Instance.SendMergeEvent(new()
        {
            MergeEventType = MergeEventType.MergeEventSplit, itemAId = split.in_line, ItemALevel = split.level,
            itemBId = lower.in_line, itemBLevel = lower.level, itemCId = lower.in_line, itemCLevel = lower.level,
        });
    }

    static TableMergeItem? NextOf(int id) => Tables.GetItemConfig(id) is { next_level: > 0 and var next } ? Tables.GetItemConfig(next) : null;

    /// <summary>The row of what lies in a cell, unless that makes things.</summary>
    TableMergeItem? PlainRow(int index) =>
        Tables.GetItemConfig(GetBoardItem(index)!.Id) is { } config && !Rules.IsTimeStoreItem(config) && !Rules.IsCanProductItem(config) ? config : null;

    /// <summary>Takes one use of a tool, which is gone after its last one.</summary>
    void UseUp(int index)
    {
        if (GetBoardItem(index) is { BoosterFactor: >= 2 } tool)
            tool.BoosterFactor--;
        else
            RemoveBoardItem(index);
    }

    /// <summary>Sometimes a merge leaves a copy in a bubble.</summary>
    bool MergeToProdcutBubble(int index, TableMergeItem made, TableMergeItem old, List<Output> beside)
    {
        AddMergeCount(old.id);
        if (!UnlockManager.IsOpen(UnlockManager.MergeUnlockType.BubbleOpen) || !IsCanOccurBubble(old.id, made.id) || FindEmptyGrid(index) is not (>= 0 and var cell))
            return false;
        var kind = RandomBubbleType(made.id);
        Leave(ProductOneItem(index, cell, made.id, RefreshItemSource.mergeBubble, MergeItemStatus.bubble), beside);
        SetBoardItemBubbleType(kind, cell);
        ClearMergeCount(old.id);
        RecordBubbleInfo(made.id);
        var how = kind == 1 ? "rv" : "gem";
        GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeItemChangeBubbleCreate, made, made) { isChange = true, extras = new() { ["type"] = how } });
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBubblePop, how);
        return true;
    }

    /// <summary>Without a bubble a merge may leave a bonus, and besides something for an event. Answers one of them, or null.</summary>
    TableMergeItem? LeaveMore(int index, TableMergeItem made, List<Output> beside)
    {
        var bonus = MergeToProdcutExp(index, made, beside);
        if (FindBeside(index, made) is not var (cell, found))
            return bonus;
        Leave(ProductOneItem(index, cell, found, RefreshItemSource.product, MergeItemStatus.open, isCounted: false), beside);
        return bonus ?? Tables.GetItemConfig(found);
    }

    /// <summary>Some things drop another one when they are made. Answers which, or null.</summary>
    TableMergeItem? MergeToProdcutExp(int index, TableMergeItem made, List<Output> beside)
    {
        if (Tables.GetItemConfig(made.merge_output) is not { } bonus || FindEmptyGrid(index) is not (>= 0 and var cell))
            return null;
        Leave(ProductOneItem(index, cell, bonus.id, RefreshItemSource.exp, MergeItemStatus.open), beside);
        return bonus;
    }

    static void Leave(Output? output, List<Output> beside)
    {
        if (output is { } left)
            beside.Add(left);
    }

    /// <summary>What two boxes have given so far.</summary>
    int GetBoxProductCount(int one, int other) => Rules.GetItemType(GetBoardItem(one)!.Id) == MergeItemType.box
        ? GetBoardItem(one)!.ProductCount + GetBoardItem(other)!.ProductCount
        : 0;

    /// <summary>The charges that two producers have left, which the one they become takes over.</summary>
    int GetMergeItemLeftProductCount(int one, int other)
    {
        var (first, second) = (GetBoardItem(one)!, GetBoardItem(other)!);
        return Tables.GetItemConfig(first.Id) is { } config && Rules.IsStoreItem(config)
            && (config.output_rules_task == 0 || TaskModuleManager.Instance.IsCompleteTask(config.output_rules_task))
            ? Math.Max(0, first.StoreMax + second.StoreMax)
            : 0;
    }
}
