using System.Runtime.InteropServices;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Willowmend.ContentBuilder.Fonts.Faces;

using Feature = HarfBuzzSharp.Feature;

/// <summary>A glyph of the font file and where it stands, in ems.</summary>
readonly record struct GlyphPart(ushort Glyph, float X, float Y);

/// <summary>Asks a font file how it sets signs: letters that it lacks are put together from a base and its marks.</summary>
sealed class Shaper : IDisposable
{
    static readonly Feature[] features =
    [
        new(new Tag('k', 'e', 'r', 'n'), 1),
        new(new Tag('l', 'i', 'g', 'a'), 0),
        new(new Tag('c', 'a', 'l', 't'), 0),
    ];

    readonly GCHandle pin;
    readonly Blob blob;
    readonly Face face;
    readonly HarfBuzzSharp.Font font;
    readonly Buffer buffer = new();

    internal Shaper(byte[] file)
    {
        pin = GCHandle.Alloc(file, GCHandleType.Pinned);
        blob = new(pin.AddrOfPinnedObject(), file.Length, MemoryMode.ReadOnly);
        face = new(blob, 0);
        font = new(face);
    }

    /// <summary>
    /// The glyphs that make up a sign, or none when the font cannot show it. A mark whose place the font does not tell stands
    /// in the middle of its letter.
    /// </summary>
    internal GlyphPart[] Compose(int sign)
    {
        Shape(sign);
        var glyphs = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var parts = new GlyphPart[glyphs.Length];
        var x = 0;
        for (var i = 0; i < parts.Length; i++)
        {
            if (glyphs[i].Codepoint == 0)
                return [];
            var isPlaced = i == 0 || (positions[i].XOffset, positions[i].YOffset) != (0, 0);
            parts[i] = new((ushort)glyphs[i].Codepoint, Ems(isPlaced ? x + positions[i].XOffset : Middle(glyphs[0]) - Middle(glyphs[i])), Ems(positions[i].YOffset));
            x += positions[i].XAdvance;
        }
        return parts;
    }

    /// <summary>How far signs reach that follow each other, in ems.</summary>
    internal float Measure(params ReadOnlySpan<int> signs)
    {
        Shape(signs);
        var width = 0;
        foreach (var position in buffer.GetGlyphPositionSpan())
            width += position.XAdvance;
        return Ems(width);
    }

    public void Dispose()
    {
        buffer.Dispose();
        font.Dispose();
        face.Dispose();
        blob.Dispose();
        pin.Free();
    }

    int Middle(GlyphInfo glyph) => font.TryGetGlyphExtents(glyph.Codepoint, out var ink) ? ink.XBearing + ink.Width / 2 : 0;

    void Shape(params ReadOnlySpan<int> signs)
    {
        buffer.ClearContents();
        buffer.ContentType = ContentType.Unicode;
        foreach (var sign in signs)
            buffer.Add(sign, 0);
        buffer.GuessSegmentProperties();
        font.Shape(buffer, features);
    }

    float Ems(int units) => (float)units / face.UnitsPerEm;
}
