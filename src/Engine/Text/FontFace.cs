using System.Runtime.InteropServices;

namespace Willowmend.Engine;

/// <summary>Where the distance field of a sign lies and how the sign is spaced. The box is in pixels of the field, y upwards from the baseline.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct FaceSign
{
    public int Sign;
    /// <summary>How far the next sign stands, in ems.</summary>
    public float Advance;
    public short Left;
    public short Top;
    public short Width;
    public short Height;
    public int Start;
    public int Length;
    public int FirstKern;
    public int Kerns;
}

/// <summary>How much nearer a sign stands before a certain other one, in ems.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct FaceKern
{
    public int Next;
    public float Shift;
}

/// <summary>
/// The signs of one font file as distance fields: each pixel says how far it is from the letter's edge, so one small
/// picture gives a sharp letter of any size, with outline and shadow. Fields stay packed until a sign is first seen.
/// </summary>
public sealed class FontFace
{
    /// <summary>How far around a letter its field reaches, in ems. Outline and shadow together cannot be wider.</summary>
    public const float Outside = 0.25f;

    /// <summary>How deep into a letter its field reaches, in ems.</summary>
    public const float Inside = 0.07f;

    /// <summary>The resolution of a field is a multiple of this, since corners carry it in a few bits.</summary>
    public const int PixelStep = 16;

    public const int MostPixels = 7 * PixelStep;

    internal readonly ReadOnlyMemory<byte> Fields;
    internal readonly FaceKern[] Kerns;

    readonly FaceSign[] signs;

    internal FontFace(int pixelsPerEm, float ascent, float descent, FaceSign[] signs, FaceKern[] kerns, ReadOnlyMemory<byte> fields) =>
        (PixelsPerEm, Ascent, Descent, this.signs, Kerns, Fields) = (pixelsPerEm, ascent, descent, signs, kerns, fields);

    public int PixelsPerEm { get; }

    /// <summary>The room that a line needs above its baseline, in ems.</summary>
    public float Ascent { get; }

    /// <summary>The room that a line needs below its baseline, in ems.</summary>
    public float Descent { get; }

    public ReadOnlySpan<FaceSign> Signs => signs;

    /// <summary>The place of a sign in <see cref="Signs"/>, or -1.</summary>
    public int Find(int sign)
    {
        var (low, high) = (0, signs.Length - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            if (signs[middle].Sign == sign)
                return middle;
            if (signs[middle].Sign < sign)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return -1;
    }

    /// <summary>How much the distance between two signs differs from the first one's advance, in ems.</summary>
    public float Kern(int index, int next)
    {
        ref readonly var sign = ref signs[index];
        foreach (ref readonly var kern in Kerns.AsSpan(sign.FirstKern, sign.Kerns))
            if (kern.Next == next)
                return kern.Shift;
        return 0;
    }

    /// <summary>Fills a field of the sign's width and height, row by row from the top.</summary>
    public void ReadField(int index, Span<byte> field)
    {
        ref readonly var sign = ref signs[index];
        FieldCode.Unpack(Fields.Span.Slice(sign.Start, sign.Length), field, sign.Width);
    }
}
