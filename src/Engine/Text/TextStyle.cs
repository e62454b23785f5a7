namespace Willowmend.Engine;

/// <summary>How letters look. Lengths are in ems, so that a style fits every size.</summary>
public sealed record TextStyle
{
    /// <summary>Letters in the label's own colour and nothing else.</summary>
    public static readonly TextStyle Plain = new();

    /// <summary>The letters' colour; the label's own colour tints it.</summary>
    public Color Face { get; init; } = Color.White;

    public Color Outline { get; init; } = Color.Black;

    /// <summary>How far the outline reaches around the letters; 0 draws none.</summary>
    public float OutlineWidth { get; init; }

    public Color Shadow { get; init; } = Color.Black;

    /// <summary>How far below the letters, outline included, their shadow lies.</summary>
    public float ShadowDrop { get; init; }

    /// <summary>How far the shadow's edge fades away; 0 is a sharp one.</summary>
    public float ShadowBlur { get; init; }

    internal bool HasBack => OutlineWidth > 0 || ShadowDrop > 0 || ShadowBlur > 0;
}
