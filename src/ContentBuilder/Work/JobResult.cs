/*
 * Stores what a job made in one cache file and reads it back. Keep writes a head, which has the
 * names, the assets and the place of each asset's bytes, then the bytes themselves in the same
 * order, and opens the file again just as Find does. The constructor reads only the head;
 * ResultAsset.Bytes goes back to the file through Read each time it is asked. Head and the
 * constructor must agree field by field, since nothing in the file marks where a field begins.
 */
using System.Text;

namespace Willowmend.ContentBuilder;

/// <summary>What a job made, as the cache keeps it. The assets' bytes are read only when a bundle needs them.</summary>
sealed class JobResult
{
    readonly string file;

    JobResult(string file)
    {
        this.file = file;
        using var reader = new BinaryReader(File.OpenRead(file), Encoding.UTF8);
        // Many is lazy and reads its count only when enumerated. The spread runs it to its end at
        // once, so the reader then stands at the next count.
        Names = [.. Many(reader, () => (reader.ReadString(), reader.ReadString()))];
        Assets = [.. Many(reader, () => new ResultAsset(this, reader.ReadString(), reader.ReadString(),
            [.. Many(reader, reader.ReadString)], reader.ReadString(), reader.ReadInt64(), reader.ReadInt32()))];
    }

    internal IReadOnlyList<(string List, string Name)> Names { get; }
    internal IReadOnlyList<ResultAsset> Assets { get; }

    internal static JobResult? Find(Cache cache, string name) => cache.Has(name) ? new(cache.PathOf(name)) : null;

    internal static JobResult Keep(Cache cache, string name, JobOutput output)
    {
        // The bytes lie behind the list of assets, whose own length is the same whatever the offsets in it.
        var headLength = Head(output, 0).Length;
        using var memory = new MemoryStream();
        memory.Write(Head(output, headLength));
        foreach (var asset in output.Assets)
            memory.Write(asset.Bytes);
        cache.Write(name, memory.ToArray());
        return new(cache.PathOf(name));
    }

    internal byte[] Read(long offset, int length)
    {
        using var stream = File.OpenRead(file);
        stream.Position = offset;
        var bytes = new byte[length];
        // Throws if the file ends early, instead of handing out a partly filled array.
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>
    /// The offset is where the first asset's bytes begin; each asset moves it on by its length.
    /// With a head of 200 bytes and assets of 30 and 50, the offsets are 200 and 230.
    /// </summary>
    static byte[] Head(JobOutput output, long offset)
    {
        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write(output.AddedNames.Count);
        foreach (var (list, name) in output.AddedNames)
        {
            writer.Write(list);
            writer.Write(name);
        }
        writer.Write(output.Assets.Count);
        foreach (var asset in output.Assets)
        {
            writer.Write(asset.Path);
            writer.Write(asset.Kind);
            writer.Write(asset.References.Length);
            foreach (var reference in asset.References)
                writer.Write(reference);
            writer.Write(Digest.Of(asset.Bytes));
            writer.Write(offset);
            writer.Write(asset.Bytes.Length);
            offset += asset.Bytes.Length;
        }
        writer.Flush();
        return memory.ToArray();
    }

    static IEnumerable<T> Many<T>(BinaryReader reader, Func<T> one)
    {
        for (var left = reader.ReadInt32(); left > 0; left--)
            yield return one();
    }
}

/// <summary>One asset of a job's result.</summary>
sealed record ResultAsset(JobResult Result, string Path, string Kind, string[] References, string Hash, long Offset, int Length)
{
    internal byte[] Bytes => Result.Read(Offset, Length);
}
