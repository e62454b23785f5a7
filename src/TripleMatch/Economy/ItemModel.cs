using static GameBIManager;

namespace TMatch;

/// <summary>
/// What the player has on the ferry: nothing else adds, takes or sells things there. Ids are those of the table of things;
/// unknown ones are named in the log and change nothing.
/// </summary>
public sealed partial class ItemModel : Manager<ItemModel>
{
    const int BoughtHere = 1;

    readonly Dictionary<int, ItemConfig> byId = [];
    readonly Dictionary<string, ItemConfig> byName = [];

    static IReadOnlyList<ItemConfig> Rows => TMatchShopConfigManager.Instance.ItemConfigList;

    /// <summary>Takes the tables over.</summary>
    public void InitCfg()
    {
        byId.Clear();
        byName.Clear();
        foreach (var row in Rows)
            byId[row.id] = byName[row.name] = row;
    }

    public ItemConfig? GetConfigById(int id) => byId.GetValueOrDefault(id);
    public ItemConfig? GetConfigByName(string name) => byName.GetValueOrDefault(name);
    public List<ItemConfig> GetItemsByType(ItemType type) => [.. Rows.Where(row => row.type == (int)type)];
    public Sprite? GetItemSprite(int itemId, bool isSmall) => CommonUtils.GetItemSprite(itemId, isSmall ? ResourceIconType.Normal : ResourceIconType.Big);

    public int GetNum(int id) => Saved.CurrencyTMatch.Items.TryGetValue(id, out var item) ? item.Count : 0;
    public bool IsEnough(int id, int count) => GetNum(id) >= count;
    public bool IsNumMax(int id) => GetNum(id) >= GetItemMax(id);

    /// <summary>The most that the player can have of something.</summary>
    public int GetItemMax(int id) => Needed(id, "Get item max") is not { } row ? 0 : row.max == 0 ? int.MaxValue : row.max;
    public int GetItemPrice(int id) => Needed(id, "Get item price")?.price ?? 0;

    /// <summary>
    /// Gives the player something, up to the most that there can be of it; false when there is no room. What lasts for a while
    /// lasts longer.
    /// </summary>
    /// <param name="dispatchEvent">Off when a flight will tell those that show it.</param>
    /// <param name="addType">Tells the analytics where it comes from.</param>
    /// <param name="isPaid">What was paid for is given even if it is more than the most.</param>
    public bool Add(int id, int count, ItemChangeReasonArgs? args = null, bool dispatchEvent = false, int addType = 0, bool isPaid = false)
    {
        if (count <= 0 || Needed(id, "Add item") is not { } row)
            return false;
        if (CommonUtils.IsUnlimited(row))
        {
            Prolong(row, count, args);
            return true;
        }
        count = isPaid ? (int)Math.Min(count, int.MaxValue - (long)GetNum(id)) : Math.Min(count, RoomFor(row));
        if (count <= 0)
            return false;
        Change(id, count, dispatchEvent);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmGetItem, Text(id), Text(GetNum(id)), Text(addType));
        Report(row, count, GetNum(id), args);
        return true;
    }

    /// <summary>Gives several things; true when there was room for each.</summary>
    public bool Add(IReadOnlyList<int> ids, IReadOnlyList<int> nums, ItemChangeReasonArgs? args = null, bool dispatchEvent = false, int addType = 0)
    {
        var fits = true;
        for (var i = 0; i < ids.Count; i++)
            fits &= Add(ids[i], nums[i], args, dispatchEvent, addType);
        return fits;
    }

    /// <summary>Takes something away; false, with nothing taken, when the player has too little of it.</summary>
    public bool Cost(int id, int count, ItemChangeReasonArgs? args = null, bool dispatchEvent = false)
    {
        if (count < 0)
            return false;
        if (GetCountdown(id) != 0)
            return true;
        if (!IsEnough(id, count))
        {
            Log.Error($"Cost item {id} failed! Cause item num is not enough!");
            return false;
        }
        Change(id, -count, dispatchEvent);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmUseItem, Text(id), Text(GetNum(id)));
        Report(GetConfigById(id), -count, GetNum(id), args);
        return true;
    }

    /// <summary>
    /// Sells the player something for what its row says. Where there is room for a part of it, only that is sold; false, with
    /// nothing paid, when none has room or the player has too little.
    /// </summary>
    /// <param name="costArgs">The reason for the price, if it is another one.</param>
    public bool Buy(int id, int count, ItemChangeReasonArgs? args = null, ItemChangeReasonArgs? costArgs = null, bool costEvent = false, bool addEvent = false)
    {
        if (GetConfigById(id) is not { } row)
        {
            Log.Error($"Buy item failed! Cause item cfg {id} not exist!");
            return false;
        }
        if (row.exchange == 0 || row.price == 0)
        {
            Log.Error($"Buy item failed! Cause item {id} not for sale!");
            return false;
        }
        count = CommonUtils.IsUnlimited(row) ? count : Math.Min(count, RoomFor(row));
        if (count <= 0)
            return false;
        var total = (long)count * row.price;
        if (GetNum(row.exchange) < total)
        {
            Log.Error($"Buy item failed! Cause diamond {total} not enough!");
            return false;
        }
        return Cost(row.exchange, (int)total, costArgs ?? new(ItemChangeReason.Debug) { data1 = Text(id), data2 = Text(count) }, costEvent)
            && Add(id, count, args, addEvent, BoughtHere);
    }

    /// <summary>Takes all that the player has of something.</summary>
    public void Clear(int id, ItemChangeReasonArgs? args = null, bool dispatchEvent = false)
    {
        if (GetNum(id) is not (> 0 and var count))
            return;
        Change(id, -count, dispatchEvent);
        Report(GetConfigById(id), -count, 0, args);
    }

    static void Prolong(ItemConfig row, int count, ItemChangeReasonArgs? args)
    {
        var type = CommonUtils.GetItemType(row);
        var (isEnergy, milliseconds) = (type == ItemType.TMEnergyInfinity, (long)count * row.infiniityTime * 1000);
        var left = isEnergy ? EnergyModel.Instance.EnergyUnlimitedLeftTime() : UnlimitItemModel.Instance.UnlimitedItemLeftTime(type);
        if (isEnergy)
            EnergyModel.Instance.AddEnergyUnlimitedTime(milliseconds);
        else
            UnlimitItemModel.Instance.AddUnlimitedItemTime(type, milliseconds);
        Report(row, row.infiniityTime * 1000L, left, args);
    }

    /// <summary>How many more the player can have.</summary>
    int RoomFor(ItemConfig row) => (int)Math.Min(int.MaxValue, (row.ignoreMax ? int.MaxValue : GetItemMax(row.id)) - (long)GetNum(row.id));

    void Change(int id, int delta, bool dispatchEvent)
    {
        var item = Saved.CurrencyTMatch.Items.GetOrAdd(id);
        if (delta < 0 && GetConfigById(id)?.max == item.Count)
            ItemAutoClaimModel.Instance.Begin(id);
        (item.Id, item.Count) = (id, item.Count + delta);
        Tell(id, delta, item.Count, item.Count, dispatchEvent);
    }

    /// <summary>The analytics know things by their types.</summary>
    static void Report(ItemConfig? row, long amount, long now, ItemChangeReasonArgs? args) =>
        GameBIManager.Instance.SendItemChangeEvent(row?.type ?? 0, amount, (ulong)now, args ?? new(ItemChangeReason.Debug));

    ItemConfig? Needed(int id, string what)
    {
        var row = GetConfigById(id);
        if (row == null)
            Log.Error($"{what} failed! Cause item {id} cfg not exist!");
        return row;
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
