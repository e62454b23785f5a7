/// <summary>Packs that help with an order. Some orders call up one, once; it then stays in the shop for a while.</summary>
public class TaskAssistPackModel : Manager<TaskAssistPackModel>
{
    /// <summary>How many are on offer at a time.</summary>
    public const int TaskAssistPackCount = 3;

    public StorageTaskAssistPack packData => Saved.Home.TaskAssistPackData;

    static AdConfigHandle Rows => AdConfigHandle.Instance;

    public bool IsOpen() => UnlockManager.IsOpen(UnlockManager.MergeUnlockType.TaskAssist) && Rows.GetCommon() is { TaskAssist: >= 0 };

    /// <summary>What is on offer now, with packs for orders that have just come to need help.</summary>
    public StorageTaskAssistPack GetTaskAssistPack()
    {
        GenTaskAssistPack();
        return packData;
    }

    public void GenTaskAssistPack()
    {
        if (!IsOpen())
            return;
        RefreshPackStorage();
        foreach (var order in TaskModuleManager.Instance.CurTaskList)
        {
            if (packData.TaskAssistPacks.Count >= TaskAssistPackCount)
                return;
            if (!order.Assist
                || packData.FinishTaskList.Contains(order.Id)
                || TaskModuleManager.GetTaskMaxPrice(order) is not { } thing
                || PackFor(thing) is not { } row)
                continue;
            if (GetTaskAssistPackItem(row.Id) == null)
                Add(row);
            // A filled order does not come again.
            packData.FinishTaskList.RemoveAll(TaskModuleManager.Instance.IsCompleteTask);
            packData.FinishTaskList.Add(order.Id);
        }
    }

    /// <summary>Takes away what can no longer be sold.</summary>
    public void RefreshPackStorage()
    {
        for (var i = packData.TaskAssistPacks.Count - 1; i >= 0; i--)
            if (!IsCanBuy(packData.TaskAssistPacks[i]) || Rows.GetTaskAssistPackById(packData.TaskAssistPacks[i].PackId) is not { } row)
                packData.TaskAssistPacks.RemoveAt(i);
            else
                // A later end is from a clock that was ahead.
                packData.TaskAssistPacks[i].EndTime = Math.Min(packData.TaskAssistPacks[i].EndTime, EndOf(row));
    }

    public StorageTaskAssistPackItem? GetTaskAssistPackItem(int packId) => packData.TaskAssistPacks.FirstOrDefault(pack => pack.PackId == packId);
    public bool IsCanBuy(int packId) => GetTaskAssistPackItem(packId) is { } pack && IsCanBuy(pack);

    /// <summary>Gives what belongs to a row of the shop, whether or not it is still on offer.</summary>
    public bool PurchaseSuccess(TableShop shopConfig)
    {
        if (AdConfigHandle.Rows<TaskAssist>().FirstOrDefault(pack => pack.ShopItem == shopConfig.id) is not { } row
            || !StoreModel.Instance.GiveGoods(row.Content, row.Count, new(ItemChangeReason.TaskAssist) { data1 = $"{shopConfig.id}" }, MergeEventType.MergeChangeReasonTaskAssist))
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventStoreBuySuccess, StoreModel.Instance.openSrc, $"{TaskModuleManager.Instance.GetCurMaxTaskID()}", "MasterCard",
            new() { ["type"] = "iap", ["amount"] = shopConfig.price.ToString(CultureInfo.InvariantCulture), ["packID"] = $"{row.Id}" });
        if (GetTaskAssistPackItem(row.Id) is { } pack)
            pack.LeftBuyCount--;
        EventDispatcher.Instance.DispatchEvent(EventEnum.TASKASSIST_PURCHASE_REFRESH);
        return true;
    }

    /// <summary>The packs as the shop shows them.</summary>
    public IEnumerable<IStorePack> Offers() => GetTaskAssistPack().TaskAssistPacks.Select(pack => new Offer(this, Rows.GetTaskAssistPackById(pack.PackId)!, pack));

    /// <summary>Offers the first packs to whoever wants to see some.</summary>
    public void DebugGenTaskAssistPack()
    {
        packData.TaskAssistPacks.Clear();
        foreach (var row in Rows.GetTaskAssistPacks().Take(TaskAssistPackCount))
            Add(row);
    }

    void Add(TaskAssist row) =>
        packData.TaskAssistPacks.Add(new() { PackId = row.Id, EndTime = EndOf(row), LeftBuyCount = row.Times });

    static long EndOf(TaskAssist row) => Time.DeviceMilliseconds + row.Duration * 1000L;

    static bool IsCanBuy(StorageTaskAssistPackItem pack) => pack.LeftBuyCount > 0 && pack.EndTime >= Time.DeviceMilliseconds;

    /// <summary>The last pack of the thing's line that its level has reached, else the first one.</summary>
    static TaskAssist? PackFor(TableMergeItem thing)
    {
        List<TaskAssist> ofLine = [.. Rows.GetTaskAssistPacks().Where(row => row.MergeLine == thing.in_line)];
        return ofLine.FindLast(row => row.TastItemLevel <= thing.level) ?? ofLine.FirstOrDefault();
    }

    sealed class Offer(TaskAssistPackModel model, TaskAssist row, StorageTaskAssistPackItem pack) : IStorePack
    {
        public int ShopId => row.ShopItem;
        public IReadOnlyList<int> Ids => row.Content;
        public IReadOnlyList<int> Counts => row.Count;
        public int? Left => pack.LeftBuyCount;
        public int PackId => row.Id;
        public bool CanShowInStore() => model.IsCanBuy(row.Id);
        public string GetActiveTime() => CommonUtils.FormatLongToTimeStr(pack.EndTime - Time.DeviceMilliseconds);

        /// <summary>Whoever placed the order stands beside the price; the nurse, once it is filled.</summary>
        public void Dress(SceneObject cell)
        {
            var order = TaskModuleManager.Instance.CurTaskList.Find(order => order.Assist && TaskModuleManager.GetTaskMaxPrice(order) is { } thing && PackFor(thing) == row);
            var head = TaskConfigManager.Instance.GetHeadSpine(order?.HeadIndex ?? 0)?.spineName ?? "Head_Nurse";
            cell.Find("Who")!.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite("HeadAtlas/" + head);
        }
    }
}
