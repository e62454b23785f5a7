namespace Willowmend.Engine;

/// <summary>Draws all graphics below it, up to the next canvas, from the first child to the last.</summary>
public sealed class Canvas : Renderer
{
    protected internal override void Draw(DrawList list) => Draw(Object, list);

    static void Draw(SceneObject at, DrawList list)
    {
        foreach (var component in at.Components)
            if (component is Graphic { IsActive: true } graphic)
                graphic.Draw(list, graphic.Color);
        foreach (var child in at.Children)
            if (child.IsActive && child.Get<Canvas>() == null)
                Draw(child, list);
    }
}
