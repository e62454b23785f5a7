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

    readonly List<Finger> fingers = [];
    readonly List<SceneObject> top = [];

    internal Interface()
    {
        Root = MakeRoot("Interface");
        Canvas = Root.Get<Canvas>()!;
        Group = Root.Add<Group>();
        TouchBlock = MakeRoot("Touch block");
        TouchBlock.ActiveSelf = false;
        TouchBlock.Add<TouchArea>();
        TouchBlock.Get<Canvas>()!.SortLayer = SortLayer.Top;
        TouchBlock.Get<Canvas>()!.Order = int.MaxValue;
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

    /// <summary>While it is active it catches every touch before anything else can, the world included.</summary>
    public SceneObject TouchBlock { get; }

    /// <summary>The element that gets the keys, or null.</summary>
    public SceneObject? Selected { get; private set; }

    /// <summary>Gives the keys to another element, or to none.</summary>
    public void Select(SceneObject? element)
    {
        var old = Selected;
        if (old == element)
            return;
        Selected = element;
        if (old.Exists())
            old.Give(UiEventKind.Deselect, new());
        if (element.Exists())
            element.Give(UiEventKind.Select, new());
    }

    /// <summary>The topmost element that catches touches at a point of the screen, or null.</summary>
    public SceneObject? ElementAt(Vector2 screen)
    {
        top.Clear();
        Runtime.Current.Stage.Hit(screen, top, onlyTop: true);
        return top.Count > 0 ? top[0] : null;
    }

    /// <summary>
    /// All elements that catch touches at a point of the screen, the topmost first: those below one object if it is given,
    /// and without another one if that is given.
    /// </summary>
    public List<SceneObject> ElementsAt(Vector2 screen, SceneObject? below = null, SceneObject? except = null)
    {
        var found = new List<SceneObject>();
        Runtime.Current.Stage.Hit(screen, found, onlyTop: false);
        found.RemoveAll(element => element == except || below != null && !element.IsBelow(below));
        return found;
    }

    /// <summary>
    /// Places and sizes all that layouts arrange, now instead of before the next drawing. Whoever has filled a list may
    /// read its final height right after this.
    /// </summary>
    public void LayOut() => Runtime.Current.Layouts.Run();

    /// <summary>The point of the world, in the interface's plane, that is seen at a point of the screen.</summary>
    public static Vector3 ToWorld(Vector2 screen) => new((screen - Layout.Size / 2) / Sprite.UnitsPerWorldUnit, 0);

    /// <summary>Where a point of the interface is seen on the screen.</summary>
    public static Vector2 ToScreen(Vector3 world) => new Vector2(world.X, world.Y) * Sprite.UnitsPerWorldUnit + Layout.Size / 2;

    /// <summary>Tells the elements what a touch does to them in this frame.</summary>
    internal void Take(in Touch touch, bool isOn)
    {
        var id = touch.Id;
        var finger = fingers.Find(finger => finger.Touch == id);
        if (finger != null)
        {
            if (isOn && touch.Phase != TouchPhase.Cancelled)
                finger.Follow(touch);
            if (!isOn || !touch.IsDown)
                finger.Lift(isCancelled: !isOn || touch.Phase == TouchPhase.Cancelled);
            return;
        }
        if (touch.Phase != TouchPhase.Began || !isOn)
            return;
        finger = fingers.Find(static free => free.Touch == null);
        if (finger == null)
            fingers.Add(finger = new(this));
        finger.Press(touch);
    }

    internal void Scroll(Vector2 at, float notches)
    {
        var target = ElementAt(at);
        target.Send(UiEventKind.Scroll, new() { Position = at, PressPosition = at, Target = target, Notches = notches });
    }

    /// <summary>Gives a key to the selected element; false when it has no use for it.</summary>
    internal bool Take(KeyStroke stroke)
    {
        if (!Selected.Exists())
            return false;
        foreach (var component in Selected.ComponentArray)
            if (component is IKeyTaker taker && component.IsActive && Take(stroke, taker))
                return true;
        return stroke.Key == KeyCode.Enter && Selected.Send(UiEventKind.Submit, new()) != null;
    }

    /// <summary>A key that its taker fails on counts as taken.</summary>
    static bool Take(KeyStroke stroke, IKeyTaker taker)
    {
        try
        {
            return taker.Take(stroke);
        }
        catch (Exception error)
        {
            Log.Error($"The key {stroke.Key} of {taker} failed", error);
            return true;
        }
    }

    static SceneObject MakeRoot(string name)
    {
        var root = new SceneObject(name) { Layer = Layer, Survives = true, LocalScale = new(1 / Sprite.UnitsPerWorldUnit) };
        root.MakeRect().Size = Layout.Size;
        root.Add<Canvas>();
        return root;
    }
}
