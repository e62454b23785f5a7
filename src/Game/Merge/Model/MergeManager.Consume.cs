/// <summary>Takes things off the board: for orders, and when what they were for is over.</summary>
public partial class MergeManager
{
    internal static readonly int[] sealLines = [21101, 21111];
    static readonly int[] dolphinLines = [23101, 23111];

    /// <summary>Lets the board's view show how the thing in a cell goes. Without a view things just change.</summary>
    public Func<int, Task>? ShowLeaving { get; set; }

    /// <summary>Lets whoever shows the board take things out of the player's hands, before what may be gone in a moment.</summary>
    public Action? LetGo { get; set; }

    /// <summary>Takes all the needed things off a board, or none of them and answers false. Only the played board gives any.</summary>
    public bool Consume(IReadOnlyDictionary<int, int>? needCounts, int boardType = (int)MergeBoardEnum.Main)
    {
        if (needCounts is not { Count: > 0 }
            || boardType != MergeBoardID
            || !IsEnoughCount(needCounts)
            || GetTaskCompleteItemIndex(needCounts, boardType) is not { } cells)
            return false;
        foreach (var index in cells)
            SetBoardItem(index, -1, RefreshItemSource.remove);
        return true;
    }

    /// <summary>The cells that would hand the needed things in, the first ones first; fewer than needed when some are missing.</summary>
    public List<int>? GetTaskCompleteItemIndex(IReadOnlyDictionary<int, int>? needData, int boardType = (int)MergeBoardEnum.Main)
    {
        if (needData is not { Count: > 0 } || !Boards.TryGetValue(boardType, out var board))
            return null;
        var left = needData.ToDictionary();
        var cells = new List<int>();
        for (var i = 0; i < board.Items.Count; i++)
            if (IsOpen(board.Items[i]) && left.TryGetValue(board.Items[i].Id, out var count) && count > 0)
            {
                cells.Add(i);
                left[board.Items[i].Id] = count - 1;
            }
        return cells;
    }

    /// <summary>Whether the board holds enough usable things of every kind.</summary>
    public bool IsEnoughCount(IReadOnlyDictionary<int, int> needCounts)
    {
        foreach (var (id, count) in needCounts)
            if (GetMergeItemCounts().GetValueOrDefault(id) < count)
                return false;
        return true;
    }

    /// <summary>Tells the player that the seal's things are taken back, if there still are some, and takes them.</summary>
    public void CheckSealReplaceItem() => CheckReplace(sealLines, "ui_item_recycle_special_item");
    public void CheckDolphinReplaceItem() => CheckReplace(dolphinLines, "ui_item_recycle_special_dolphin");

    /// <summary>Tells the player that all things of these lines are taken back, if there still are some, and takes them.</summary>
    /// <param name="taking">Called just before.</param>
    void CheckReplace(int[] lines, string tip, Action? taking = null)
    {
        if (lines.Any(HaveItemByLine))
            UICommonTpsController.OpenCommonTips(tip, taking + (() => Array.ForEach(lines, RePlaceAllItemByLine)));
    }

    /// <summary>Whether a thing of the line lies on the board, in the reward box or in the bag.</summary>
    public bool HaveItemByLine(int line) => AllItems.Any(item => IsOfLine(item, line));

    /// <summary>Turns every thing of a line into what the tables say, or takes it away.</summary>
    public void RePlaceAllItemByLine(int line)
    {
        LetGo?.Invoke();
        for (var i = 0; i < storageBoard.Items.Count; i++)
            if (IsOfLine(storageBoard.Items[i], line))
                Recover(i, storageBoard.Items[i]).WrapErrors();
        if (Recover(storageBoard.Rewards, line))
            EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
        if (Recover(storageBoard.Bags, line) | Recover(storageBoard.VipBags, line))
            EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_BAG_REFRESH);
    }

    /// <summary>Takes every thing of a kind away, wherever it lies.</summary>
    public void RemoveAllItemByType(MergeItemType itemType)
    {
        LetGo?.Invoke();
        for (var i = 0; i < storageBoard.Items.Count; i++)
            if (IsOfType(storageBoard.Items[i]))
                RemoveBoardItem(i);
        if (storageBoard.Rewards.Exists(IsOfType))
        {
            storageBoard.Rewards.RemoveAll(IsOfType);
            EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
        }
        foreach (var bag in new[] { storageBoard.Bags, storageBoard.VipBags })
            if (bag.Exists(IsOfType))
                bag.RemoveAll(IsOfType);

        bool IsOfType(StorageMergeItem item) => MergeManager.IsOfType(item, itemType);
    }

    /// <summary>Whether the player may sell this thing. The only tool of its line stays: without it nothing of the line could be made any more.</summary>
    public bool IsCanSold(int id) => Tables.GetItemConfig(id) is not { sold_gold: < 0 }
        && BoardThings.Instance.Of(Tables.GetItemConfig(id))?.IsWanted?.Invoke() != true
        && !(Rules.IsEnergyProductItem(Tables.GetItemConfig(id)) && CountTools(Tables.GetItemConfig(id)!.in_line) < 2);

    /// <summary>How many tools of a line the player has, wherever they lie.</summary>
    int CountTools(int line) => Owned.Count(item => IsOfLine(item, line) && Rules.IsEnergyProductItem(Tables.GetItemConfig(item.Id)));

    static bool IsOfType(StorageMergeItem item, MergeItemType kind) => item.Id > 0 && Rules.GetItemType(item.Id) == kind;
    static bool IsOfLine(StorageMergeItem item, int line) => item.Id > 0 && Tables.GetItemConfig(item.Id)?.in_line == line;

    async Task Recover(int index, StorageMergeItem item)
    {
        var config = Tables.GetItemConfig(item.Id)!;
        if (ShowLeaving != null)
            await ShowLeaving(index);
        // The player may have moved it meanwhile.
        if (IndexOf(item) is not (>= 0 and var place) || item.Id != config.id)
            return;
        if (config.recovery_item > 0)
            SetBoardItem(place, config.recovery_item, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        else
            RemoveBoardItem(place);
    }

    static bool Recover(StorageList<StorageMergeItem> list, int line)
    {
        var found = list.FindAll(item => IsOfLine(item, line));
        foreach (var item in found)
            if (Tables.GetItemConfig(item.Id)!.recovery_item is > 0 and var instead)
                item.Id = instead;
            else
                list.Remove(item);
        return found.Count > 0;
    }
}
