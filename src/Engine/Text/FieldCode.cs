using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace Willowmend.Engine;

/// <summary>Packs distance fields: a field is so smooth that each pixel nearly follows from its neighbours.</summary>
static class FieldCode
{
    const int Quality = 9;
    const int Window = 16;

    internal static byte[] Pack(ReadOnlySpan<byte> field, int width)
    {
        var surprises = field.ToArray();
        for (var start = field.Length - width; start >= 0; start -= width)
            for (var i = start + width - 1; i >= start; i--)
                surprises[i] -= Expect(field, i, start, width);
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(field.Length)];
        return BrotliEncoder.TryCompress(surprises, packed, out var length, Quality, Window)
            ? packed[..length]
            : throw new InvalidOperationException("A distance field could not be packed.");
    }

    /// <summary>Fills the whole field, whose size the caller knows. Compiled in full at once: a new text waits for it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static void Unpack(ReadOnlySpan<byte> packed, Span<byte> field, int width)
    {
        if (!BrotliDecoder.TryDecompress(packed, field, out var length) || length != field.Length)
            throw new InvalidDataException("A distance field is damaged.");
        for (var start = 0; start < field.Length; start += width)
            for (var i = start; i < start + width; i++)
                field[i] += Expect(field, i, start, width);
    }

    /// <summary>The value that goes on as the neighbours to the left and above do.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static byte Expect(ReadOnlySpan<byte> field, int at, int rowStart, int width)
    {
        var left = at > rowStart ? field[at - 1] : 0;
        var above = rowStart > 0 ? field[at - width] : 0;
        var corner = at > rowStart && rowStart > 0 ? field[at - width - 1] : 0;
        return (byte)Math.Clamp(left + above - corner, 0, 255);
    }
}
