/*
 * Stores a texture as its size, two flags and then each strip as a length with its LZ4 bytes. The
 * number of strips is not stored: both sides derive it from the height through PackedPixels.
 * Reading only slices the strips and hands them on still packed.
 */
using K4os.Compression.LZ4;

namespace Willowmend.Engine;

/// <summary>Keeps pixels without loss, in strips that are packed side by side and unpacked when somebody needs them: see <see cref="PackedPixels"/>.</summary>
sealed class TextureKind() : AssetKind<Texture>("texture")
{
    protected override void Write(AssetWriter to, Texture asset)
    {
        var pixels = asset.Pixels ?? throw new ArgumentException($"The texture \"{asset.Name}\" has no pixels to store.");
        var stride = asset.Width * 4;
        var strips = new byte[PackedPixels.Count(asset.Height)][];
        // Strips may finish in any order, so each fills its own slot and the writer is touched
        // only afterwards.
        Parallel.For(0, strips.Length, strip =>
        {
            var (row, rows) = PackedPixels.RowsOf(strip, asset.Height);
            strips[strip] = Pack(pixels.AsSpan(row * stride, rows * stride), stride);
        });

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
        // The product is taken as long, since 65536 x 65536 would wrap to 0 as int; 16384 x 16384
        // just passes.
        if (width <= 0 || height <= 0 || (long)width * height > 1 << 28)
            throw new InvalidDataException($"The texture \"{from.Path}\" has an impossible size of {width} x {height}.");
        var strips = new ReadOnlyMemory<byte>[PackedPixels.Count(height)];
        for (var strip = 0; strip < strips.Length; strip++)
        {
            var length = from.ReadCount();
            strips[strip] = from.Rest[..length];
            from.BaseStream.Position += length;
        }
        return new(from.Path.ToString(), new PackedPixels(width, height, strips)) { IsSmooth = isSmooth, IsData = isData };
    }

    static byte[] Pack(ReadOnlySpan<byte> rows, int stride)
    {
        var differences = rows.ToArray();
        // Each byte becomes its difference from the one a row above, modulo 256: 3 below 250 gives
        // 9. The first row stays as it is, so a strip needs no other to be unpacked.
        for (var i = stride; i < differences.Length; i++)
            differences[i] = (byte)(rows[i] - rows[i - stride]);
        var packed = new byte[LZ4Codec.MaximumOutputSize(differences.Length)];
        return packed[..LZ4Codec.Encode(differences, packed, LZ4Level.L03_HC)];
    }
}
