namespace TMatch;

/// <summary>Things that cost nothing for a while, and things that are each kept by themselves.</summary>
public sealed partial class ItemModel
{
    const int LastSharedId = 1_000_000;

    static ulong ServerTime => APIManager.Instance.GetServerTime();

    /// <summary>Until when something costs nothing, on the server's clock; 0 for never.</summary>
    public ulong GetTimestamp(int id) => Saved.CurrencyTMatch.Items.TryGetValue(id, out var item) ? item.Timestamp : 0;

    /// <summary>Milliseconds in which something costs nothing.</summary>
    public long GetCountdown(int id) => IsInDuration(id) ? (long)(GetTimestamp(id) - ServerTime) : 0;

    public bool IsInDuration(int id) => GetTimestamp(id) >= ServerTime;

    /// <summary>Lets something cost nothing for so many seconds more.</summary>
    public void AddDuration(int id, int duration, bool dispatchEvent = false)
    {
        var item = Saved.CurrencyTMatch.Items.GetOrAdd(id);
        (item.Id, item.Timestamp) = (id, (IsInDuration(id) ? item.Timestamp : ServerTime) + (ulong)duration * 1000);
        EventDispatcher.Instance.DispatchEvent(new ItemChangeEvent(id, -1, (int)item.Timestamp));
        if (dispatchEvent)
            EventDispatcher.Instance.DispatchEvent(new ItemDurationUpdateEvent(id, item.Timestamp));
    }

    /// <summary>Keeps something under a number of its own, which it returns; -1 if there is no such thing.</summary>
    public int AddUniqueItem(int id, int count, ulong duration, GameBIManager.ItemChangeReasonArgs? args = null, bool dispatchEvent = false)
    {
        if (count == 0 || Needed(id, "Add item") is not { } row)
            return -1;
        var own = Saved.CurrencyTMatch.Sid = Math.Max(Saved.CurrencyTMatch.Sid, LastSharedId) + 1;
        var item = Saved.CurrencyTMatch.Items.GetOrAdd(own);
        (item.Id, item.Count, item.Timestamp) = (id, count, duration);
        Tell(own, count, (int)duration, count, dispatchEvent);
        Report(row, count, count, args);
        return own;
    }

    /// <summary>Takes away what <see cref="AddUniqueItem"/> kept under this number.</summary>
    public void RemoveUniqueItem(int id, bool dispatchEvent = false)
    {
        if (Saved.CurrencyTMatch.Items.TryGetValue(id, out var item) && Saved.CurrencyTMatch.Items.Remove(id))
            Tell(id, -item.Count, 0, 0, dispatchEvent);
    }

    static void Tell(int id, int delta, int count, int shown, bool dispatchEvent)
    {
        EventDispatcher.Instance.DispatchEvent(new ItemChangeEvent(id, delta, count));
        if (dispatchEvent)
            EventDispatcher.Instance.DispatchEvent(new ItemUpdateEvent(id, delta, shown));
    }
}
