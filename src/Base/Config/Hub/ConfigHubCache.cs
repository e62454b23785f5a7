using System.Security.Cryptography;

namespace Quelmar.ConfigHub;

/// <summary>The documents that the server sent, kept on the device: one protected entry a module, with a document for each group.</summary>
sealed class ConfigHubCache
{
    readonly Dictionary<string, CacheModule?> entries = [];

    /// <summary>A module's entry. One that cannot be read counts as none.</summary>
    public CacheModule? Find(string guid)
    {
        var key = ConfigHubUtil.GetCacheModuleKey(guid);
        if (entries.TryGetValue(key, out var known))
            return known;
        if (!Runtime.Current.Preferences.Has(key))
            return null;
        try
        {
            return entries[key] = Json.Read<CacheModule>(Utils.ReadFromLocal(key, ""));
        }
        catch (Exception error) when (error is FormatException or CryptographicException or ArgumentException)
        {
            ConfigHubUtil.E($"the cacheL1 of {guid} cannot be read: {error.Message}");
            return entries[key] = null;
        }
    }

    /// <summary>
    /// A module's document for a group, or for the player's own group when that is below 0. One that the module no longer
    /// accepts takes the whole entry with it.
    /// </summary>
    public CacheGroup? Get(ConfigManagerBase module, int groupId)
    {
        if (Find(module.Guid) is not { } entry || !entry.Groups.TryGetValue(groupId < 0 ? entry.GroupIdSpecified : groupId, out var group))
            return null;
        var (version, least) = (module.CurrentVersion(group.MetaData), module.LeastVersion);
        if (version >= least)
            return group;
        Remove(module.Guid, $"version out of date.(v{version} < v{least})");
        return null;
    }

    /// <summary>Keeps a document unless it is too old, older than the one of its group, or nothing that the module can read.</summary>
    public bool Put(ConfigManagerBase module, MetaData metaData, string document, bool isOwnGroup)
    {
        var version = module.CurrentVersion(metaData);
        if (document == ""
            || version < module.LeastVersion
            || Get(module, metaData.GroupId) is { } known && module.CurrentVersion(known.MetaData) > version)
            return false;
        if (module.Read(document) == null)
            return false;

        var key = ConfigHubUtil.GetCacheModuleKey(module.Guid);
        var entry = Find(module.Guid) ?? (entries[key] = new CacheModule { Guid = module.Guid });
        entry.Groups[metaData.GroupId] = new CacheGroup { MetaData = metaData, JsonData = document };
        if (isOwnGroup)
            entry.GroupIdSpecified = metaData.GroupId;
        Utils.SaveToLocal(key, Json.Write(entry));
        ConfigHubUtil.L($"save cacheL1:[{module.Guid}] - groupIdSpecified:{entry.GroupIdSpecified}, group:{entry.Groups[metaData.GroupId]}");
        return true;
    }

    public void Remove(string guid, string reason)
    {
        var key = ConfigHubUtil.GetCacheModuleKey(guid);
        entries.Remove(key);
        Runtime.Current.Preferences.Delete(key);
        ConfigHubUtil.L($"remove cacheL1:[{guid}] - {reason}");
    }
}
