using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// A part of the interface that is seen or touched. The nearest canvas above draws it, in the order of the tree. Its
/// quads are built once and kept until it changes; moving, fading and tinting build nothing.
/// </summary>
[Look]
public abstract class Graphic : Component, ITinted
{
    readonly Shape shape = new();
    Color color = Color.White;
    Material? material;
    bool isOld = true;
    int rectVersion = -1;
    Color stateTint = Color.White;
    Material? stateMaterial;
    Canvas? canvas;
    int place;

    [Field]
    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            ColorChanged();
            Redraw();
        }
    }

    /// <summary>Null for the usual shader.</summary>
    [Field]
    public Material? Material
    {
        get => material;
        set
        {
            material = value;
            Redraw();
        }
    }

    /// <summary>Whether touches stop here.</summary>
    [Field] public bool CatchesTouches { get; set; } = true;

    public UiRect Rect => Object.MakeRect();

    static Stage Stage => Runtime.Current.Stage;

    /// <summary>Writes the quads in the object's own space, whose origin is the pivot. White corners take the tint as it is.</summary>
    protected abstract void Build(Shape shape);

    /// <summary>What the colours of all corners are multiplied with when they are drawn.</summary>
    protected virtual Color Tint => color;

    /// <summary>Called after <see cref="Color"/> got another value; the tint follows by itself.</summary>
    protected virtual void ColorChanged() { }

    /// <summary>Has the quads built anew before the next drawing. A new size of the rectangle does so by itself.</summary>
    protected void Changed()
    {
        LookChanged();
        if (this is IMeasured)
            Rect.ContentChanged();
    }

    /// <summary>Like <see cref="Changed"/>, for what needs as much room as before.</summary>
    protected void LookChanged()
    {
        isOld = true;
        Redraw();
    }

    protected override void Activated() => Stage.PartsChanged();

    protected override void Deactivated()
    {
        // What goes back to a pool would keep the whole window in memory.
        canvas = null;
        Stage.PartsChanged();
    }

    /// <summary>Whether a point in the object's own space can be touched; the rectangle unless the graphic knows better.</summary>
    protected virtual bool Contains(Vector2 point) => Rect.Local.Contains(point);

    internal bool IsAt(Vector3 world) => Rect.TryLocalPoint(world, out var point) && Contains(point);

    /// <summary>Shows a state of the widget that this graphic is the face of, over its own look.</summary>
    internal virtual void ShowState(Color tint, Material? look, Sprite? sprite)
    {
        if (stateTint == tint && stateMaterial == look)
            return;
        (stateTint, stateMaterial) = (tint, look);
        Redraw();
    }

    /// <summary>Takes the canvas that draws it from now on, and its place there.</summary>
    internal void PutInto(Canvas drawer, int at) => (canvas, place) = (drawer, at);

    internal override void Moved() => canvas?.Changed(place);

    internal void Draw(DrawList list, float alpha)
    {
        var tint = (Tint * stateTint).Vector;
        tint.W *= alpha;
        if (tint.W <= 0)
            return;
        Refresh();
        shape.Draw(list, new(Object.World), tint, stateMaterial ?? material);
    }

    /// <summary>Has it written anew in the next drawing.</summary>
    void Redraw()
    {
        canvas?.Changed(place);
        Stage.Changed();
    }

    void Refresh()
    {
        var rect = Rect;
        if (!isOld && rectVersion == rect.Version)
            return;
        isOld = false;
        rectVersion = rect.Version;
        shape.Clear();
        try { Build(shape); }
        catch (Exception error) { Log.Error($"{this} could not be drawn", error); }
        shape.Measure();
    }
}
