using System.Numerics;

namespace Willowmend.Engine;

/// <summary>The layers that are sorted before any order number.</summary>
public enum SortLayer { Default, Guide, Top }

/// <summary>
/// Something that can have a place of its own in the drawing order: a canvas, a sprite, an effect. Inside a canvas and
/// without an order of its own it is drawn where it stands in the tree.
/// </summary>
[Look]
public abstract class Drawable : Component
{
    SortLayer? ownLayer;
    int? ownOrder;
    int? above;

    /// <summary>Where the stage keeps it.</summary>
    internal int PlaceOnStage;

    /// <summary>Its place in the drawing order, if it has one of its own.</summary>
    internal int PlaceInOrder;

    /// <summary>What it fills at most until it changes: the lower left and the upper right corner in the world.</summary>
    internal Vector4 Reach = DrawList.Everywhere;

    /// <summary>The layer it is sorted in: its own, or that of the canvas it lies in.</summary>
    public SortLayer SortLayer
    {
        get => LayerIn(CanvasAbove);
        set => OwnLayer = value;
    }

    /// <summary>
    /// Higher numbers are drawn later, in front. Reads its own number or that of the canvas it lies in; setting it gives
    /// it its own.
    /// </summary>
    public int Order
    {
        get => OrderIn(CanvasAbove);
        set => OwnOrder = value;
    }

    /// <summary>Null to be sorted in the layer of the canvas it lies in.</summary>
    [Field]
    public SortLayer? OwnLayer
    {
        get => ownLayer;
        set { ownLayer = value; Stage.OrderChanged(); }
    }

    /// <summary>Null to have the place that the canvas around it gives.</summary>
    [Field]
    public int? OwnOrder
    {
        get => ownOrder;
        set
        {
            ownOrder = value;
            if (value != null)
                above = null;
            Stage.OrderChanged();
        }
    }

    /// <summary>How far its order lies above that of the canvas around it, which it then follows. Null for no such tie.</summary>
    [Field]
    public int? Above
    {
        get => above;
        set
        {
            above = value;
            if (value != null)
                ownOrder = null;
            Stage.OrderChanged();
        }
    }

    /// <summary>The nearest canvas on the objects above, or null.</summary>
    public Canvas? CanvasAbove
    {
        get
        {
            for (var above = Object.Parent; above != null; above = above.Parent)
                foreach (var component in above.ComponentArray)
                    if (component is Canvas canvas)
                        return canvas;
            return null;
        }
    }

    /// <summary>True when it is sorted by its order number, not by its place inside a canvas.</summary>
    internal bool StandsAlone => HasOwnPlace || CanvasAbove == null;

    internal bool HasOwnPlace => ownOrder != null || above != null || ownLayer != null;

    internal SortLayer LayerIn(Canvas? around) => ownLayer ?? around?.SortLayer ?? SortLayer.Default;
    internal int OrderIn(Canvas? around) => ownOrder ?? (above ?? 0) + (around?.Order ?? 0);

    /// <summary>The layer number that cameras choose by: everything inside an interface has that of its outermost canvas.</summary>
    internal int CameraLayerIn(Canvas? around) => around?.CameraLayerIn(around.CanvasAbove) ?? Object.Layer;

    protected static Stage Stage => Runtime.Current.Stage;

    /// <summary>Says that it moved or looks different now.</summary>
    protected internal void Changed() => Stage.Changed(this);

    internal override void Moved() => Changed();

    protected override void Activated() => Stage.Add(this);
    protected override void Deactivated() => Stage.Remove(this);
}
