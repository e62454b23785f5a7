using System.Numerics;
using System.Text;

namespace Willowmend.Engine;

/// <summary>Writes one asset and remembers which others it needs.</summary>
public sealed class AssetWriter(Stream to) : BinaryWriter(to, Encoding.UTF8, leaveOpen: true)
{
    readonly HashSet<AssetPath> references = [];

    /// <summary>The assets that the written one refers to.</summary>
    public IReadOnlyCollection<AssetPath> References => references;

    public void Write(Vector2 value)
    {
        Write(value.X);
        Write(value.Y);
    }

    public void Write(Vector4 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
        Write(value.W);
    }

    /// <summary>Writes where another asset lies; <see cref="AssetReader.ReadReference{T}"/> loads it.</summary>
    public void WriteReference(AssetPath path)
    {
        references.Add(path);
        Write(path.ToString());
    }

    /// <summary>The bytes of an asset as bundles hold them.</summary>
    public static byte[] ToBytes(object asset, out IReadOnlyCollection<AssetPath> references)
    {
        using var memory = new MemoryStream();
        using var writer = new AssetWriter(memory);
        AssetKinds.Of(asset.GetType()).Write(writer, asset);
        writer.Flush();
        references = writer.References;
        return memory.ToArray();
    }
}
