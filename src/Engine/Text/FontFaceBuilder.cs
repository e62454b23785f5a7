namespace Willowmend.Engine;

/// <summary>A sign's distance field before it is packed: one byte a pixel, rows from the top, the box in pixels above the baseline.</summary>
public sealed record GlyphField(int Left, int Top, int Width, int Height, byte[] Distances)
{
    public static GlyphField Empty { get; } = new(0, 0, 0, 0, []);

    /// <summary>What a field holds this many ems inside the letter, or outside where it is negative.</summary>
    public static byte Encode(float ems) =>
        (byte)Math.Clamp(MathF.Round(255 * (ems + FontFace.Outside) / (FontFace.Inside + FontFace.Outside)), 0, 255);
}

/// <summary>Puts a <see cref="FontFace"/> together. Signs may be added by several threads.</summary>
public sealed class FontFaceBuilder
{
    /// <summary>Changes whenever the same font file gives another face than before.</summary>
    public const string Version = "1";

    readonly int pixelsPerEm;
    readonly float ascent;
    readonly float descent;
    readonly SortedDictionary<int, (float Advance, GlyphField Field, byte[] Packed)> signs = [];
    readonly SortedDictionary<int, List<FaceKern>> kerns = [];

    public FontFaceBuilder(int pixelsPerEm, float ascent, float descent)
    {
        if (pixelsPerEm <= 0 || pixelsPerEm % FontFace.PixelStep != 0 || pixelsPerEm > FontFace.MostPixels)
            throw new ArgumentException($"{pixelsPerEm} pixels an em are no multiple of {FontFace.PixelStep} up to {FontFace.MostPixels}.");
        (this.pixelsPerEm, this.ascent, this.descent) = (pixelsPerEm, ascent, descent);
    }

    public void Add(int sign, float advance, GlyphField field)
    {
        var packed = field.Distances.Length == 0 ? [] : FieldCode.Pack(field.Distances, field.Width);
        lock (signs)
            signs[sign] = (advance, field, packed);
    }

    /// <summary>Moves the second sign by this many ems wherever it follows the first.</summary>
    public void Kern(int sign, int next, float shift)
    {
        if (!kerns.TryGetValue(sign, out var list))
            kerns[sign] = list = [];
        list.Add(new() { Next = next, Shift = shift });
    }

    public FontFace Build()
    {
        using var fields = new MemoryStream();
        var table = new List<FaceSign>();
        var allKerns = new List<FaceKern>();
        foreach (var (sign, (advance, field, packed)) in signs)
        {
            var own = kerns.GetValueOrDefault(sign) ?? [];
            table.Add(new()
            {
                Sign = sign, Advance = advance,
                Left = (short)field.Left, Top = (short)field.Top, Width = (short)field.Width, Height = (short)field.Height,
                Start = (int)fields.Length, Length = packed.Length,
                FirstKern = allKerns.Count, Kerns = own.Count,
            });
            allKerns.AddRange(own);
            fields.Write(packed);
        }
        return new(pixelsPerEm, ascent, descent, [.. table], [.. allKerns], fields.ToArray());
    }
}
