using System.Xml.Linq;

namespace Willowmend.ContentBuilder;

/// <summary>A group of bundles that the game updates together or one by one.</summary>
sealed record BundleGroup(string Name, bool UpdateWhole);

/// <summary>Which group each folder of assets belongs to, as content/bundles.xml says.</summary>
sealed class BundlePlan
{
    readonly SourceFile file;
    readonly Dictionary<string, BundleGroup?> groupOf = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> deep = new(StringComparer.OrdinalIgnoreCase);

    internal BundlePlan(SourceFile file)
    {
        this.file = file;
        var root = file.ReadXml();
        CheckNames(root, "version", "code", "engine");
        Version = Text(root, "version");
        VersionCode = Text(root, "code");
        EngineVersion = Text(root, "engine");
        foreach (var element in root.Elements())
        {
            BundleGroup? group = null;
            if (element.Name.LocalName == "Group")
            {
                CheckNames(element, "name", "update", "folders", "deep");
                Groups.Add(group = new(Text(element, "name"), IsUpdatedWhole(element)));
            }
            else if (element.Name.LocalName == "BuiltIn")
                CheckNames(element, "folders", "deep");
            else
                throw Wrong(element, $"<{element.Name}> is neither <Group> nor <BuiltIn>.");
            foreach (var folder in Split(element, "folders"))
                if (!groupOf.TryAdd(folder, group))
                    throw Wrong(element, $"The folder \"{folder}\" is in two groups.");
            deep.UnionWith(Split(element, "deep"));
        }
    }

    /// <summary>The root version of all bundles, such as "v1_0_0".</summary>
    internal string Version { get; }

    /// <summary>Names the version file on the content server.</summary>
    internal string VersionCode { get; }

    /// <summary>Changes only when older bundles can no longer be read.</summary>
    internal string EngineVersion { get; }

    internal List<BundleGroup> Groups { get; } = [];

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

    bool IsUpdatedWhole(XElement group) => Text(group, "update") switch
    {
        "whole" => true,
        "single" => false,
        var other => throw Wrong(group, $"update: \"{other}\" is neither \"whole\" nor \"single\"."),
    };

    void CheckNames(XElement element, params string[] known)
    {
        foreach (var (_, message) in element.UnknownAttributes(known))
            throw Wrong(element, message);
    }

    static string[] Split(XElement element, string name) =>
        element.Attribute(name)?.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) ?? [];

    string Text(XElement element, string name) =>
        element.Attribute(name)?.Value ?? throw Wrong(element, $"<{element.Name}> needs the attribute \"{name}\".");

    ContentException Wrong(XElement element, string message) => new(new(file.Path, element.Line(), message));
}
