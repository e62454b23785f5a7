namespace Willowmend.Engine;

/// <summary>Sets the drawing order of a whole branch at once.</summary>
public static class DrawingOrder
{
    /// <summary>Gives this order, and the layer if one is named, to everything drawn on this object and below it, hidden ones included.</summary>
    public static void SetOrder(this SceneObject top, int order, SortLayer? layer = null)
    {
        foreach (var drawable in top.GetAllBelow<Drawable>(hidden: true))
        {
            drawable.Order = order;
            if (layer != null)
                drawable.OwnLayer = layer;
        }
    }
}
