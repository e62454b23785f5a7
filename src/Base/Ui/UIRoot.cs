/// <summary>What all windows stand in. Makes them from their templates and holds the switches for touches.</summary>
public class UIRoot : Manager<UIRoot>
{
    static Interface Interface => Runtime.Current.Interface;
    static InputSwitch Switch => Runtime.Current.Input.Switch;
    static AssetLibrary Assets => Runtime.Current.Assets;

    /// <summary>The parent of every window.</summary>
    public SceneObject mUIRoot { get; private set; } = null!;

    /// <summary>Holds interface elements that follow things of the world; all windows lie over it.</summary>
    public SceneObject mWorldUIRoot { get; private set; } = null!;

    public Camera mUICamera => Interface.Camera;
    public Canvas mRootCanvas => Interface.Canvas;
    public Group worldCanvasGroup { get; private set; } = null!;

    /// <summary>Whether touches reach anything. Whoever switches them off should name itself with <see cref="BlockInput"/>.</summary>
    public bool EnableEventSystem
    {
        get => Switch.IsOn;
        set
        {
            if (value)
                Switch.TurnOn();
            else
                Switch.TurnOff(this);
        }
    }

    /// <summary>Off until the component is gone or hidden, or until touches are switched on.</summary>
    public void BlockInput(Component owner) => Switch.TurnOff(owner);

    /// <summary>Whether windows take touches. Off, they stay visible.</summary>
    public void EnableTouch(bool b) => (Interface.Group.Interactable, Interface.Group.BlocksTouches) = (b, b);

    public void AddTouchBlock() => Interface.TouchBlock.ActiveSelf = true;
    public void RemoveTouchBlock() => Interface.TouchBlock.ActiveSelf = false;
    public bool IsInputDisable() => Interface.TouchBlock.ActiveSelf;

    /// <summary>A point of the screen in the interface's own units, from its centre.</summary>
    public Vector2 ScreenToLocal(Vector3 sPos) => new Vector2(sPos.X, sPos.Y) - Layout.Size / 2;

    /// <summary>Keeps an element inside the layout but for these margins. True when it had to be moved or touches an edge.</summary>
    public bool FitUIPos(SceneObject? ui, float marginTop = 0, float marginBottom = 0, float marginLeft = 0, float marginRight = 0)
    {
        if (ui?.Rect is not { } rect)
            return false;
        var place = Interface.Root.PointToLocal(ui.Position);
        var room = (Layout.Size - rect.Size * new Vector2(ui.LocalScale.X, ui.LocalScale.Y)) / 2;
        var least = new Vector2(marginLeft, marginBottom) - room;
        var most = Vector2.Max(least, room - new Vector2(marginRight, marginTop));
        ui.Position = Interface.Root.PointToWorld(new(Math.Clamp(place.X, least.X, most.X), Math.Clamp(place.Y, least.Y, most.Y), place.Z));
        return place.X <= least.X
            || place.Y <= least.Y
            || place.X >= most.X
            || place.Y >= most.Y;
    }

    /// <summary>Makes a window from its template, with the controller that is named after it. Null, after a log line, when either is missing.</summary>
    public UIWindow? CreateWindow(string windowName)
    {
        if (LoadPrefab(windowName) is not { } template)
        {
            Log.Error($"{nameof(UIRoot)}.CreateWindow, cannot find window resource : {windowName}");
            return null;
        }
        if (UIManager.ControllerOf(windowName) is not { } kind)
        {
            Log.Error($"Cant find UIWindow: {UIManager.ControllerName(windowName)}, check the name or remove any outter namespace.");
            return null;
        }
        var made = template.Make(mUIRoot);
        var window = (UIWindow)made.Add(kind);
        foreach (var button in made.GetAllBelow<Button>(hidden: true))
            button.Object.GetOrAdd<ClickShield>();
        return window;
    }

    /// <summary>The template of a window, from the bundles or from what is built into the program; null when there is none.</summary>
    public Template? LoadPrefab(string wName) => HasTemplate(wName) ? Assets.Load<Template>(PathOf(wName)) : null;

    public static bool HasTemplate(string wName) => Assets.Has<Template>(PathOf(wName));

    /// <summary>Where the template of a window lies.</summary>
    public static string PathOf(string wName) => Assets.Has<Template>(InBundles(wName)) ? InBundles(wName) : BuiltIn(wName);

    protected override void InitImmediately()
    {
        mWorldUIRoot = MakeRoot("WorldUIRoot");
        worldCanvasGroup = mWorldUIRoot.Add<Group>();
        mUIRoot = MakeRoot("UIRoot");
    }

    static string InBundles(string window) => $"{PathManager.uiPrefabPathUnderExport}/{window}";
    static string BuiltIn(string window) => $"Loading/{window}";

    static SceneObject MakeRoot(string name)
    {
        var root = new SceneObject(name, Interface.Root) { Layer = Interface.Layer };
        root.MakeRect().Stretch();
        return root;
    }
}
