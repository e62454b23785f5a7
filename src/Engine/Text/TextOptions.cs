using System.Numerics;

namespace Willowmend.Engine;

/// <summary>How a text is laid out. Sizes are in canvas units, spacings in hundredths of the font size.</summary>
public readonly record struct TextOptions(Font Font, float Size)
{
    /// <summary>The text shrinks down to this size to fit its room; 0 keeps it as it is.</summary>
    public float LeastSize { get; init; }

    /// <summary>Whether tags such as &lt;b&gt; are obeyed or shown.</summary>
    public bool IsRich { get; init; } = true;

    /// <summary>Whether lines end where the room does.</summary>
    public bool Wraps { get; init; } = true;

    /// <summary>Ends what does not fit with three dots; else it sticks out.</summary>
    public bool IsCut { get; init; }

    /// <summary>Where the text stands when there is room left, in parts of it from the lower left.</summary>
    public Vector2 Align { get; init; } = new(0.5f);

    public float CharacterSpacing { get; init; }

    /// <summary>Added to blanks.</summary>
    public float WordSpacing { get; init; }

    public float LineSpacing { get; init; }

    /// <summary>Added to the line spacing after a line break that the text itself holds.</summary>
    public float ParagraphSpacing { get; init; }
}
