/*
 * Answers console commands with text, reaching modules by their position in the registered list.
 * L1 is the cache that the modules share, looked up by a module's Guid; L2 is what each module
 * keeps for itself. A number that fits no module is no error: reading commands then list the
 * modules, and clearing commands clear them all.
 */
namespace Quelmar.ConfigHub;

/// <summary>What a debug console can ask the hub. Modules are numbered in the order in which they registered.</summary>
public partial class ConfigHubManager
{
    public string DebugCacheGetRemote()
    {
        RequestOwnGroups();
        return "ok";
    }

    public string DebugGroupList() => DebugList(module => $":{module.MetaData}");

    public string DebugCacheL1List(bool cacheStatus) =>
        DebugList(module => cacheStatus ? cache.Find(module.Guid) != null ? ":cached" : ":null" : "");

    public string DebugCacheL1Get(int idx)
    {
        if (DebugModule(idx) is not { } module)
            return DebugCacheL1List(true);
        if (cache.Find(module.Guid) is not { } entry)
            return $"[{module.Guid}] - null";
        ConfigHubUtil.L(entry.GetString(withJson: true));
        return ConfigHubUtil.DebugString(entry.GetString(withJson: true));
    }

    public string DebugCacheL1ClearAll()
    {
        // Walks the registered modules, so an entry under any other Guid stays.
        foreach (var guid in modules.Keys)
            cache.Remove(guid, "debug clear all");
        return "L1 all cleared";
    }

    public string DebugCacheL1Clear(int idx)
    {
        // With three modules, 0 to 2 clear one; -1 or 3 clears all.
        if (DebugModule(idx) is not { } module)
            return DebugCacheL1ClearAll();
        cache.Remove(module.Guid, $"debug clear {idx}");
        return $"[{module.Guid}] cleared!";
    }

    public string DebugCacheL2Get(int idx) => DebugModule(idx)?.getCacheString() ?? DebugCacheL1List(false);

    public string DebugCacheL2Clear(int idx) =>
        DebugModule(idx)?.DebugCacheClear() ?? string.Concat(modules.Values.Select(module => module.DebugCacheClear() + "\n"));

    /// <summary>
    /// The range check comes first because GetAt throws outside it.
    /// </summary>
    ConfigManagerBase? DebugModule(int idx) => idx >= 0 && idx < modules.Count ? modules.GetAt(idx).Value : null;

    string DebugList(Func<ConfigManagerBase, string> text) =>
        "Modules:\n" + string.Concat(modules.Values.Select((module, index) => $"{index} - [{module.Guid}]{text(module)}\n"));
}
