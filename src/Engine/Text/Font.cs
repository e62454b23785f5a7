namespace Willowmend.Engine;

/// <summary>A face that takes part in a font: it is loaded when a sign within its ranges is first needed.</summary>
/// <param name="Ranges">The first and the last sign of each range.</param>
/// <param name="Weight">Makes the letters heavier, in steps from 0 to 7: evens out what different hands drew.</param>
public sealed record FontPart(AssetLink<FontFace> Face, int[] Ranges, int Weight = 0)
{
    /// <summary>How far a step of weight moves the letters' edges, in ems.</summary>
    public const float WeightStep = 0.006f;

    public const int MostWeight = 7;

    internal bool MayHave(int sign)
    {
        for (var i = 0; i < Ranges.Length; i += 2)
            if (sign >= Ranges[i] && sign <= Ranges[i + 1])
                return true;
        return false;
    }
}

/// <summary>
/// A chain of faces: each sign comes from the first one that has it, so that a label may mix all scripts. What no face
/// has is shown as a box.
/// </summary>
/// <param name="bold">The heavier font that bold parts of a text use.</param>
public sealed class Font(FontPart[] parts, AssetLink<Font>? bold = null)
{
    const string UsualPath = "Export/Fonts/Regular";
    const int Common = 0x250;

    static readonly PerRuntime<Font> boxes = new(static () => new([]));
    static readonly PerRuntime<Font> usual = new(() =>
        Runtime.Current.Assets.IsEmpty ? Boxes : Runtime.Current.Assets.Load<Font>(UsualPath) ?? Boxes);

    internal readonly FontPart[] Parts = parts;
    internal readonly AssetLink<Font>? Heavier = bold;

    readonly Glyph?[] common = new Glyph?[Common];
    readonly Dictionary<int, Glyph> others = [];

    /// <summary>Shows every sign as a box: stands in for a font that is missing.</summary>
    public static Font Boxes => boxes.Value;

    /// <summary>What labels without a font of their own use.</summary>
    public static Font Usual => usual.Value;

    /// <summary>The room that a line needs above its baseline, in ems.</summary>
    public float Ascent => First.Ascent;

    /// <summary>The room that a line needs below its baseline, in ems.</summary>
    public float Descent => First.Descent;

    /// <summary>The heavier font, or this one when there is none.</summary>
    public Font Bold => Heavier?.Value ?? this;

    /// <summary>What the font shows for a sign. Blanks of all kinds are always there.</summary>
    public Glyph this[int sign]
    {
        get
        {
            if ((uint)sign < Common)
                return common[sign] ??= Find(sign);
            if (!others.TryGetValue(sign, out var glyph))
                others[sign] = glyph = Find(sign);
            return glyph;
        }
    }

    /// <summary>True when one of the faces has the sign.</summary>
    public bool Has(int sign) => FindInFaces(sign) != null;

    /// <summary>Gives all lines the same height, whatever scripts they mix.</summary>
    FontFace First => Parts.Length > 0 && Parts[0].Face.Value is { } face ? face : SignShapes.Face;

    Glyph Find(int sign)
    {
        if (FindInFaces(sign) is { } found)
            return found;
        if (sign != ' ' && SignRules.IsBlank(sign))
            return this[' '];
        return new(SignShapes.Face, SignShapes.Face.Find(sign is ' ' or SignShapes.Line ? sign : SignShapes.Missing));
    }

    Glyph? FindInFaces(int sign)
    {
        foreach (var part in Parts)
            if (part.MayHave(sign) && part.Face.Value is { } face && face.Find(sign) is >= 0 and var index)
                return new(face, index, part.Weight);
        return null;
    }
}
