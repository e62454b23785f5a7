namespace Willowmend.Engine;

[Flags]
enum TextMarks : byte { None, Slanted = 1, Underlined = 2, Struck = 4, Blank = 8, EndsLine = 16 }

/// <summary>How well a line ends between two signs, from the worst to the best. Chinese may end it between any two.</summary>
enum LineEnd : byte { Never, InsideWord, BetweenSigns, AfterWord, AfterClause, AfterSentence }

/// <summary>One sign or picture of a text before it has a place. Lengths are in parts of the text's size.</summary>
struct TextPiece
{
    internal Glyph? Glyph;
    internal Sprite? Picture;
    internal float Scale;
    internal float Advance;
    internal float Shift;
    internal Color? Color;
    internal int Link;
    /// <summary>Where it begins in the text that was read.</summary>
    internal int Start;
    internal TextMarks Marks;
    /// <summary>How well a line ends before it.</summary>
    internal LineEnd EndBefore;

    internal readonly bool Is(TextMarks mark) => (Marks & mark) != 0;
}

/// <summary>A letter, a picture or, where it has a length, a line under or through text.</summary>
public struct PlacedSign
{
    public Glyph? Glyph;
    public Sprite? Picture;
    /// <summary>The start of the baseline.</summary>
    public System.Numerics.Vector2 At;
    public float Size;
    public float Length;
    /// <summary>What a tag asks for instead of the label's colour.</summary>
    public Color? Color;
    public bool IsSlanted;
}

/// <summary>A part of a link on one line.</summary>
public readonly record struct PlacedLink(Box Box, string Target);
