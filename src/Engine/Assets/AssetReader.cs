using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Willowmend.Engine;

/// <summary>Reads one asset from its bundle's bytes.</summary>
public sealed class AssetReader : BinaryReader
{
    readonly ReadOnlyMemory<byte> data;

    /// <param name="path">The asset's own path.</param>
    /// <param name="data">The asset's bytes, of which nothing is copied.</param>
    /// <param name="library">Loads the assets that this one refers to.</param>
    public AssetReader(AssetPath path, ReadOnlyMemory<byte> data, AssetLibrary library) : base(Open(data), Encoding.UTF8)
    {
        Path = path;
        this.data = data;
        Library = library;
    }

    public AssetPath Path { get; }

    internal AssetLibrary Library { get; }

    /// <summary>Loads the asset that <see cref="AssetWriter.WriteReference"/> named, or null when it is missing.</summary>
    public T? ReadReference<T>() where T : class => ((IAssetSource)Library).Load<T>(AssetPath.Parse(ReadString()));

    public Vector2 ReadVector2() => new(ReadSingle(), ReadSingle());
    public Vector4 ReadVector4() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    /// <summary>Reads how many things follow. Each takes a byte at least, so that a damaged count never fills the memory.</summary>
    public int ReadCount()
    {
        var count = ReadInt32();
        return count >= 0 && count <= BaseStream.Length - BaseStream.Position
            ? count
            : throw new InvalidDataException($"\"{Path}\" is damaged: {count} things cannot follow in its {BaseStream.Length} bytes.");
    }

    /// <summary>Reads a count and then that many things.</summary>
    public T[] ReadMany<T>(Func<T> readOne)
    {
        var many = new T[ReadCount()];
        for (var i = 0; i < many.Length; i++)
            many[i] = readOne();
        return many;
    }

    /// <summary>Like <see cref="ReadReference{T}"/>, but leaves the asset alone until it is first asked for.</summary>
    public AssetLink<T> ReadLink<T>() where T : class
    {
        var (source, path) = ((IAssetSource)Library, AssetPath.Parse(ReadString()));
        return new(path, () => source.Load<T>(path));
    }

    /// <summary>The bytes from here to the asset's end where they lie, for assets that unpack parts of them later.</summary>
    public ReadOnlyMemory<byte> Rest => data[(int)BaseStream.Position..];

    /// <summary>The bytes from here to the asset's end.</summary>
    public byte[] ReadRest() => ReadBytes((int)(BaseStream.Length - BaseStream.Position));

    static MemoryStream Open(ReadOnlyMemory<byte> data) =>
        MemoryMarshal.TryGetArray(data, out var part)
            ? new(part.Array!, part.Offset, part.Count, writable: false)
            : new(data.ToArray(), writable: false);
}
