using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Willowmend.ContentBuilder;

/// <summary>A bundle that was written, as the version file describes it.</summary>
sealed record BuiltBundle(string Folder, string Key, string Hash, string Md5, uint Crc, string[] Needs);

/// <summary>Writes the two texts by which the game knows its bundles.</summary>
static class VersionFile
{
    static readonly JsonSerializerOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Lists every bundle with its digests. The same bundles give the same text.</summary>
    internal static string Write(BundlePlan plan, ILookup<BundleGroup, BuiltBundle> bundles)
    {
        var everything = string.Join('\n', bundles.SelectMany(group => group).Select(bundle => $"{bundle.Key} {bundle.Md5}"));
        return JsonSerializer.Serialize(new
        {
            plan.Version,
            ResGroups = plan.Groups.ToDictionary(group => group.Name, group => new
            {
                AssetBundles = bundles[group].ToDictionary(bundle => bundle.Key, Describe),
                plan.Version,
                UpdateWholeGroup = group.UpdateWhole,
            }),
            UniqueID = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(everything))),
            plan.EngineVersion,
            ResPublicLibraryCommits = Array.Empty<object>(),
        }, compact);
    }

    /// <summary>The game's own settings for its assets: versions, groups and which bundles ship with the program.</summary>
    internal static string WriteSettings(BundlePlan plan, ILookup<BundleGroup, string> folders) => JsonSerializer.Serialize(new
    {
        RootVersion = plan.Version,
        plan.VersionCode,
        UseAssetBundle = true,
        Groups = plan.Groups.Select((group, index) => new
        {
            GroupName = group.Name,
            plan.Version,
            GroupIndex = index,
            Paths = folders[group].Select(folder => new
            {
                Path = folder,
                InInitialPacket = true,
                FromOutside = false,
                NameOutside = "",
                GroupOutside = "",
                PathOutside = "",
            }),
            UpdateWholeAB = group.UpdateWhole,
        }),
        ActivityResPaths = Array.Empty<string>(),
        EnhancedEncryptionSecret = "",
    }, compact);

    static object Describe(BuiltBundle bundle) => new
    {
        AssetBundleName = bundle.Key,
        DependenciesBundleNames = bundle.Needs,
        HashString = bundle.Hash,
        bundle.Md5,
        bundle.Crc,
        State = 0,
        FromOutside = false,
        AssetBundleNameOutside = "",
        AssetBundleGroupOutside = "",
        AssetBundlePathOutside = "",
    };
}
