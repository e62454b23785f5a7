using System.Text;

namespace Willowmend.Engine;

/// <summary>
/// One folder of assets in one file, which may be replaced or deleted while the bundle is in use. Small files are read whole;
/// of a large one only what somebody asks for. Equal assets give equal bytes.
/// </summary>
public sealed class Bundle
{
    /// <summary>What bundle files are called, after the folder's path in lower case.</summary>
    public const string Extension = ".ab";

    const int MostWhole = 1 << 18;

    static readonly byte[] mark = "WMB1"u8.ToArray();

    readonly string? file;
    readonly byte[]? data;
    readonly (long Length, DateTime Written) state;
    readonly Dictionary<string, BundleEntry> entries;

    /// <summary>Opens a bundle's bytes. Throws <see cref="InvalidDataException"/> for anything that is not a whole bundle.</summary>
    public Bundle(byte[] data) => (this.data, entries) = (data, ReadEntries(new MemoryStream(data, writable: false)));

    Bundle(string file, FileStream from) => (this.file, state, entries) = (file, StateOf(from), ReadEntries(new BufferedStream(from)));

    public IReadOnlyCollection<BundleEntry> Entries => entries.Values;

    public static Bundle Open(string file)
    {
        using var from = OpenFile(file);
        try { return from.Length > MostWhole ? new(file, from) : new(Read(from, (int)from.Length)); }
        catch (InvalidDataException error) { throw new InvalidDataException($"{file}: {error.Message}", error); }
    }

    /// <summary>The file that holds the assets of a folder, relative to the asset root.</summary>
    public static string FileOf(string folder) => folder.ToLowerInvariant() + Extension;

    public bool Has(string kind, string name) => entries.ContainsKey(Key(kind, name));

    /// <summary>The bytes of an asset, or null when the bundle has none of that kind and name.</summary>
    public ReadOnlyMemory<byte>? Find(string kind, string name)
    {
        if (!entries.TryGetValue(Key(kind, name), out var entry))
            return null;
        if (file == null)
            return data.AsMemory(entry.Offset, entry.Length);
        using var from = OpenFile(file);
        if (state != StateOf(from))
            return Open(file).Find(kind, name);
        from.Position = entry.Offset;
        return Read(from, entry.Length);
    }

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

    static FileStream OpenFile(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);

    /// <summary>What tells whether somebody has replaced the file.</summary>
    static (long, DateTime) StateOf(FileStream file) => (file.Length, File.GetLastWriteTimeUtc(file.SafeFileHandle));

    static byte[] Read(FileStream from, int length)
    {
        var bytes = GC.AllocateUninitializedArray<byte>(length);
        try { from.ReadExactly(bytes); }
        catch (EndOfStreamException error) { throw new InvalidDataException("The file is cut short.", error); }
        return bytes;
    }

    static Dictionary<string, BundleEntry> ReadEntries(Stream from)
    {
        try
        {
            using var reader = new BinaryReader(from, Encoding.UTF8, leaveOpen: true);
            if (!reader.ReadBytes(mark.Length).AsSpan().SequenceEqual(mark))
                throw new InvalidDataException("This is no bundle.");
            var table = new List<(string Kind, string Name, int Length)>();
            for (var left = reader.ReadInt32(); left > 0; left--)
                table.Add((reader.ReadString(), reader.ReadString(), reader.ReadInt32()));

            var entries = new Dictionary<string, BundleEntry>(table.Count, StringComparer.OrdinalIgnoreCase);
            var offset = from.Position;
            foreach (var (kind, name, length) in table)
            {
                if (length < 0 || offset + length > from.Length)
                    throw new InvalidDataException($"The bundle is cut short at \"{name}\".");
                if (!entries.TryAdd(Key(kind, name), new(kind, name, (int)offset, length)))
                    throw new InvalidDataException($"The bundle holds \"{name}\" twice.");
                offset += length;
            }
            return entries;
        }
        catch (Exception error) when (error is IOException or FormatException)
        {
            throw new InvalidDataException("The bundle's table of contents is damaged.", error);
        }
    }
}

/// <summary>Where an asset lies in its bundle.</summary>
public readonly record struct BundleEntry(string Kind, string Name, int Offset, int Length);
