/// <summary>The cells. Each always holds an item; it is empty when the item's id is -1.</summary>
public partial class MergeManager
{
    readonly Dictionary<int, int> mergeItemCounts = [];
    bool mergeItemCountsDirty = true;

    public int GetBoardWidth() => storageBoard.Width;
    public int GetBoardHeight() => storageBoard.Height;
    public int GetBoardCount() => storageBoard.Items.Count;

    /// <summary>What lies in a cell; null beside the board.</summary>
    public StorageMergeItem? GetBoardItem(int index) => index >= 0 && index < storageBoard.Items.Count ? storageBoard.Items[index] : null;

    /// <summary>Whether a thing lies free, even if it still has to be opened.</summary>
    public static bool IsOpen(StorageMergeItem? item) => item?.State is (int)MergeItemStatus.open or (int)MergeItemStatus.time;

    /// <summary>Whether a thing is still packed. A thing that is a box itself is told by its row.</summary>
    public static bool IsBox(StorageMergeItem? item) => item?.State == (int)MergeItemStatus.box;

    /// <summary>Whether a thing waits until it is opened.</summary>
    public static bool IsActiveItem(StorageMergeItem? item) => item?.State == (int)MergeItemStatus.time;
    public static bool IsBubble(StorageMergeItem? item) => item?.State == (int)MergeItemStatus.bubble;

    /// <summary>Whether the player can use what lies in the cell.</summary>
    public bool IsOpen(int index) => IsOpen(GetBoardItem(index));
    public bool IsBox(int index) => IsBox(GetBoardItem(index));
    public bool IsActiveItem(int index) => IsActiveItem(GetBoardItem(index));
    public bool IsLockWeb(int index) => GetBoardItem(index)?.State == (int)MergeItemStatus.locked;
    public bool IsBubble(int index) => IsBubble(GetBoardItem(index));

    /// <summary>Whether a thing is a box or a chest itself, with others in it.</summary>
    public static bool IsBox(TableMergeItem? config) =>
        (MergeItemType)(config?.type ?? 0) is MergeItemType.box or MergeItemType.dailyBox or MergeItemType.flashsaleBox;

    public bool IsBoardItemExist(int index) => GetBoardItem(index)?.Id > 0;

    /// <summary>The place of an item on the board, or -1.</summary>
    public int IndexOf(StorageMergeItem item) => storageBoard.Items.IndexOf(item);

    /// <summary>Puts another id into a cell, whose state stays as it is.</summary>
    public void SetBoardItem(int index, int id, RefreshItemSource source, int oldIndex = -1, bool isDispatchEvent = true, int oldId = -1)
    {
        var cell = storageBoard.Items[index];
        cell.Id = id;
        mergeItemCountsDirty = true;
        if (IsMerged(source))
            ResetStorageMergeBoardStatus(cell);
        var config = Tables.GetItemConfig(id);
        if (Rules.IsTimeProductItem(config) && cell.TimProductTime == 0 && config.time_original_count < 1)
            cell.TimProductTime = Now;
        StartItem(index, source);
        if (isDispatchEvent)
            TellChange(index, oldIndex, source, id, oldId);
        AddShowedItemId(id);
        RecordGetItem(cell);
        if (id > 0)
            EventDispatcher.Instance.DispatchEventImmediately(new ThingMade(id, index));
        if (IsMerged(source))
            EventDispatcher.Instance.DispatchEventImmediately(new ThingsMerged(id, oldId, index));
    }

    /// <summary>
    /// Puts a new thing into a cell. One that waits for its opening arrives so, whatever state is asked for. What was merged
    /// goes on with the cool-down step that lay there.
    /// </summary>
    public void SetNewBoardItem(int index, int id, int state, RefreshItemSource source, int oldIndex = -1, bool isDispatchEvent = true, int oldId = -1)
    {
        var cell = storageBoard.Items[index];
        var cost = Rules.GetActiveCostType(id);
        if (!IsMerged(source))
            cell.Clear();
        cell.Id = id;
        cell.ActiveTime = cost == ActiveCostType.time_active ? Now : 0;
        cell.State = cost is ActiveCostType.none or ActiveCostType.time_active ? state : (int)MergeItemStatus.time;
        ResetStorageMergeBoardStatus(cell);
        SetBoardItem(index, id, source, oldIndex, isDispatchEvent, oldId);
        MergeFtueBiManager.Instance.SendFtueBi(MergeFtueBiManager.SendType.Product, id);
    }

    /// <summary>Puts an item that exists already into a cell, with all that it remembers.</summary>
    public void SetBoardItem(int index, StorageMergeItem storageMergeItem, RefreshItemSource source, bool isDispatchEvent = true)
    {
        var old = storageBoard.Items[index];
        if (old != storageMergeItem)
        {
            storageBoard.Items[index] = storageMergeItem;
            mergeItemPool.Push(old);
        }
        mergeItemCountsDirty = true;
        if (isDispatchEvent)
            TellChange(index, -1, source, storageMergeItem.Id, -1);
        AddShowedItemId(storageMergeItem.Id);
        RecordGetItem(storageMergeItem);
        StartItem(index, source);
    }

    /// <summary>Changes the state of a cell together with its id.</summary>
    public void SetBoardItem(int index, int id, int state, RefreshItemSource source)
    {
        storageBoard.Items[index].State = state;
        SetBoardItem(index, id, source);
    }

    /// <summary>Empties a cell and hands over what lay there.</summary>
    public void RemoveBoardItem(int index, out StorageMergeItem old, bool sendEvent = true)
    {
        old = storageBoard.Items[index];
        var empty = GetEmptyItem();
        (empty.Id, empty.State) = (-1, (int)MergeItemStatus.open);
        storageBoard.Items[index] = empty;
        mergeItemCountsDirty = true;
        if (sendEvent)
            TellChange(index, -1, RefreshItemSource.remove, old.Id, -1);
    }

    public void RemoveBoardItem(int index, bool sendEvent = true)
    {
        RemoveBoardItem(index, out var old, sendEvent);
        mergeItemPool.Push(old);
    }

    /// <summary>Tells all listeners of a cell that changed. For changes that were made without it.</summary>
    internal void TellChange(int index, int oldIndex, RefreshItemSource source, int id, int oldId) =>
        EventDispatcher.Instance.DispatchEventImmediately(new CellChanged(MergeBoardID, index, oldIndex, source, id, oldId));

    /// <summary>Exchanges what lies in two cells, without telling anybody.</summary>
    public void SwapBoardItem(int a, int b) => (storageBoard.Items[a], storageBoard.Items[b]) = (storageBoard.Items[b], storageBoard.Items[a]);

    /// <summary>A blank item to fill.</summary>
    public StorageMergeItem GetEmptyItem()
    {
        var item = mergeItemPool.Pop()!;
        item.Clear();
        return item;
    }

    /// <summary>Forgets what a thing produced and when; the first round of a producer may be a short one.</summary>
    public static void ResetStorageMergeBoardStatus(StorageMergeItem item)
    {
        item.ProductCount = 0;
        item.TimeProductCount = 0;
        item.StoreMax = 0;
        item.TimeStoreMax = 0;
        item.ProductWheel = 0;
        item.ProductTime = 0;
        item.TimProductTime = 0;
        item.OpenTime = 0;
        item.InCdTime = 0;
        item.StandsFor = 0;
        (item.IsPause, item.PauseCDTime) = (false, 0);
        item.ProductItems.Clear();
        item.DropIntervalDic.Clear();
        if (Tables.GetItemConfig(item.Id) is { original_count: > 0 } config)
            item.ProductCount = GetOutputAmount(config) - config.original_count;
    }

    /// <summary>Gives the thing in a cell its first uses and charges.</summary>
    /// <param name="extra">What it takes over from those it was merged from.</param>
    public void SetOrginalStoreCount(int id, int index, int extra)
    {
        if (Tables.GetItemConfig(id) is not { } config || GetBoardItem(index) is not { } item)
            return;
        item.BoosterFactor = extra != 0 ? extra : config.booster_factor;
        if (!Rules.IsStoreItem(config) || item.State != (int)MergeItemStatus.open)
            return;
        item.StoreMax = extra + (config.original_count < 1 ? GetOutputAmount(config) : config.original_count);
        item.InCdTime = Now;
    }

    /// <summary>How many usable things of each id lie on the board. The map is the model's own: read it only.</summary>
    public IReadOnlyDictionary<int, int> GetMergeItemCounts()
    {
        if (!mergeItemCountsDirty)
            return mergeItemCounts;
        mergeItemCounts.Clear();
        foreach (var item in storageBoard.Items)
            if (IsOpen(item))
                mergeItemCounts[item.Id] = mergeItemCounts.GetValueOrDefault(item.Id) + 1;
        mergeItemCountsDirty = false;
        return mergeItemCounts;
    }

    public bool MergeBoardIsFull() => GetEmptBoardItemCount() == 0;

    public int GetEmptBoardItemCount()
    {
        var count = 0;
        foreach (var item in storageBoard.Items)
            count += item.Id < 0 ? 1 : 0;
        return count;
    }

    public int GetBoardItemCountByType(MergeItemStatus status)
    {
        var count = 0;
        foreach (var item in storageBoard.Items)
            count += item.State == (int)status && item.Id > 0 ? 1 : 0;
        return count;
    }

    /// <summary>Whether the wait of a thing that the player opened still runs; only one may at a time.</summary>
    public bool IsHaveOpenBox()
    {
        for (var i = 0; i < storageBoard.Items.Count; i++)
            if (Rules.GetActiveCostType(storageBoard.Items[i].Id) == ActiveCostType.time_inactive && GetLeftActiveTime(i) > 0)
                return true;
        return false;
    }

    /// <summary>The open producers on the board by their lines, the highest first.</summary>
    public Dictionary<int, List<TableMergeItem>> FindAllProductBoardItem()
    {
        var producers = new Dictionary<int, List<TableMergeItem>>();
        foreach (var item in storageBoard.Items)
            if (item.State == (int)MergeItemStatus.open && Tables.GetItemConfig(item.Id) is { } config && Rules.IsCanProductItem(config))
                producers.Group(config.in_line, config);
        foreach (var line in producers.Values)
            line.Sort((one, other) => other.level.CompareTo(one.level));
        return producers;
    }

    static bool IsMerged(RefreshItemSource source) => source is RefreshItemSource.mergeOk or RefreshItemSource.mergeOk_omnipoten;

    /// <summary>Whether a thing that comes this way is new on the board.</summary>
    static bool IsNew(RefreshItemSource source) => IsMerged(source) || source is RefreshItemSource.product or RefreshItemSource.timeProduct
        or RefreshItemSource.rewards or RefreshItemSource.mergeBubble or RefreshItemSource.webUnlock;

    void StartItem(int index, RefreshItemSource source)
    {
        if (!IsNew(source))
            return;
        var item = storageBoard.Items[index];
        item.OpenTime = Now;
        SetOrginalStoreCount(item.Id, index, 0);
    }
}
