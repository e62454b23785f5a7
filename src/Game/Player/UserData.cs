using static GameBIManager;

namespace Gameplay;

/// <summary>
/// The player's wallet. Every feature reads, gives and takes resources here, each time with a reason. What is no resource
/// is a thing of the board, and is given into the reward box.
/// </summary>
public partial class UserData : GlobalSystem<UserData>
{
    public enum ResourceId
    {
        Asmr = -100,
        None = -1,
        Diamond = 101,
        Coin = 102,
        RareDecoCoin = 103,
        Exp = 104,
        Energy = 201,
        /// <summary>Given in seconds, read in milliseconds.</summary>
        Infinity_Energy = 202,
        NoAds = 301,
        Seal = 900,
        Dolphin = 901,
        Mermaid = 902,
    }

    readonly Dictionary<ResourceId, (Func<int> Get, Action<int> Set)> keepers = [];

    /// <summary>Counts by id for all that has no place of its own.</summary>
    public StorageDictionary<int, int> Bag => Saved.Home.Bag;

    public bool IsResource(int id) => id != (int)ResourceId.Asmr && (Enum.IsDefined((ResourceId)id) || keepers.ContainsKey((ResourceId)id));

    public string GetCurrencyKey(int id) => $"currency_{id}";

    /// <summary>All coins that orders ever earned.</summary>
    public int GetTotalDecoCoin() => Saved.Home.TotalDecoCoin;

    /// <summary>Leaves a resource to somebody else, such as an event that counts it in a record of its own.</summary>
    public void Keep(ResourceId id, Func<int> get, Action<int> set) => keepers[id] = (get, set);

    public int GetRes(int id) => keepers.TryGetValue((ResourceId)id, out var keeper) ? keeper.Get() : (ResourceId)id switch
    {
        ResourceId.Diamond or ResourceId.Coin or ResourceId.RareDecoCoin => Saved.Home.Currency.TryGetValue(GetCurrencyKey(id), out var currency) ? currency.GetValue() : 0,
        ResourceId.Exp => Saved.Home.Exp,
        ResourceId.Energy => EnergyModel.Instance.EnergyNumber(),
        ResourceId.Infinity_Energy => (int)Math.Min(int.MaxValue, EnergyModel.Instance.EnergyUnlimitedLeftTime()),
        _ => Bag.GetValueOrDefault(id),
    };

    /// <summary>Makes the player own so much, but nothing below 0. Endless energy is added to what is left of it.</summary>
    public void SetRes(int id, int count, ItemChangeReasonArgs reason)
    {
        if (id == (int)ResourceId.Infinity_Energy)
        {
            EnergyModel.Instance.AddEnergyUnlimitedTime(count * 1000L, reason);
            return;
        }
        var old = GetRes(id);
        Store(id, Math.Max(0, count));
        var now = GetRes(id);
        GameBIManager.Instance.SendItemChangeEvent(id, (long)now - old, (ulong)now, reason);
    }

    public void AddRes(ResData data, ItemChangeReasonArgs reason, bool isEvent = true, ShowRewardType rewardType = ShowRewardType.Common) =>
        AddRes(data.id, data.count, reason, isEvent, rewardType);

    public void AddRes(IEnumerable<ResData> list, ItemChangeReasonArgs reason)
    {
        foreach (var data in list)
            AddRes(data, reason);
    }

    /// <summary>
    /// Gives rewards, and reports each that is a thing of the board. Nothing of it is seen yet: bar and reward box tell of them when
    /// they are shown to arrive there.
    /// </summary>
    /// <param name="told">How things of the board are reported.</param>
    /// <param name="details">What else their report says.</param>
    public void Give(IEnumerable<ResData> rewards, ItemChangeReasonArgs reason, MergeEventType told, Func<ResData, Dictionary<string, string>>? details = null)
    {
        foreach (var reward in rewards)
        {
            if (!IsResource(reward.id) && GameConfigManager.Instance.GetItemConfig(reward.id) is { } thing)
                GameBIManager.Instance.SendMergeEvent(new(told, thing) { isChange = true, extras = details?.Invoke(reward) ?? [] });
            AddRes(reward, reason, isEvent: false);
        }
    }

    /// <summary>Gives a resource, or things of the board into the reward box.</summary>
    public void AddRes(int id, int count, ItemChangeReasonArgs reason, bool isEvent = true, ShowRewardType rewardType = ShowRewardType.Common)
    {
        if (IsResource(id))
        {
            AddResource(id, count, reason, isEvent);
            return;
        }
        MergeManager.Instance.AddRewardItem(id, count);
        if (isEvent)
            EventDispatcher.Instance.DispatchEventImmediately(rewardType.BoxEvent());
    }

    public void CosumeRes(ResData data, ItemChangeReasonArgs reason) => CosumeRes(data.id, data.count, reason);

    public void CosumeRes(IEnumerable<ResData> list, ItemChangeReasonArgs reason)
    {
        foreach (var data in list)
            CosumeRes(data, reason);
    }

    /// <summary>Takes back what was given, with the same tests as for <see cref="CosumeRes(int, int, ItemChangeReasonArgs)"/>: for whoever counts it was never there.</summary>
    public void TakeBack(ResourceId id, int count, ItemChangeReasonArgs reason)
    {
        SetRes((int)id, Within(GetRes((int)id) - (long)count), reason);
        if (id == ResourceId.Coin)
            EventDispatcher.Instance.DispatchEventImmediately(new CoinsAdded(-count, reason));
        EventDispatcher.Instance.DispatchEventImmediately(new ResourceChanged(id, -count, IsUndone: true));
        EventDispatcher.Instance.DispatchEventImmediately(new WalletChanged(id));
    }

    /// <summary>Takes a resource. Whoever asks has tested <see cref="CanAford(int, int)"/>; what is missing is not owed.</summary>
    public void CosumeRes(int id, int count, ItemChangeReasonArgs reason)
    {
        if ((ResourceId)id is ResourceId.Energy or ResourceId.Infinity_Energy)
            EnergyModel.Instance.CostEnergy(count, reason);
        else
        {
            SetRes(id, Within(GetRes(id) - (long)count), reason);
            EventDispatcher.Instance.DispatchEventImmediately(new ResourceChanged((ResourceId)id, -count));
        }
        EventDispatcher.Instance.DispatchEventImmediately(new WalletChanged((ResourceId)id));
    }

    public bool CanAford(int id, int count) => GetRes(id) >= count;
    public bool CanAford(ResData? data) => data == null || CanAford(data.id, data.count);
    public bool CanAford(IEnumerable<ResData> list) => list.All(CanAford);

    public bool CanAford(int id, int count, out int needCount)
    {
        needCount = count;
        return CanAford(id, count);
    }

    void AddResource(int id, int count, ItemChangeReasonArgs reason, bool isEvent)
    {
        if (id == (int)ResourceId.Energy)
        {
            EnergyModel.Instance.AddEnergy(count, reason, ignoreBi: false, isEvent);
            return;
        }
        if (id == (int)ResourceId.Infinity_Energy)
        {
            EnergyModel.Instance.AddEnergyUnlimitedTime(count * 1000L, reason);
            return;
        }
        SetRes(id, Within(GetRes(id) + (long)count), reason);
        if (id == (int)ResourceId.Coin)
            EventDispatcher.Instance.DispatchEventImmediately(new CoinsAdded(count, reason));
        EventDispatcher.Instance.DispatchEventImmediately(new ResourceChanged((ResourceId)id, count));
    }

    void Store(int id, int count)
    {
        if (keepers.TryGetValue((ResourceId)id, out var keeper))
        {
            keeper.Set(count);
            return;
        }
        switch ((ResourceId)id)
        {
            case ResourceId.Diamond or ResourceId.Coin or ResourceId.RareDecoCoin:
                Saved.Home.Currency.GetOrAdd(GetCurrencyKey(id)).SetValue(count);
                break;
            case ResourceId.Exp:
                Saved.Home.Exp = count;
                break;
            case ResourceId.Energy:
                EnergyModel.Instance.SetEnergy(count, isEvent: true);
                break;
            default:
                Bag[id] = count;
                break;
        }
    }

    /// <summary>A sum that does not fit stays at the largest number instead of turning negative.</summary>
    static int Within(long count) => (int)Math.Clamp(count, int.MinValue, int.MaxValue);
}
