using System.Text;

namespace Willowmend.Engine;

/// <summary>
/// One folder of assets in one file. The file is read whole, so it may be replaced or deleted while the bundle is in use.
/// Equal assets give equal bytes.
/// </summary>
public sealed class Bundle
{
    /// <summary>What bundle files are called, after the folder's path in lower case.</summary>
    public const string Extension = ".ab";

    static readonly byte[] mark = "WMB1"u8.ToArray();

    readonly byte[] data;
    readonly Dictionary<string, BundleEntry> entries = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Opens a bundle's bytes. Throws <see cref="InvalidDataException"/> for anything that is not a whole bundle.</summary>
    public Bundle(byte[] data)
    {
        this.data = data;
        try { ReadEntries(); }
        catch (Exception error) when (error is IOException or FormatException)
        {
            throw new InvalidDataException("The bundle's table of contents is damaged.", error);
        }
    }

    public IReadOnlyCollection<BundleEntry> Entries => entries.Values;

    public static Bundle Open(string file)
    {
        try { return new(File.ReadAllBytes(file)); }
        catch (InvalidDataException error) { throw new InvalidDataException($"{file}: {error.Message}", error); }
    }

    /// <summary>The file that holds the assets of a folder, relative to the asset root.</summary>
    public static string FileOf(string folder) => folder.ToLowerInvariant() + Extension;

    /// <summary>The bytes of an asset, or null when the bundle has none of that kind and name.</summary>
    public ReadOnlyMemory<byte>? Find(string kind, string name) =>
        entries.TryGetValue(Key(kind, name), out var entry) ? data.AsMemory(entry.Offset, entry.Length) : (ReadOnlyMemory<byte>?)null;

    /// <summary>Writes assets into one bundle. Two of the same kind and name are refused.</summary>
    public static byte[] Pack(IEnumerable<(string Kind, string Name, byte[] Bytes)> assets)
    {
        var sorted = assets.OrderBy(asset => Key(asset.Kind, asset.Name).ToLowerInvariant(), StringComparer.Ordinal).ToList();
        for (var i = 1; i < sorted.Count; i++)
            if (Key(sorted[i].Kind, sorted[i].Name).Equals(Key(sorted[i - 1].Kind, sorted[i - 1].Name), StringComparison.OrdinalIgnoreCase))
                throw new ArgumentException($"Two assets of the kind {sorted[i].Kind} are called \"{sorted[i].Name}\".");

        using var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write(mark);
        writer.Write(sorted.Count);
        foreach (var (kind, name, bytes) in sorted)
        {
            writer.Write(kind);
            writer.Write(name);
            writer.Write(bytes.Length);
        }
        foreach (var asset in sorted)
            writer.Write(asset.Bytes);
        writer.Flush();
        return memory.ToArray();
    }

    static string Key(string kind, string name) => $"{name}/{kind}";

    void ReadEntries()
    {
        using var reader = new BinaryReader(new MemoryStream(data, writable: false), Encoding.UTF8);
        if (!reader.ReadBytes(mark.Length).AsSpan().SequenceEqual(mark))
            throw new InvalidDataException("This is no bundle.");
        var table = new List<(string Kind, string Name, int Length)>();
        for (var left = reader.ReadInt32(); left > 0; left--)
            table.Add((reader.ReadString(), reader.ReadString(), reader.ReadInt32()));

        long offset = reader.BaseStream.Position;
        foreach (var (kind, name, length) in table)
        {
            if (length < 0 || offset + length > data.Length)
                throw new InvalidDataException($"The bundle is cut short at \"{name}\".");
            if (!entries.TryAdd(Key(kind, name), new(kind, name, (int)offset, length)))
                throw new InvalidDataException($"The bundle holds \"{name}\" twice.");
            offset += length;
        }
    }
}

/// <summary>Where an asset lies in its bundle.</summary>
public readonly record struct BundleEntry(string Kind, string Name, int Offset, int Length);
