namespace Willowmend.Engine;

/// <summary>Makes its object as large as what is in it: the children of a layout, a text, a sprite.</summary>
public sealed class SizeFitter : Component
{
    bool width;
    bool height;
    float mostWidth = float.PositiveInfinity;

    [Field]
    public bool Width
    {
        get => width;
        set { width = value; Object.MakeRect().ContentChanged(); }
    }

    [Field]
    public bool Height
    {
        get => height;
        set { height = value; Object.MakeRect().ContentChanged(); }
    }

    /// <summary>Wider it does not get; a text inside may then shrink.</summary>
    [Field]
    public float MostWidth
    {
        get => mostWidth;
        set { mostWidth = value; Object.MakeRect().ContentChanged(); }
    }

    internal bool Fits(int axis) => axis == 0 ? width : height;

    protected override void Activated()
    {
        Object.MakeRect().Fitter = this;
        Object.Rect!.ContentChanged();
    }

    protected override void Deactivated()
    {
        Object.Rect!.Fitter = null;
        Object.Rect.ContentChanged();
    }
}
