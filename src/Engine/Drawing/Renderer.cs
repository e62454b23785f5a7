namespace Willowmend.Engine;

/// <summary>The layers that are sorted before any order number.</summary>
public enum SortLayer { Default, Guide, Top }

/// <summary>Something that a camera draws: a sprite, a heap of meshes, a canvas with all its parts.</summary>
[Look]
public abstract class Renderer : Component
{
    SortLayer sortLayer;
    int order;

    [Field]
    public SortLayer SortLayer
    {
        get => sortLayer;
        set { sortLayer = value; Stage.OrderChanged(); }
    }

    /// <summary>Higher numbers are drawn later, in front; among equals the one nearer to the camera is in front.</summary>
    [Field]
    public virtual int Order
    {
        get => order;
        set { order = value; Stage.OrderChanged(); }
    }

    static Stage Stage => Runtime.Current.Stage;

    /// <summary>Writes what there is to see into the list, in world coordinates.</summary>
    protected internal abstract void Draw(DrawList list);

    protected override void Activated() => Stage.Add(this);
    protected override void Deactivated() => Stage.Remove(this);
}
