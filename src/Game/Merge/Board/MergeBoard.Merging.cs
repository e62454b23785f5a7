/// <summary>Moves things and merges them, with all that a merge brings along.</summary>
public partial class MergeBoard
{
    const float HomeSeconds = 0.3f;
    const string MergeTone = "sfx_ui_merge_tone_";
    const int HighestTone = 15;

    /// <summary>Lets a thing slide back to its cell, which takes no finger meanwhile.</summary>
    public void MoveHome(int index)
    {
        if (grids[index].board is not { } view)
            return;
        view.SlideTo(IndexToPos(index), HomeSeconds);
        view.SetMergeStatus(false);
        grids[index].cd = Time.Seconds + HomeSeconds;
    }

    /// <summary>Puts a new thing into a cell where two were merged, opens the boxes around it, and sees what else comes of it.</summary>
    /// <param name="oldId">What was merged.</param>
    /// <param name="productCount">What both have given so far, for boxes.</param>
    /// <param name="extraProduct">Charges or uses that it takes over.</param>
    public void Merge(int index, int id, int oldId, int productCount, RefreshItemSource source, int extraProduct)
    {
        ShakeManager.Instance.ShakeLight();
        Model.SetNewBoardItem(index, id, (int)MergeItemStatus.open, source, oldId: oldId);
        Model.SetProductCount(index, productCount);
        Model.SetOrginalStoreCount(id, index, extraProduct);
        grids[index].board?.RefreshAllStatus();
        var opened = TryOpenBoxes(index);
        var (old, made) = (Tables.GetItemConfig(oldId)!, Tables.GetItemConfig(id)!);
        var extra = MergeToProdcutBubble(index, made, old) ? made : LeaveMore(index, made);
        AudioManager.Instance.PlaySound(MergeTone + (made.next_level < 1 ? "max" : Math.Min(made.level, HighestTone)));
        GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeEventMerge, old, made)
        {
            isLock = opened,
            extras = new() { ["bonus"] = $"{extra != null}", ["merge_line"] = $"{extra?.in_line ?? 0}", ["level"] = $"{extra?.level ?? 0}" },
        });
    }

    /// <summary>Opens the boxes in a cell and right beside it; false when there are none.</summary>
    public bool TryOpenBoxes(int index)
    {
        var (x, y) = (index % boardWidth, index / boardWidth);
        var opened = OpenBox(index);
        opened |= x > 0 && OpenBox(index - 1);
        opened |= x < boardWidth - 1 && OpenBox(index + 1);
        opened |= y > 0 && OpenBox(index - boardWidth);
        opened |= y < boardHeight - 1 && OpenBox(index + boardWidth);
        return opened;
    }

    void Swap(int from, int to)
    {
        Model.SwapBoardItem(from, to);
        (grids[from], grids[to]) = (grids[to], grids[from]);
        SetIndex(from);
        SetIndex(to);
        if (grids[from].board is { } other)
        {
            other.Object.PutBehind(grids[to].board!.Object);
            MoveHome(from);
        }
        MoveHome(to);

        void SetIndex(int index)
        {
            grids[index].index = index;
            if (grids[index].board is { } view)
                view.index = index;
        }
    }

    bool OpenBox(int index)
    {
        if (Model.GetBoardItem(index) is not { Id: > 0 } item || !MergeManager.IsBox(item))
            return false;
        item.State = (int)MergeItemStatus.locked;
        Model.SetBoardItem(index, item, RefreshItemSource.unlock);
        grids[index].board?.PlayBoxBreakAnimtor();
        return true;
    }

    /// <summary>Sometimes a merge leaves a copy in a bubble.</summary>
    bool MergeToProdcutBubble(int index, TableMergeItem made, TableMergeItem old)
    {
        Model.AddMergeCount(old.id);
        if (!UnlockManager.IsOpen(UnlockManager.MergeUnlockType.BubbleOpen) || !Model.IsCanOccurBubble(old.id, made.id) || Model.FindEmptyGrid(index) is not (>= 0 and var cell))
            return false;
        var kind = MergeManager.RandomBubbleType(made.id);
        ProductOneItem(index, cell, made.id, RefreshItemSource.mergeBubble, MergeItemStatus.bubble);
        Model.SetBoardItemBubbleType(kind, cell);
        Model.ClearMergeCount(old.id);
        Model.RecordBubbleInfo(made.id);
        var how = kind == 1 ? "rv" : "gem";
        GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeItemChangeBubbleCreate, made, made) { isChange = true, extras = new() { ["type"] = how } });
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBubblePop, how);
        return true;
    }

    /// <summary>Without a bubble a merge may leave a bonus, and besides something for an event. Answers one of them, or null.</summary>
    TableMergeItem? LeaveMore(int index, TableMergeItem made)
    {
        var bonus = MergeToProdcutExp(index, made);
        if (Model.FindBeside(index, made) is not var (cell, found))
            return bonus;
        ProductOneItem(index, cell, found, RefreshItemSource.product, MergeItemStatus.open, isCounted: false);
        return bonus ?? Tables.GetItemConfig(found);
    }

    /// <summary>Some things drop another one when they are made. Answers which, or null.</summary>
    TableMergeItem? MergeToProdcutExp(int index, TableMergeItem made)
    {
        if (Tables.GetItemConfig(made.merge_output) is not { } bonus || Model.FindEmptyGrid(index) is not (>= 0 and var cell))
            return null;
        ProductOneItem(index, cell, bonus.id, RefreshItemSource.exp, MergeItemStatus.open);
        return bonus;
    }

    /// <summary>What two boxes have given so far.</summary>
    static int GetBoxProductCount(int one, int other) => Rules.GetItemType(Model.GetBoardItem(one)!.Id) == MergeItemType.box
        ? Model.GetBoardItem(one)!.ProductCount + Model.GetBoardItem(other)!.ProductCount
        : 0;

    /// <summary>The charges that two producers have left, which the one they become takes over.</summary>
    static int GetMergeItemLeftProductCount(int one, int other)
    {
        var (first, second) = (Model.GetBoardItem(one)!, Model.GetBoardItem(other)!);
        return Tables.GetItemConfig(first.Id) is { } config && Rules.IsStoreItem(config)
            && (config.output_rules_task == 0 || TaskModuleManager.Instance.IsCompleteTask(config.output_rules_task))
            ? Math.Max(0, first.StoreMax + second.StoreMax)
            : 0;
    }
}
