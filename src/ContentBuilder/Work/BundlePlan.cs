namespace Willowmend.ContentBuilder;

/// <summary>A group of bundles that the game updates together or one by one.</summary>
sealed record BundleGroup(string Name, bool UpdateWhole);

/// <summary>Which group each folder of assets belongs to, as content/bundles.xml says.</summary>
sealed class BundlePlan
{
    readonly SourceFile file;
    readonly Dictionary<string, BundleGroup?> groupOf = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> deep = new(StringComparer.OrdinalIgnoreCase);

    internal BundlePlan(Sources sources)
    {
        file = sources.Needed("bundles.xml");
        var root = file.ReadXml();
        var bundles = new StrictReader(file, root);
        bundles.CheckNames("engine");
        EngineVersion = bundles.Text("engine");
        foreach (var element in root.Elements())
        {
            var entry = new StrictReader(file, element);
            if (element.Name.LocalName == "Library")
            {
                Libraries.Add(new(entry, sources.Get));
                continue;
            }
            BundleGroup? group = null;
            if (element.Name.LocalName == "Group")
            {
                entry.CheckNames("name", "update", "folders", "deep");
                Groups.Add(group = new(entry.Text("name"), IsUpdatedWhole(entry)));
            }
            else if (element.Name.LocalName == "BuiltIn")
                entry.CheckNames("folders", "deep");
            else
                throw entry.Wrong($"<{element.Name}> is neither <Group> nor <BuiltIn> nor <Library>.");
            foreach (var folder in entry.Words("folders"))
                if (!groupOf.TryAdd(folder, group))
                    throw entry.Wrong($"The folder \"{folder}\" is in two groups.");
            deep.UnionWith(entry.Words("deep"));
        }
        foreach (var library in Libraries)
            if (!Groups.Exists(group => group.Name == library.Group))
                throw new ContentException(new(file.Path, 1, $"There is no group \"{library.Group}\" for the library \"{library.Commit.CustomName}\"."));
    }

    /// <summary>The root version of all bundles, such as "v1_0_0": that of the program that is built with them.</summary>
    internal string Version { get; } = $"v{new DeviceFacts().Version.Replace('.', '_')}";

    /// <summary>Changes only when older bundles can no longer be read.</summary>
    internal string EngineVersion { get; }

    internal List<BundleGroup> Groups { get; } = [];

    /// <summary>Whose bundles the game takes as well.</summary>
    internal List<OutsideLibrary> Libraries { get; } = [];

    /// <summary>The folder whose bundle holds an asset: its own, or the one above that takes in its sub-folders.</summary>
    internal string BundleOf(string folder)
    {
        foreach (var above in Above(folder))
            if (deep.Contains(above))
                return above;
        return folder;
    }

    /// <summary>The group of a folder, or null for what is built into the program and never updated.</summary>
    internal BundleGroup? GroupOf(string folder)
    {
        foreach (var above in Above(folder))
            if (groupOf.TryGetValue(above, out var group))
                return group;
        throw new ContentException(new(file.Path, 1, $"No group takes in the folder \"{folder}\"."));
    }

    /// <summary>The folder itself and all above it, the nearest first.</summary>
    static IEnumerable<string> Above(string folder)
    {
        for (; folder != ""; folder = folder.LastIndexOf('/') is > 0 and var end ? folder[..end] : "")
            yield return folder;
    }

    static bool IsUpdatedWhole(StrictReader group) => group.Text("update") switch
    {
        "whole" => true,
        "single" => false,
        var other => throw group.Wrong($"update: \"{other}\" is neither \"whole\" nor \"single\"."),
    };
}
