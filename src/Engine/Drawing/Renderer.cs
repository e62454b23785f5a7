namespace Willowmend.Engine;

/// <summary>Something that writes itself into the draw list, in the world or inside a canvas: a sprite, a heap of meshes, an effect.</summary>
public abstract class Renderer : Drawable
{
    /// <summary>
    /// True for one that looks the same until its object moves or it calls <see cref="Stage.Changed"/>. While all that is
    /// shown is still, the last picture is kept.
    /// </summary>
    protected internal virtual bool IsStill => false;

    /// <summary>
    /// How large a canvas unit is in the object's own space: 1 inside a canvas, which is scaled already, and a hundredth in
    /// the open world.
    /// </summary>
    protected float UnitSize => CanvasAbove == null ? 1 / Sprite.UnitsPerWorldUnit : 1;

    /// <summary>Writes what there is to see into the list, in world coordinates, faded by <see cref="DrawList.Alpha"/>.</summary>
    protected internal abstract void Draw(DrawList list);
}
