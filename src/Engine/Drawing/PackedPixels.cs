using System.Numerics;
using K4os.Compression.LZ4;

namespace Willowmend.Engine;

/// <summary>
/// A picture as bundles hold it, in strips that any threads may unpack side by side. A row holds the difference to the one
/// above, which packs well and is quick to undo.
/// </summary>
public sealed class PackedPixels(int width, int height, ReadOnlyMemory<byte>[] strips)
{
    const int StripRows = 128;

    public int Width => width;
    public int Height => height;
    public int Strips => strips.Length;

    /// <summary>The first row of a strip and how many it has.</summary>
    public static (int First, int Count) RowsOf(int strip, int height) => (strip * StripRows, Math.Min(StripRows, height - strip * StripRows));

    internal static int Count(int height) => (height + StripRows - 1) / StripRows;

    /// <summary>Unpacks one strip into room for exactly its rows.</summary>
    public void Unpack(int strip, Span<byte> rows)
    {
        if (LZ4Codec.Decode(strips[strip].Span, rows) != rows.Length)
            throw new InvalidDataException("The pixels are cut short.");
        var stride = width * 4;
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

    internal byte[] Unpack()
    {
        var pixels = new byte[width * height * 4];
        for (var strip = 0; strip < strips.Length; strip++)
        {
            var (row, rows) = RowsOf(strip, height);
            Unpack(strip, pixels.AsSpan(row * width * 4, rows * width * 4));
        }
        return pixels;
    }
}
