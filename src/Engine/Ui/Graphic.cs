namespace Willowmend.Engine;

/// <summary>A part of the interface that is seen or touched. The nearest canvas above draws it, in the order of the tree.</summary>
[Look]
public abstract class Graphic : Component, ITinted
{
    [Field] public Color Color { get; set; } = Color.White;

    /// <summary>Null for the usual shader.</summary>
    [Field] public Material? Material { get; set; }

    /// <summary>Whether touches stop here.</summary>
    [Field] public bool CatchesTouches { get; set; } = true;

    public UiRect Rect => Object.MakeRect();

    /// <summary>Writes the quads in world coordinates, tinted with this colour: the graphic's own, faded by the groups above.</summary>
    protected internal abstract void Draw(DrawList list, Color tint);
}
