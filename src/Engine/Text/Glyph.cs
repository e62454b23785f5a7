using System.Numerics;

namespace Willowmend.Engine;

/// <summary>One sign of one face, as a font hands it out. Lengths are in ems, y upwards from the baseline.</summary>
public sealed class Glyph
{
    readonly FontFace face;
    readonly int index;
    readonly int weight;
    readonly Vector2 fieldMin;
    readonly Vector2 fieldMax;
    Texture? page;
    Vector2 uvStart;
    Vector2 uvPerEm;
    uint channel;

    internal Glyph(FontFace face, int index, int weight = 0)
    {
        (this.face, this.index, this.weight) = (face, index, weight);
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

    /// <summary>The page that holds the letter's field, put there at first use.</summary>
    internal Texture Page
    {
        get
        {
            Settle();
            return page!;
        }
    }

    /// <summary>Tells the shader how to read <see cref="Page"/>: which channel, how fine the field is and how much heavier the letter.</summary>
    internal uint Code
    {
        get
        {
            Settle();
            return channel | (uint)(face.PixelsPerEm / FontFace.PixelStep) << 2 | (uint)weight << 5;
        }
    }

    /// <summary>How much the distance to a following sign differs.</summary>
    internal float Kern(Glyph next) => face == next.face ? face.Kern(index, next.Sign) : 0;

    /// <summary>The part of the field that shows the letter with this much around it.</summary>
    internal void Cut(Vector2 below, Vector2 above, out Vector2 min, out Vector2 max)
    {
        var room = new Vector2(FontFace.Outside - weight * FontPart.WeightStep);
        min = Vector2.Max(fieldMin, fieldMin + room - below);
        max = Vector2.Min(fieldMax, fieldMax - room + above);
    }

    /// <summary>Where a point of the field lies on its page.</summary>
    internal Vector2 Uv(Vector2 point) => uvStart + (point - fieldMin) * uvPerEm;

    void Settle()
    {
        if (page != null)
            return;
        var spot = GlyphPages.Current.Find(face, index);
        (page, channel) = (spot.Page, spot.Channel);
        var size = new Vector2(page.Width, page.Height);
        uvStart = new Vector2(spot.Left, spot.Top + face.Signs[index].Height) / size;
        uvPerEm = new Vector2(face.PixelsPerEm, -face.PixelsPerEm) / size;
    }
}
