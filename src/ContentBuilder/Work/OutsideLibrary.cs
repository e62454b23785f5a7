using ZorvanSDK.Asset;

namespace Willowmend.ContentBuilder;

/// <summary>A public library whose bundles the game fetches from there, and how each of those is noted in the game's own version file.</summary>
sealed class OutsideLibrary
{
    /// <param name="entry">Names the library, its servers and what of it the game takes.</param>
    /// <param name="find">Looks up a file below content/.</param>
    internal OutsideLibrary(StrictReader entry, Func<string, SourceFile?> find)
    {
        entry.CheckNames("name", "release", "beta", "commit", "group", "folders");
        Commit = new() { CustomName = entry.Text("name"), Res_Server_URL_Release = entry.Text("release"), Res_Server_URL_Beta = entry.Text("beta"), Commit = entry.Text("commit") };
        Group = entry.Text("group");
        var list = $"libraries/{Commit.CustomName}.txt";
        if (find(list) is not { } file || VersionInfo.Read(file.ReadText()) is not { } offered)
            throw entry.Wrong($"What the library offers is not known. Save {Commit.GetVersionFileUrl(forceBeta: true)} as content/{list}.");
        foreach (var folder in entry.Words("folders"))
        {
            var key = Bundle.FileOf(folder);
            var (group, found) = offered.ResGroups.Select(one => (one.Key, Bundle: one.Value.AssetBundles.GetValueOrDefault(key))).FirstOrDefault(static one => one.Bundle.AssetBundleName != null);
            if (group == null)
                throw entry.Wrong($"The library has no bundle \"{key}\".{Names.Hint(key, offered.ResGroups.Values.SelectMany(static one => one.AssetBundles.Keys))}");
            Bundles[folder] = found with
            {
                State = AssetState.NotExist,
                FromOutside = true,
                AssetBundleNameOutside = Commit.CustomName,
                AssetBundleGroupOutside = group,
                AssetBundlePathOutside = key,
            };
        }
    }

    internal ResPublicLibraryCommit Commit { get; }

    /// <summary>The group of the game with which they are updated.</summary>
    internal string Group { get; }

    /// <summary>By their folders.</summary>
    internal Dictionary<string, AssetBundleInfo> Bundles { get; } = [];
}
