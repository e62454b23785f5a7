/// <summary>What lies beside the board: the bag, the extra bag of the village card, and the box of rewards that wait for room.</summary>
public partial class MergeManager
{
    public StorageMergeItem GetBagItem(int index) => storageBoard.Bags[index];
    public int GetBagCount() => storageBoard.Bags.Count;
    public int GetBagCapacity() => storageBoard.BagCapacity;
    public bool IsBagFull() => GetBagCount() >= GetBagCapacity();
    public int GetLeftBagCount() => Math.Max(0, GetBagCapacity() - GetBagCount());

    public StorageMergeItem GetVipBagItem(int index) => storageBoard.VipBags[index];
    public int GetVipBagCount() => storageBoard.VipBags.Count;

    /// <summary>The slots that the bag window shows before those of the bag: what the card grants, or what still lies in its bag.</summary>
    public int GetVipBagSlots() => Math.Max(MasterCardModel.Instance.GetAddBagNum(), GetVipBagCount());

    public void AddBagItem(StorageMergeItem item) => AddTo(storageBoard.Bags, item);
    public void AddVipBagItem(StorageMergeItem item) => AddTo(storageBoard.VipBags, item);

    /// <summary>Whether a bag has a slot for one more thing.</summary>
    public bool HasBagRoom => HasVipBagRoom || !IsBagFull();

    /// <summary>Puts a thing of the board into a bag, where its clocks stand still: into that of the village card if it has room.</summary>
    public void PutIntoBag(int index)
    {
        PauseCd(index);
        RemoveBoardItem(index, out var item);
        if (HasVipBagRoom)
            AddVipBagItem(item);
        else
            AddBagItem(item);
    }

    /// <summary>Takes an item out of the bag.</summary>
    public void RemoveBagItem(int index, out StorageMergeItem item) => item = TakeFrom(storageBoard.Bags, index);
    public void RemoveBagItem(int index) => mergeItemPool.Push(TakeFrom(storageBoard.Bags, index));
    public void RemoveVipBagItem(int index, out StorageMergeItem item) => item = TakeFrom(storageBoard.VipBags, index);

    /// <summary>Lays an item of the bag into an empty cell, where its clocks go on. Whoever shows its way tells of the change.</summary>
    public void UseBgItem(int index, int emptyIndex) => Use(storageBoard.Bags, index, emptyIndex);
    public void UseVipBgItem(int index, int emptyIndex) => Use(storageBoard.VipBags, index, emptyIndex);

    /// <summary>Moves what the bag has no slots for into the card's bag.</summary>
    public void ReMapBag()
    {
        while (GetBagCount() > GetBagCapacity())
        {
            storageBoard.VipBags.Add(storageBoard.Bags[^1]);
            storageBoard.Bags.RemoveAt(storageBoard.Bags.Count - 1);
        }
    }

    /// <summary>
    /// Puts so many copies of an item into the reward box, each on its own. They go to the front if asked to, and always from
    /// some player level on. Whoever grants them tells of the change once they have arrived.
    /// </summary>
    public void AddRewardItem(StorageMergeItem storageMergeItem, int cout, bool inFirst = false)
    {
        inFirst |= ExperenceModel.Instance.GetLevel() >= GlobalConfigManager.Instance.GetNumValue("reward_infirst_level");
        for (var i = 0; i < cout; i++)
        {
            var entry = i == 0 ? storageMergeItem : storageMergeItem.Copy();
            storageBoard.Rewards.Insert(inFirst ? 0 : storageBoard.Rewards.Count, entry);
        }
        if (cout < 1)
            return;
        AddShowedItemId(storageMergeItem.Id);
        RecordGetItem(storageMergeItem);
    }

    /// <summary>Puts so many new things into the reward box.</summary>
    public void AddRewardItem(int id, int count, bool inFirst = false)
    {
        var item = GetEmptyItem();
        (item.Id, item.State) = (id, (int)MergeItemStatus.open);
        AddRewardItem(item, count, inFirst);
    }

    public void RemoveRewardItem(int index, out StorageMergeItem item, bool isSendEvent = true)
    {
        item = storageBoard.Rewards[index];
        storageBoard.Rewards.RemoveAt(index);
        if (isSendEvent)
            EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
    }

    public void RemoveRewardItem(int index)
    {
        RemoveRewardItem(index, out var item);
        mergeItemPool.Push(item);
    }

    /// <summary>Lays the first thing of the reward box into an empty cell, and answers its id. What was on the board before goes on as it was.</summary>
    public int UseRewardItem(int emptyIndex, bool isDispatchEvent = true)
    {
        RemoveRewardItem(0, out var item, isDispatchEvent);
        if (item.OpenTime > 0)
        {
            SetBoardItem(emptyIndex, item, RefreshItemSource.bag, isDispatchEvent);
            // It may have been in the bag when tables came that did not know it.
            ResumeCd(emptyIndex);
        }
        else
            SetNewBoardItem(emptyIndex, item.Id, (int)MergeItemStatus.open, RefreshItemSource.rewards, isDispatchEvent: isDispatchEvent);
        return item.Id;
    }

    public StorageMergeItem GetRewardItem(int index) => storageBoard.Rewards[index];
    public int GetRewardCount() => storageBoard.Rewards.Count;

    bool HasVipBagRoom => GetVipBagCount() < MasterCardModel.Instance.GetAddBagNum();

    /// <summary>Tells the analytics that a thing went from one place to another.</summary>
    internal static void ReportMove(MergeEventType what, int id, string from, string to)
    {
        if (Tables.GetItemConfig(id) is { } config)
            GameBIManager.Instance.SendMergeEvent(new(what, config) { extras = new() { ["from"] = from, ["to"] = to } });
    }

    void AddTo(StorageList<StorageMergeItem> bag, StorageMergeItem item)
    {
        bag.Add(item);
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_BAG_REFRESH);
        ReportMove(MergeEventType.MergeItemMoveGameToBag, item.Id, "game", "bag");
    }

    static StorageMergeItem TakeFrom(StorageList<StorageMergeItem> bag, int index)
    {
        var item = bag[index];
        bag.RemoveAt(index);
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_BAG_REFRESH);
        return item;
    }

    void Use(StorageList<StorageMergeItem> bag, int index, int emptyIndex)
    {
        if (emptyIndex < 0 || bag.Count == 0)
            return;
        var item = TakeFrom(bag, index);
        SetBoardItem(emptyIndex, item, RefreshItemSource.bag, isDispatchEvent: false);
        ResumeCd(emptyIndex);
        ReportMove(MergeEventType.MergeItemMoveBagToGame, item.Id, "bag", "game");
    }
}
