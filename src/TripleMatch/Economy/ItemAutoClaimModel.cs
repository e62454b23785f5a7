namespace TMatch;

/// <summary>
/// Things that come by themselves, such as hearts: one after each interval of the server's time, up to the most there can be.
/// It also gives each player once what everybody begins with.
/// </summary>
public sealed class ItemAutoClaimModel : Manager<ItemAutoClaimModel>
{
    const float UpdateInterval = 1;

    readonly List<ItemConfig> coming = [];
    float sinceUpdate;
    bool isInit;

    static ulong ServerTime => APIManager.Instance.GetServerTime();

    /// <summary>Takes the tables over.</summary>
    public void InitCfg()
    {
        coming.Clear();
        coming.AddRange(TMatchShopConfigManager.Instance.ItemConfigList.Where(row => row.autoClaim != 0 && row.autoClaimInterval > 0));
    }

    /// <summary>Begins for the player whose save is there.</summary>
    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        if (!Saved.CurrencyTMatch.IsInit)
        {
            foreach (var row in TMatchShopConfigManager.Instance.ItemConfigList.Where(row => row.initialNum > 0))
                ItemModel.Instance.Add(row.id, row.initialNum, new(ItemChangeReason.CreateProfile));
            Saved.CurrencyTMatch.IsInit = true;
        }
        Claim();
    }

    /// <summary>Lets the player go.</summary>
    public void Release() => isInit = false;

    /// <summary>Milliseconds until one more comes, below 0 if it is due; -1 for what never came by itself.</summary>
    public long GetNextClaimCD(int id) => Saved.CurrencyTMatch.AutoClaimItems.TryGetValue(id, out var clock) && ItemModel.Instance.GetConfigById(id) is { } row
        ? (long)clock.Timestamp + row.autoClaimInterval * 1000L - (long)ServerTime : -1;

    /// <summary>Something is no longer at its most, so its interval begins now.</summary>
    internal void Begin(int id)
    {
        if (coming.Exists(row => row.id == id))
            ClockOf(id).Timestamp = ServerTime;
    }

    protected override void Updated()
    {
        sinceUpdate += Time.UnscaledDelta;
        if (isInit && sinceUpdate > UpdateInterval)
            Claim();
    }

    void Claim()
    {
        sinceUpdate = 0;
        var now = ServerTime;
        foreach (var row in coming)
        {
            if (ItemModel.Instance.IsNumMax(row.id))
                continue;
            var clock = ClockOf(row.id);
            // A moment in the future is from a clock that was ahead.
            if (clock.Timestamp == 0 || clock.Timestamp > now)
                clock.Timestamp = now;
            var interval = (ulong)row.autoClaimInterval * 1000;
            while (clock.Timestamp + interval <= now && ItemModel.Instance.Add(row.id, row.autoClaim, new(ItemChangeReason.TimeEnergy), dispatchEvent: true))
                clock.Timestamp += interval;
        }
    }

    static StorageAutoClaimItem ClockOf(int id)
    {
        var clock = Saved.CurrencyTMatch.AutoClaimItems.GetOrAdd(id);
        (clock.Id, clock.IsCD) = (id, true);
        return clock;
    }
}
