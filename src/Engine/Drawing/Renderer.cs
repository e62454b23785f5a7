namespace Willowmend.Engine;

/// <summary>Something that writes itself into the draw list, in the world or inside a canvas: a sprite, a heap of meshes, an effect.</summary>
public abstract class Renderer : Drawable
{
    int unitVersion = -1;
    float unitSize;

    /// <summary>
    /// True for one that looks the same until its object moves or it calls <see cref="Drawable.Changed"/>. While all that is
    /// shown is still, the last picture is kept.
    /// </summary>
    protected internal virtual bool IsStill => false;

    /// <summary>
    /// How large a canvas unit is in the object's own space: 1 inside a canvas, which is scaled already, and a hundredth in
    /// the open world.
    /// </summary>
    protected float UnitSize
    {
        get
        {
            var now = Runtime.Current.Scene.Version;
            if (unitVersion != now)
                (unitVersion, unitSize) = (now, CanvasAbove == null ? 1 / Sprite.UnitsPerWorldUnit : 1);
            return unitSize;
        }
    }

    /// <summary>The box in the world that it fills; just its object's position where it cannot say.</summary>
    public virtual Bounds Bounds => new(Object.Position, Object.Position);

    /// <summary>Writes what there is to see into the list, in world coordinates, faded by <see cref="DrawList.Alpha"/>.</summary>
    protected internal abstract void Draw(DrawList list);
}
