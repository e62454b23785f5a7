using System.Numerics;

namespace Willowmend.Engine;

/// <summary>One sign of one face, as a font hands it out. Lengths are in ems, y upwards from the baseline.</summary>
public sealed class Glyph
{
    readonly FontFace face;
    readonly int index;
    readonly Vector2 fieldMin;
    readonly Vector2 fieldMax;
    Texture? page;
    Vector2 uvStart;
    Vector2 uvPerEm;
    uint channel;

    internal Glyph(FontFace face, int index)
    {
        (this.face, this.index) = (face, index);
        ref readonly var sign = ref face.Signs[index];
        var perEm = (float)face.PixelsPerEm;
        Advance = sign.Advance;
        fieldMin = new Vector2(sign.Left, sign.Top - sign.Height) / perEm;
        fieldMax = new Vector2(sign.Left + sign.Width, sign.Top) / perEm;
    }

    public int Sign => face.Signs[index].Sign;

    /// <summary>How far the next sign stands.</summary>
    public float Advance { get; }

    /// <summary>True for blanks.</summary>
    public bool IsEmpty => fieldMin.X == fieldMax.X;

    /// <summary>The letter's own box: its field without the room around it.</summary>
    public Box Bounds => IsEmpty ? default : new(fieldMin + new Vector2(FontFace.Outside), fieldMax - fieldMin - new Vector2(2 * FontFace.Outside));

    internal FontFace Face => face;

    /// <summary>The page that holds the letter's field, put there at first use.</summary>
    internal Texture Page
    {
        get
        {
            if (page == null)
                GlyphPages.Current.Place(this);
            return page!;
        }
    }

    /// <summary>Tells the shader which channel of the page to read, and how fine the field is.</summary>
    internal uint Code => channel + 4 * (uint)(face.PixelsPerEm / FontFace.PixelStep);

    /// <summary>How much the distance to a following sign differs.</summary>
    internal float Kern(Glyph next) => face == next.face ? face.Kern(index, next.Sign) : 0;

    /// <summary>The part of the field that shows the letter with this much around it.</summary>
    internal void Cut(Vector2 below, Vector2 above, out Vector2 min, out Vector2 max)
    {
        var room = new Vector2(FontFace.Outside);
        min = Vector2.Max(fieldMin, fieldMin + room - below);
        max = Vector2.Min(fieldMax, fieldMax - room + above);
    }

    /// <summary>Where a point of the field lies on its page.</summary>
    internal Vector2 Uv(Vector2 point) => uvStart + (point - fieldMin) * uvPerEm;

    internal (int Width, int Height) FieldSize => (face.Signs[index].Width, face.Signs[index].Height);

    internal void ReadField(Span<byte> field) => face.ReadField(index, field);

    internal void PutOn(Texture newPage, uint newChannel, int left, int top)
    {
        (page, channel) = (newPage, newChannel);
        var size = new Vector2(newPage.Width, newPage.Height);
        uvStart = new Vector2(left, top + FieldSize.Height) / size;
        uvPerEm = new Vector2(face.PixelsPerEm, -face.PixelsPerEm) / size;
    }
}
