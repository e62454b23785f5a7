namespace Willowmend.Engine;

/// <summary>How its object wants to be treated by the layout that it stands in.</summary>
public sealed class LayoutItem : Component
{
    bool isFree;
    float? width;
    float? height;

    /// <summary>The layout passes it over and leaves its place and size alone.</summary>
    [Field]
    public bool IsFree
    {
        get => isFree;
        set { isFree = value; Object.MakeRect().ContentChanged(); }
    }

    /// <summary>The width that it gets; null for the one that it has.</summary>
    [Field]
    public float? Width
    {
        get => width;
        set { width = value; Object.MakeRect().ContentChanged(); }
    }

    /// <summary>The height that it gets; null for the one that it has.</summary>
    [Field]
    public float? Height
    {
        get => height;
        set { height = value; Object.MakeRect().ContentChanged(); }
    }

    internal float? SizeOf(int axis) => axis == 0 ? width : height;

    protected override void Activated() => Object.MakeRect().ContentChanged();
    protected override void Deactivated() => Object.Rect!.ContentChanged();
}
