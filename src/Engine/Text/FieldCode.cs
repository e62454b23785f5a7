using System.IO.Compression;

namespace Willowmend.Engine;

/// <summary>Packs distance fields: a field is so smooth that each pixel nearly follows from its neighbours.</summary>
static class FieldCode
{
    const int Quality = 9;
    const int Window = 16;

    internal static byte[] Pack(ReadOnlySpan<byte> field, int width)
    {
        var surprises = new byte[field.Length];
        for (var i = 0; i < field.Length; i++)
            surprises[i] = (byte)(field[i] - Expect(field, i, width));
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(field.Length)];
        return BrotliEncoder.TryCompress(surprises, packed, out var length, Quality, Window)
            ? packed[..length]
            : throw new InvalidOperationException("A distance field could not be packed.");
    }

    /// <summary>Fills the whole field, whose size the caller knows.</summary>
    internal static void Unpack(ReadOnlySpan<byte> packed, Span<byte> field, int width)
    {
        if (!BrotliDecoder.TryDecompress(packed, field, out var length) || length != field.Length)
            throw new InvalidDataException("A distance field is damaged.");
        for (var i = 0; i < field.Length; i++)
            field[i] += Expect(field, i, width);
    }

    static byte Expect(ReadOnlySpan<byte> field, int at, int width)
    {
        var left = at % width > 0 ? field[at - 1] : (byte)0;
        if (at < width)
            return left;
        var above = field[at - width];
        return at % width > 0 ? (byte)Math.Clamp(left + above - field[at - width - 1], 0, 255) : above;
    }
}
