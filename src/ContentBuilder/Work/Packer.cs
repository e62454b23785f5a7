/*
 * Turns a build's assets into bundle files below the output folder and leaves alone those whose
 * contents are the same as before. Pack checks the assets, writes those whose folder has a group
 * to assetpack, then the rest with the settings and the version file to builtin. That order
 * matters, as the version file is made from the finished assetpack bundles. A state file notes
 * what was built: it is read when the packer is created, deleted before the first write and
 * written last, so a build that fails in between makes the next one write each bundle anew.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Willowmend.ContentBuilder;

/// <summary>An asset on its way into a bundle.</summary>
sealed record PackedAsset(string Path, string Kind, string[] References, string Hash, Func<byte[]> Bytes)
{
    /// <summary>
    /// The text is turned into bytes at once, because the hash that decides whether its bundle
    /// changed is taken from them.
    /// </summary>
    internal static PackedAsset Text(string path, string text)
    {
        var bytes = AssetWriter.ToBytes(new TextFile(text), out _);
        return new(path, AssetKinds.Of(typeof(TextFile)).Name, [], Digest.Of(bytes), () => bytes);
    }
}

/// <summary>Puts assets into one bundle a folder and writes those that changed.</summary>
sealed class Packer(BundlePlan plan, string output)
{
    /// <summary>How deep the game follows bundles that need other bundles.</summary>
    const int DeepestNeed = 6;

    /// <summary>
    /// By part and key, such as "assetpack/" and the bundle's file name, as the same key may occur
    /// in both parts.
    /// </summary>
    readonly Dictionary<string, BuiltBundle> before = ReadState(output);
    readonly List<BuiltBundle> built = [];
    /// <summary>
    /// Counted up by WriteOne on several threads, hence the Interlocked call there.
    /// </summary>
    int written;

    internal int Written => written;

    /// <summary>Writes all bundles, the version file and the asset settings, and deletes bundles that nothing fills any more.</summary>
    internal void Pack(List<PackedAsset> assets)
    {
        Check(assets);
        // Until all is well nobody may trust what the state says of the files.
        File.Delete(StateFile(output));
        var updated = assets.Where(asset => plan.GroupOf(Folder(asset.Path)) != null).ToList();
        var folders = updated.Select(asset => plan.BundleOf(Folder(asset.Path))).Distinct(StringComparer.OrdinalIgnoreCase)
            .Order(StringComparer.Ordinal).ToLookup(folder => plan.GroupOf(folder)!);
        var bundles = Write("assetpack", updated);
        CheckNeeds(bundles);

        Write("builtin",
        [
            .. assets.Except(updated),
            PackedAsset.Text("Settings/AssetConfigController", VersionFile.WriteSettings(plan, folders, Generation.Of(plan, updated))),
            PackedAsset.Text("versionfile/Version", VersionFile.Write(plan, bundles.ToLookup(bundle => plan.GroupOf(bundle.Folder)!))),
        ]);
        DeleteOld();
        WriteState();
    }

    static string Folder(string path) => AssetPath.Parse(path).Folder;

    /// <summary>Every reference must lead to an asset, and no two assets may share path and kind.</summary>
    static void Check(List<PackedAsset> assets)
    {
        var paths = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        var taken = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var asset in assets)
        {
            paths.Add(asset.Path);
            if (!taken.Add($"{asset.Path}:{asset.Kind}"))
                throw new ContentException(new(asset.Path, 0, $"Two steps make the {asset.Kind} \"{asset.Path}\"."));
        }
        // A second pass, since an asset may refer to one that comes later in the list.
        foreach (var asset in assets)
            foreach (var reference in asset.References)
                if (!paths.Contains(reference))
                    throw new ContentException(new(asset.Path, 0, $"It needs \"{reference}\", which no step makes.{Names.Hint(reference, paths)}"));
    }

    List<BuiltBundle> Write(string part, List<PackedAsset> assets)
    {
        // Bundles are packed in parallel, but AsOrdered keeps them sorted by folder, so the state
        // file does not depend on which thread ends first.
        var bundles = assets.GroupBy(asset => plan.BundleOf(Folder(asset.Path)), StringComparer.OrdinalIgnoreCase)
            .OrderBy(bundle => bundle.Key, StringComparer.Ordinal)
            .AsParallel().AsOrdered().Select(bundle => WriteOne(part, bundle.Key, [.. bundle])).ToList();
        // Only the copies in the built list get the part before their key. The returned ones keep
        // the bare key, which CheckNeeds compares with Needs.
        built.AddRange(bundles.Select(bundle => bundle with { Key = $"{part}/{bundle.Key}" }));
        return bundles;
    }

    BuiltBundle WriteOne(string part, string folder, PackedAsset[] assets)
    {
        var key = Bundle.FileOf(folder);
        // Sorted, so that the order in which steps hand over their assets does not change the
        // hash.
        var contents = assets.Select(asset => $"{asset.Path} {asset.Kind} {asset.Hash}").Order(StringComparer.Ordinal);
        var hash = Digest.Of(string.Join('\n', contents))[..32];
        // Assets without a group lie in builtin and are not counted as needs, nor is the bundle
        // itself.
        var needs = assets.SelectMany(asset => asset.References).Select(Folder).Where(needed => plan.GroupOf(needed) != null)
            .Select(needed => Bundle.FileOf(plan.BundleOf(needed))).Where(needed => needed != key)
            .Distinct().Order(StringComparer.Ordinal).ToArray();
        var file = Path.Combine(output, part, key);
        // The hash covers contents before packing, so an unchanged bundle is recognised without
        // reading its assets' bytes. MD5 and CRC come from the state; folder, bare key and needs
        // are filled in here because ReadState cannot supply them.
        if (before.TryGetValue($"{part}/{key}", out var old) && old.Hash == hash && File.Exists(file))
            return old with { Folder = folder, Key = key, Needs = needs };

        byte[] bytes;
        try { bytes = Bundle.Pack(assets.Select(asset => (asset.Kind, AssetPath.Parse(asset.Path).Name, asset.Bytes()))); }
        catch (ArgumentException error) { throw new ContentException(new(folder, 0, error.Message)); }
        WholeFile.Write(file, bytes);
        Interlocked.Increment(ref written);
        return new(folder, key, hash, Convert.ToHexStringLower(MD5.HashData(bytes)), Checksum(bytes), needs);
    }

    /// <summary>
    /// CRC-32C, eight bytes at a time for speed. The cast drops an incomplete last word, so the
    /// loop after it takes what is left byte by byte: 20 bytes are two words and four single bytes.
    /// </summary>
    static uint Checksum(byte[] bytes)
    {
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        var sum = uint.MaxValue;
        foreach (var word in words)
            sum = BitOperations.Crc32C(sum, word);
        foreach (var rest in bytes.AsSpan(words.Length * sizeof(ulong)))
            sum = BitOperations.Crc32C(sum, rest);
        return ~sum;
    }

    /// <summary>
    /// Walks each road of needs from each bundle. A road may hold seven bundles, the first and six
    /// below it; the eighth throws. This also ends circles: A and B that need each other give A
    /// &gt; B &gt; A and so on until the road is too long.
    /// </summary>
    static void CheckNeeds(List<BuiltBundle> bundles)
    {
        var byKey = bundles.ToDictionary(bundle => bundle.Key);
        foreach (var bundle in bundles)
            Follow(bundle, []);

        void Follow(BuiltBundle bundle, List<string> road)
        {
            road.Add(bundle.Key);
            if (road.Count > DeepestNeed + 1)
                throw new ContentException(new("content/bundles.xml", 1,
                    $"Bundles need each other in a circle or too deep: {string.Join(" > ", road)}. Move what they share into one folder."));
            foreach (var needed in bundle.Needs)
                Follow(byKey[needed], road);
            // Takes the bundle off again, so that the next need of its parent starts from the same
            // road.
            road.RemoveAt(road.Count - 1);
        }
    }

    /// <summary>
    /// Must run after both calls of Write, or bundles of the part not yet written would count as
    /// gone.
    /// </summary>
    void DeleteOld()
    {
        foreach (var gone in before.Keys.Except(built.Select(bundle => bundle.Key)))
            File.Delete(Path.Combine(output, gone));
    }

    static string StateFile(string output) => Path.Combine(output, "bundles");

    /// <summary>
    /// The four fields must stay in the order WriteState gives them: key with part, hash, MD5, CRC.
    /// Without a state file the result is empty, and WriteOne then packs everything.
    /// </summary>
    static Dictionary<string, BuiltBundle> ReadState(string output) =>
        !File.Exists(StateFile(output)) ? [] : File.ReadLines(StateFile(output)).Select(line => line.Split('\t'))
            .ToDictionary(part => part[0], part => new BuiltBundle("", part[0], part[1], part[2], uint.Parse(part[3]), []));

    void WriteState() => WholeFile.Write(StateFile(output), Encoding.UTF8.GetBytes(string.Join('\n',
        built.Select(bundle => $"{bundle.Key}\t{bundle.Hash}\t{bundle.Md5}\t{bundle.Crc}"))));
}
