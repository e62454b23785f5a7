using System.Numerics;
using K4os.Compression.LZ4;

namespace Willowmend.Engine;

/// <summary>
/// Keeps pixels without loss, in strips that are packed and unpacked side by side. A row holds the difference to the one
/// above, which packs well and is quick to undo.
/// </summary>
sealed class TextureKind() : AssetKind<Texture>("texture")
{
    const int StripRows = 128;

    protected override void Write(AssetWriter to, Texture asset)
    {
        var pixels = asset.Pixels ?? throw new ArgumentException($"The texture \"{asset.Name}\" has no pixels to store.");
        var stride = asset.Width * 4;
        var strips = new byte[(asset.Height + StripRows - 1) / StripRows][];
        Parallel.For(0, strips.Length, strip =>
            strips[strip] = Pack(pixels.AsSpan(strip * StripRows * stride, Math.Min(StripRows, asset.Height - strip * StripRows) * stride), stride));

        to.Write(asset.Width);
        to.Write(asset.Height);
        to.Write(asset.IsSmooth);
        to.Write(asset.IsData);
        foreach (var strip in strips)
        {
            to.Write(strip.Length);
            to.Write(strip);
        }
    }

    protected override Texture ReadAsset(AssetReader from)
    {
        var (width, height) = (from.ReadInt32(), from.ReadInt32());
        var (isSmooth, isData) = (from.ReadBoolean(), from.ReadBoolean());
        if (width <= 0 || height <= 0 || (long)width * height > 1 << 28)
            throw new InvalidDataException($"The texture \"{from.Path}\" has an impossible size of {width} x {height}.");
        var stride = width * 4;
        var pixels = GC.AllocateUninitializedArray<byte>(stride * height);
        var strips = new byte[(height + StripRows - 1) / StripRows][];
        for (var strip = 0; strip < strips.Length; strip++)
            strips[strip] = from.ReadBytes(from.ReadCount());
        try
        {
            Parallel.For(0, strips.Length, strip =>
                Unpack(strips[strip], pixels.AsSpan(strip * StripRows * stride, Math.Min(StripRows, height - strip * StripRows) * stride), stride));
        }
        catch (AggregateException error) { throw new InvalidDataException($"The texture \"{from.Path}\" is damaged.", error.InnerException); }
        return new(from.Path.ToString(), width, height, pixels) { IsSmooth = isSmooth, IsData = isData, KeepsPixels = false };
    }

    static byte[] Pack(ReadOnlySpan<byte> rows, int stride)
    {
        var differences = rows.ToArray();
        for (var i = stride; i < differences.Length; i++)
            differences[i] = (byte)(rows[i] - rows[i - stride]);
        var packed = new byte[LZ4Codec.MaximumOutputSize(differences.Length)];
        return packed[..LZ4Codec.Encode(differences, packed, LZ4Level.L03_HC)];
    }

    static void Unpack(byte[] packed, Span<byte> rows, int stride)
    {
        if (LZ4Codec.Decode(packed, rows) != rows.Length)
            throw new InvalidDataException("The pixels are cut short.");
        for (var start = stride; start < rows.Length; start += stride)
        {
            var above = rows.Slice(start - stride, stride);
            var row = rows.Slice(start, stride);
            var i = 0;
            for (; i <= stride - Vector<byte>.Count; i += Vector<byte>.Count)
                (new Vector<byte>(row[i..]) + new Vector<byte>(above[i..])).CopyTo(row[i..]);
            for (; i < stride; i++)
                row[i] += above[i];
        }
    }
}
