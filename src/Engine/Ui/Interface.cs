using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// What all windows stand in: a canvas that fills the layout. Its centre is the world's origin, 100 of its units are one
/// of the world, and a camera of its own sees it. A point on the screen is told in the layout's units, too, from its
/// lower left corner, whatever the window's size.
/// </summary>
public sealed class Interface
{
    /// <summary>The layer number of all that the interface's camera sees; other cameras pass over it.</summary>
    public const int Layer = 5;

    internal Interface()
    {
        Root = new SceneObject("Interface") { Layer = Layer, Survives = true, LocalScale = new(1 / Sprite.UnitsPerWorldUnit) };
        Root.MakeRect().Size = Layout.Size;
        Canvas = Root.Add<Canvas>();
        Group = Root.Add<Group>();
        Camera = new SceneObject("Interface camera") { Survives = true, LocalPosition = new(0, 0, -100) }.Add<Camera>();
        Camera.Depth = 100;
        Camera.Layers = 1 << Layer;
    }

    /// <summary>What lies below it, at scale 1, is measured in layout units.</summary>
    public SceneObject Root { get; }

    public Canvas Canvas { get; }

    /// <summary>Fades the whole interface or takes its touches away.</summary>
    public Group Group { get; }

    public Camera Camera { get; }

    /// <summary>The point of the world, in the interface's plane, that is seen at a point of the screen.</summary>
    public static Vector3 ToWorld(Vector2 screen) => new((screen - Layout.Size / 2) / Sprite.UnitsPerWorldUnit, 0);

    /// <summary>Where a point of the interface is seen on the screen.</summary>
    public static Vector2 ToScreen(Vector3 world) => new Vector2(world.X, world.Y) * Sprite.UnitsPerWorldUnit + Layout.Size / 2;
}
