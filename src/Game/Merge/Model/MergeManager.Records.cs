/// <summary>What the player has seen, owned and merged.</summary>
public partial class MergeManager
{
    /// <summary>A thing that counts as another one as well.</summary>
    const int Companion = 100004, CompanionOf = 100104;

    public StorageMergeUnlockItem UnlockItems => Saved.Game.MergeUnlockItem;

    public bool IsShowedItemId(int id) => UnlockItems.UnlockIds.Contains(id);

    /// <summary>Whether the player ever had this thing free on the board or in the reward box.</summary>
    public bool IsGetItem(int id) => UnlockItems.GetIds.ContainsKey(id);
    public bool IsUnlockLines(int mergeLineID) => UnlockItems.UnlockLines.Contains(mergeLineID);
    public bool IsItemGetGalleryAwards(int id) => UnlockItems.GalleryAwarded.Contains(id);

    /// <summary>Notes that the player saw a thing, and with it its line.</summary>
    public void AddShowedItemId(int id)
    {
        if (id < 1)
            return;
        AddOnce(UnlockItems.UnlockIds, id);
        if (id == Companion)
            AddOnce(UnlockItems.UnlockIds, CompanionOf);
        if (Tables.GetItemConfig(id) is { } config)
            AddOnce(UnlockItems.UnlockLines, config.in_line);
    }

    public void RecordGetItem(StorageMergeItem? item)
    {
        if (item is not { Id: > 0, State: (int)MergeItemStatus.open } || IsGetItem(item.Id))
            return;
        if (item.Id == Companion)
            UnlockItems.GetIds[CompanionOf] = CompanionOf;
        UnlockItems.GetIds[item.Id] = item.Id;
    }

    /// <summary>Whether the collection has a gift for this thing that the player may take now.</summary>
    public bool HasGalleryGift(int id) => Rules.IsHaveGalleryAwards(id) && IsShowedItemId(id) && !IsItemGetGalleryAwards(id);

    public void RecordItemGalleryAwards(int id) => AddOnce(UnlockItems.GalleryAwarded, id);

    /// <summary>Whether a gift of the collection waits to be taken.</summary>
    public bool IsGalleryShowRedPoint() => UnlockItems.UnlockIds.Exists(id => Rules.IsHaveGalleryAwards(id) && !IsItemGetGalleryAwards(id));

    public void AddMergeCount(int id)
    {
        storageBoard.MergeCounts[id] = storageBoard.MergeCounts.GetValueOrDefault(id) + 1;
        storageBoard.MergeCount++;
    }

    public void ClearMergeCount(int id) => storageBoard.MergeCounts.Remove(id);
    public int GetMergeCount() => storageBoard.MergeCount;

    /// <summary>Fills the record of a save that is older than it.</summary>
    void InitRecordGetItems()
    {
        if (UnlockItems.GetIds.Count > 0)
            return;
        foreach (var item in storageBoard.Items.Concat(storageBoard.Bags).Concat(storageBoard.Rewards))
            RecordGetItem(item);
    }

    static void AddOnce(StorageList<int> list, int id)
    {
        if (!list.Contains(id))
            list.Add(id);
    }
}
