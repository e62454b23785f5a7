using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using ZorvanSDK.Asset;

namespace Willowmend.ContentBuilder;

/// <summary>A bundle that was written, as the version file describes it.</summary>
sealed record BuiltBundle(string Folder, string Key, string Hash, string Md5, uint Crc, string[] Needs);

/// <summary>Writes the two texts by which the game knows its bundles.</summary>
static class VersionFile
{
    static readonly JsonSerializerOptions compact = new() { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Lists every bundle with its digests. The same bundles give the same text.</summary>
    internal static string Write(BundlePlan plan, ILookup<BundleGroup, BuiltBundle> bundles)
    {
        var everything = string.Join('\n', bundles.SelectMany(group => group).Select(bundle => $"{bundle.Key} {bundle.Md5}")
            .Concat(plan.Libraries.SelectMany(library => library.Bundles.Values).Select(bundle => $"{bundle.AssetBundleName} {bundle.Md5}")));
        return JsonSerializer.Serialize(new
        {
            plan.Version,
            ResGroups = plan.Groups.ToDictionary(group => group.Name, group => new
            {
                AssetBundles = bundles[group].Select(Describe).Concat(TakenBy(plan, group).Select(bundle => bundle.Value)).ToDictionary(bundle => bundle.AssetBundleName!),
                plan.Version,
                UpdateWholeGroup = group.UpdateWhole,
            }),
            UniqueID = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(everything))),
            plan.EngineVersion,
            ResPublicLibraryCommits = plan.Libraries.Select(library => new
            {
                library.Commit.CustomName,
                library.Commit.Res_Server_URL_Release,
                library.Commit.Res_Server_URL_Beta,
                library.Commit.Commit,
            }),
        }, compact);
    }

    /// <summary>The game's own settings for its assets: versions, groups and which bundles ship with the program.</summary>
    internal static string WriteSettings(BundlePlan plan, ILookup<BundleGroup, string> folders, int generation) => JsonSerializer.Serialize(new
    {
        RootVersion = plan.Version,
        VersionCode = $"{generation}",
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
            }).Concat(TakenBy(plan, group).Select(bundle => new
            {
                Path = bundle.Key,
                InInitialPacket = false,
                FromOutside = true,
                NameOutside = bundle.Value.AssetBundleNameOutside!,
                GroupOutside = bundle.Value.AssetBundleGroupOutside!,
                PathOutside = bundle.Value.AssetBundlePathOutside!,
            })),
            UpdateWholeAB = group.UpdateWhole,
        }),
        ActivityResPaths = Array.Empty<string>(),
        EnhancedEncryptionSecret = "",
    }, compact);

    static IEnumerable<KeyValuePair<string, AssetBundleInfo>> TakenBy(BundlePlan plan, BundleGroup group) =>
        plan.Libraries.Where(library => library.Group == group.Name).SelectMany(library => library.Bundles);

    static AssetBundleInfo Describe(BuiltBundle bundle) => new()
    {
        AssetBundleName = bundle.Key,
        DependenciesBundleNames = bundle.Needs,
        HashString = bundle.Hash,
        Md5 = bundle.Md5,
        Crc = bundle.Crc,
        AssetBundleNameOutside = "",
        AssetBundleGroupOutside = "",
        AssetBundlePathOutside = "",
    };
}
