namespace Quelmar.ConfigHub;

/// <summary>
/// Brings each configuration module the server's document for the player's group: at once from the device's cache, and
/// again whenever the server sends a newer one. What cannot be used changes nothing.
/// </summary>
public partial class ConfigHubManager : Manager<ConfigHubManager>
{
    readonly OrderedDictionary<string, ConfigManagerBase> modules = [];
    readonly ConfigHubCache cache = new();

    /// <summary>Asks the server again after each login.</summary>
    public bool AutoSync;

    public void Register(ConfigManagerBase module)
    {
        if (!modules.TryAdd(module.Guid, module))
            ConfigHubUtil.E($"register {module.Guid} to config hub repeated.");
    }

    public void Unregister(ConfigManagerBase module)
    {
        if (!modules.Remove(module.Guid))
            ConfigHubUtil.E($"unregister {module.Guid} from config hub cannot be found.");
    }

    public bool IsRegistered(ConfigManagerBase module) => modules.ContainsKey(module.Guid);

    /// <summary>Fills every module from the cache, then asks the server for what is new.</summary>
    public void Init()
    {
        foreach (var module in modules.Values)
            Load(module);
        RequestOwnGroups();
    }

    /// <summary>Fills one module from the cache again.</summary>
    public void LoadConfig(string guid)
    {
        if (modules.TryGetValue(guid, out var module))
            Load(module);
    }

    /// <summary>Asks for the documents of pinned groups that the cache lacks.</summary>
    public void CheckRemoteConfig()
    {
        var missing = modules.Values
            .Select(module => (module.Guid, Group: module.GetCacheGroupId()))
            .Where(pinned => pinned.Group >= 0 && !CacheExist(pinned.Guid, pinned.Group))
            .ToDictionary(pinned => pinned.Guid, pinned => (uint)pinned.Group);
        UserGroupConfigManager.Request(missing, (succeeded, response) => Keep(succeeded, response, isOwnGroup: false), false);
    }

    public void OnLoginSuccess()
    {
        if (AutoSync)
            RequestOwnGroups();
    }

    /// <summary>Asks the server for all modules and hands them the answer without keeping it.</summary>
    public void UpdateRemoteConfig(bool onlyGroupConfig) => UserGroupConfigManager.Instance.Request([.. modules.Keys], (_, response) =>
    {
        if (response == null)
            return;
        foreach (var (module, metaData, document) in Documents(response))
            if (document != "")
                module.InitConfig(metaData, document);
        EventManager.Instance.Trigger<ConfigHubUpdatedEvent>().Trigger();
    }, onlyGroupConfig);

    /// <summary>The group in use of every module, as the analytics carry it.</summary>
    public Dictionary<string, string> GetStatusInfo() => modules.Values.Where(module => module.MetaData != null)
        .ToDictionary(module => module.Guid, module => module.MetaData!.GroupId.ToString(CultureInfo.InvariantCulture));

    /// <summary>The group that the server last named as the player's own; -1 before that.</summary>
    public int GetGroupIdSpecified(string guid) => cache.Find(guid)?.GroupIdSpecified ?? -1;

    /// <summary>The version of the document that the device keeps for the player's own group.</summary>
    public MetaData? GetMetaDataCached(string guid) =>
        modules.ContainsKey(guid) && cache.Find(guid) is { } entry ? entry.Groups.GetValueOrDefault(entry.GroupIdSpecified)?.MetaData : null;

    public bool CacheExist(string guid, int groupId) => cache.Find(guid)?.Groups.ContainsKey(groupId) == true;

    void RequestOwnGroups() =>
        UserGroupConfigManager.Instance.Request([.. modules.Keys], (succeeded, response) => Keep(succeeded, response, isOwnGroup: true), false);

    void Load(ConfigManagerBase module)
    {
        var group = cache.Get(module, module.GetCacheGroupId());
        if (group != null)
            ConfigHubUtil.L($"load cacheL1:[{module.Guid}] - {group}");
        module.InitConfig(group?.MetaData, group?.JsonData);
    }

    void Keep(bool succeeded, SGetSegmentationConfig? response, bool isOwnGroup)
    {
        if (!succeeded)
            return;
        foreach (var (module, metaData, document) in Documents(response!))
            if (cache.Put(module, metaData, document, isOwnGroup))
                Load(module);
        EventManager.Instance.Trigger<ConfigHubUpdatedEvent>().Trigger();
        if (isOwnGroup)
            CheckRemoteConfig();
    }

    /// <summary>The modules that an answer names with group and version, and their documents.</summary>
    IEnumerable<(ConfigManagerBase Module, MetaData MetaData, string Document)> Documents(SGetSegmentationConfig response)
    {
        foreach (var (guid, group) in response.GroupIdData)
        {
            if (!response.VersionCode.TryGetValue(guid, out var version))
                continue;
            if (!modules.TryGetValue(guid, out var module))
            {
                ConfigHubUtil.E($"the {guid} is unregister when initial from server.");
                continue;
            }
            var metaData = new MetaData { VersionIOS = (int)version.IosVersion, VersionAndroid = (int)version.AndroidVersion, GroupId = (int)group };
            yield return (module, metaData, response.ConfigData.TryGetValue(guid, out var document) ? document : "");
        }
    }
}
