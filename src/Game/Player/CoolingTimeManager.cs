/// <summary>Named cool-downs, kept in the save: until tomorrow, or until some time has passed.</summary>
public class CoolingTimeManager : Singleton<CoolingTimeManager>
{
    public enum CDType
    {
        /// <summary>Cools until the player's calendar shows another day.</summary>
        OtherDay,
        /// <summary>Cools until the key's own interval has passed.</summary>
        LossTime,
    }

    static StorageCoolTime Record => Saved.Home.CoolTimeData;

    /// <summary>Starts a key to cool. Times are milliseconds; the interval counts for <see cref="CDType.LossTime"/> only.</summary>
    public void UpdateCoolTime(CDType type, string key, long time, long interval = 0)
    {
        if (GetDictionary(type) is not { } times)
            return;
        times[key] = time;
        if (type == CDType.LossTime)
            Record.IntervalTime[key] = interval;
    }

    public bool IsCooling(CDType type, string key)
    {
        if (GetDictionary(type) is not { } times || !times.TryGetValue(key, out var time))
            return false;
        return type == CDType.OtherDay ? CommonUtils.IsSameDayWithToday(time) : Math.Abs(Time.DeviceMilliseconds - time) < GetIntervalTime(key);
    }

    public long GetIntervalTime(string key) => Record.IntervalTime.GetValueOrDefault(key);

    public void RemoveCooling(CDType type, string key)
    {
        if (GetDictionary(type) is { } times && times.ContainsKey(key))
            times.Remove(key);
    }

    /// <summary>The keys of a kind and the times at which they began to cool.</summary>
    public StorageDictionary<string, long>? GetDictionary(CDType type) => type switch
    {
        CDType.OtherDay => Record.OtherDay,
        CDType.LossTime => Record.LossTime,
        _ => null,
    };
}
