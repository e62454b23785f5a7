namespace Quelmar.ConfigHub;

/// <summary>
/// A set of tables that the server can replace for the player's user group. Until it does, the tables that ship with the
/// game count. A document that cannot be used is named in the log and changes nothing.
/// </summary>
public abstract partial class ConfigManagerBase
{
    readonly TableBook tables;
    readonly HashSet<int> knownGroups = [];

    /// <param name="tables">The tables that every document must hold.</param>
    protected ConfigManagerBase(TableBook tables) => this.tables = tables;

    /// <summary>The version and the group of the configuration in use; null before there is one.</summary>
    public MetaData? MetaData { get; private set; }

    /// <summary>The configuration in use came from the server.</summary>
    public bool IsRemote { get; set; }

    /// <summary>The module's name towards the hub and the server.</summary>
    public abstract string Guid { get; }

    /// <summary>The oldest document that the module accepts.</summary>
    public abstract int VersionMinIOS { get; }
    public abstract int VersionMinAndroid { get; }

    /// <summary>The asset that ships with the game: the same tables for all groups, and "rules" with the groups.</summary>
    protected abstract string Fallback { get; }

    internal int LeastVersion => ConfigHubUtil.GetCurrentVersion(VersionMinIOS, VersionMinAndroid);

    public IEnumerable<string> SubModules => tables.Names;

    public MetaData GetMetaDataDefault() =>
        new() { VersionIOS = VersionMinIOS, VersionAndroid = VersionMinAndroid, GroupId = ConfigHubUtil.DefaultGroupId };

    /// <summary>Joins the hub, and lets go of a pinned group that is known nowhere.</summary>
    public void Init()
    {
        if (!ConfigHubManager.Instance.IsRegistered(this))
            ConfigHubManager.Instance.Register(this);
        CheckCache();
    }

    public void Release()
    {
        if (ConfigHubManager.Instance.IsRegistered(this))
            ConfigHubManager.Instance.Unregister(this);
    }

    /// <summary>True when the document holds every table.</summary>
    public bool CheckTable(TableDocument table) => tables.IsIn(table);

    /// <summary>True when a group is among those that ship with the game.</summary>
    public bool HasGroup(int groupId)
    {
        if (knownGroups.Count == 0)
            knownGroups.UnionWith(Shipped()?.Rows<Rules>("rules")?.Select(rule => rule.GroupId) ?? []);
        return knownGroups.Contains(groupId);
    }

    /// <summary>The rows of a table after a change of the pinned group; null while there are none.</summary>
    public virtual IReadOnlyList<T>? GetConfig<T>(CacheOperate cacheOp, long cacheDuration) where T : TableBase
    {
        ProcessCache(cacheOp, cacheDuration);
        return tables.Rows<T>();
    }

    /// <summary>Takes over a document of the server. Without one the tables that ship with the game count.</summary>
    public void InitConfig(MetaData? metaData, string? jsonData)
    {
        if (metaData == null || string.IsNullOrEmpty(jsonData))
            UseShipped();
        else if (Read(jsonData) is { } use)
        {
            use();
            (MetaData, IsRemote) = (metaData, true);
        }
        else if (MetaData == null)
            UseShipped();
        ConfigHubUtil.L("InitConfig:" + getModuleString());
    }

    internal int CurrentVersion(MetaData metaData) => ConfigHubUtil.GetCurrentVersion(metaData.VersionIOS, metaData.VersionAndroid);

    /// <summary>Reads a document of the server and gives the action that puts it in use; null, with a line in the log, for a damaged one.</summary>
    internal Action? Read(string document)
    {
        try
        {
            var opened = new TableDocument(document);
            return CheckTable(opened) ? tables.Read(opened) : throw new FormatException("It lacks one of the tables " + string.Join(", ", SubModules) + ".");
        }
        catch (FormatException error)
        {
            ConfigHubUtil.E($"a document for {Guid} changes nothing: {error.Message}");
            return null;
        }
    }

    void UseShipped()
    {
        if (Shipped() is not { } document)
            return;
        MetaData = GetMetaDataCached() ?? GetMetaDataDefault();
        IsRemote = false;
        tables.Read(document, MetaData.GroupId)();
    }

    TableDocument? Shipped()
    {
        if (ResourcesManager.Instance.LoadResource<TextFile>(Fallback) is { } file)
            return new TableDocument(file.Bytes);
        ConfigHubUtil.E($"Load {Fallback} error!");
        return null;
    }
}
