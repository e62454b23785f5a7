using System.Xml.Linq;
using K4os.Compression.LZ4;

namespace Willowmend.ContentBuilder;

/// <summary>Takes what a job makes and finds wrong, and answers what it may ask of others.</summary>
public sealed class JobOutput
{
    readonly IReadOnlyDictionary<string, Names> lists;
    readonly Cache cache;
    readonly string code;

    internal JobOutput(IReadOnlyDictionary<string, Names> lists, Cache cache, string code) =>
        (this.lists, this.cache, this.code) = (lists, cache, code);

    internal List<BuiltAsset> Assets { get; } = [];
    internal List<(string List, string Name)> AddedNames { get; } = [];
    internal List<ContentError> Errors { get; } = [];

    /// <summary>Hands over an asset. Its path has no extension: "UI/Common/Frame".</summary>
    public void Add(string path, object asset)
    {
        var bytes = AssetWriter.ToBytes(asset, out var references);
        Assets.Add(new(AssetPath.Parse(path).ToString(), AssetKinds.Of(asset.GetType()).Name, [.. references.Select(one => one.ToString())], bytes));
    }

    /// <summary>Makes a name known to jobs that use this list.</summary>
    public void AddName(string list, string name) => AddedNames.Add((list, name));

    /// <summary>The names of a list that the job said it uses.</summary>
    public Names Names(string list) =>
        lists.GetValueOrDefault(list) ?? throw new ArgumentException($"The job does not say that it uses the names \"{list}\".");

    /// <summary>Reports a fault and lets the job go on to find more; the build then fails.</summary>
    public void Error(SourceFile file, int line, string message)
    {
        lock (Errors)
            Errors.Add(new(file.Path, line, message));
    }

    /// <inheritdoc cref="Error(SourceFile, int, string)"/>
    public void Error(SourceFile file, XObject at, string message) => Error(file, at.Line(), message);

    /// <summary>True when a list has the name; else reports it with the nearest right one.</summary>
    public bool Check(string list, string name, SourceFile file, int line)
    {
        var names = Names(list);
        if (names.Has(name))
            return true;
        Error(file, line, $"There is no {list} \"{name}\".{Engine.Names.Hint(name, names.All)}");
        return false;
    }

    /// <summary>Keeps the result of slow work between builds, for jobs that repeat most of it after a small change.</summary>
    /// <param name="key">All that the result depends on, besides the step's code.</param>
    /// <param name="make">Does the work when no result is kept.</param>
    public byte[] Keep(string key, Func<byte[]> make)
    {
        var name = "packed-" + Digest.Of(code + key);
        if (cache.Read(name) is { } kept)
            return LZ4Pickler.Unpickle(kept);
        var made = make();
        // What a fault was found in is made again, so that the next build finds it too.
        lock (Errors)
            if (Errors.Count > 0)
                return made;
        cache.Write(name, LZ4Pickler.Pickle(made));
        return made;
    }
}

/// <summary>An asset as a bundle will hold it.</summary>
sealed record BuiltAsset(string Path, string Kind, string[] References, byte[] Bytes);
