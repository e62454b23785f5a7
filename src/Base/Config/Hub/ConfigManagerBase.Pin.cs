/*
 * Holds a module to one group through a pin in the save, stored under the module's Guid. GetConfig
 * runs ProcessCache, which sets, replaces or removes the pin, and the hub asks GetCacheGroupId
 * which document to load. The getters read the pin through GetCache, which deletes one that no
 * longer holds, so even a getter or a log line can change the save.
 */
namespace Quelmar.ConfigHub;

/// <summary>The group that a module is pinned to for a while, whatever the server says meanwhile. It travels with the save.</summary>
public abstract partial class ConfigManagerBase
{
    static StorageDictionary<string, StorageConfigHub> Pins => Saved.Common.ConfigHub;

    /// <summary>The pinned group; -1 without one.</summary>
    public int GetCacheGroupId() => GetCache()?.UserGroup ?? -1;

    public MetaData? GetMetaDataCached() => GetCache() is { } pin
        ? new() { VersionIOS = pin.VersionIOS, VersionAndroid = pin.VersionAndroid, GroupId = pin.UserGroup }
        : null;

    /// <summary>True when the server names another group than the pinned one.</summary>
    public bool IsGroupIdChanged()
    {
        var (pinned, remote) = (GetCacheGroupId(), ConfigHubManager.Instance.GetGroupIdSpecified(Guid));
        // Group 0 is a real group and -1 means unknown, so both sides must be known: pinned 3 and
        // remote 5 give true, pinned 3 and remote -1 give false.
        return pinned >= 0 && remote >= 0 && pinned != remote;
    }

    public long GetCacheCreateTime() => GetCache()?.CreateTime ?? -1;

    public string DebugCacheClear() => ClearCache("from debug");

    /// <summary>The module's versions and groups, for the log.</summary>
    public string getModuleString() => Describe(MetaData?.VersionIOS, MetaData?.VersionAndroid, GetCacheGroupId(), "");

    /// <summary>The pinned group and the milliseconds that it has left, for the log.</summary>
    public string getCacheString()
    {
        if (GetCache() is not { } pin)
            return "cache:[null]";
        var left = pin.Duration < 0 ? "permanent" : $"{pin.CreateTime + pin.Duration - Time.DeviceMilliseconds}";
        return "cache:" + Describe(pin.VersionIOS, pin.VersionAndroid, pin.UserGroup, $" left<{left}>");
    }

    /// <summary>The pin, unless it has run out or the module no longer accepts its version.</summary>
    StorageConfigHub? GetCache()
    {
        if (!Pins.TryGetValue(Guid, out var pin))
            return null;
        var version = ConfigHubUtil.GetCurrentVersion(pin.VersionIOS, pin.VersionAndroid);
        // A pin set at 1000 for 500 ms still holds at 1500 and is removed at 1501. A negative
        // duration skips the time check, but the version check can still end such a pin.
        if (version < LeastVersion)
            ClearCache($"version out of date, remove it.(v{version} < v{LeastVersion})");
        else if (pin.Duration > 0 && pin.CreateTime + pin.Duration < Time.DeviceMilliseconds)
            ClearCache("version out of time, remove it.");
        else
            return pin;
        return null;
    }

    void CheckCache()
    {
        // A group found neither in the device's cache nor among the shipped rules has no tables to
        // show. HasGroup comes last because its first call loads the shipped asset.
        if (GetCache() is { } pin && !ConfigHubManager.Instance.CacheExist(pin.Module, pin.UserGroup) && !HasGroup(pin.UserGroup))
            ClearCache($"the group({pin.UserGroup}) is not available, remove it.");
    }

    void ProcessCache(CacheOperate op, long duration)
    {
        switch (op)
        {
            case CacheOperate.None:
                break;
            case CacheOperate.UseCache:
                // A pin that still holds is left alone, so repeated calls do not extend its time.
                if (duration != 0 && MetaData != null && GetCache() == null)
                    Pin(MetaData, duration);
                break;
            case CacheOperate.UpdateCache:
                if (GetCache() != null)
                    ClearCache("remove cache when update it manually.");
                // With duration 0 the old pin goes and nothing is reloaded; the tables in use stay
                // until the next load.
                if (duration == 0)
                    break;
                Pin(ConfigHubManager.Instance.GetMetaDataCached(Guid) ?? GetMetaDataDefault(), duration);
                // Must follow Pin, because the hub looks up the pinned group to choose the
                // document.
                ConfigHubManager.Instance.LoadConfig(Guid);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(op), op, null);
        }
    }

    void Pin(MetaData metaData, long duration)
    {
        Pins[Guid] = new StorageConfigHub
        {
            Module = Guid,
            VersionIOS = metaData.VersionIOS,
            VersionAndroid = metaData.VersionAndroid,
            UserGroup = metaData.GroupId,
            CreateTime = Time.DeviceMilliseconds,
            Duration = duration,
        };
        ConfigHubUtil.L("save cacheL2:" + getCacheString());
    }

    /// <summary>
    /// Returns the message so that DebugCacheClear can show it; a missing pin is not logged.
    /// </summary>
    string ClearCache(string reason)
    {
        if (!Pins.ContainsKey(Guid))
            return $"the cacheL2 of {Guid} is not exist";
        Pins.Remove(Guid);
        var message = $"remove cacheL2:[{Guid}] - {reason}";
        ConfigHubUtil.L(message);
        return message;
    }

    string Describe(int? versionIOS, int? versionAndroid, int pinned, string left) =>
        $"[{Guid} - version<i({versionIOS})/a({versionAndroid})> group<current({MetaData?.GroupId ?? -1})/remote({ConfigHubManager.Instance.GetGroupIdSpecified(Guid)})/cache({pinned})>{left}]";
}
