/*
 * Keeps a world's map object, and also what belongs to it but hangs elsewhere. Loading finds the
 * map's content, gives it the pinch control and leaves the map hidden; Show then wakes it together
 * with its areas, and Hide puts it away again. The fog and the coming-soon button both need that
 * control, so without it neither is made. Unloading drops the control, the button and the fog.
 */
namespace Deco.Graphic;

/// <summary>The map of a world: the land, the fog over it and the camera's control.</summary>
public class DecoWorldGraphic(DecoWorld world) : DecoGraphic
{
    public const string Map = "WorldMap";
    const string Content = "MapLayer/Viewport/Content";
    const string ComingSoonPath = "Prefabs/Home/UIWorldComingSoonButton";

    SceneObject? comingSoon;

    public override string PREFAB_PATH { get; } = $"{Decoration.Utils.PathPrefabMap(world.Id)}/{Map}";

    /// <summary>Null while the map is not loaded.</summary>
    public PinchMapComponent? PinchMap { get; private set; }

    public void Show(bool fromLogin)
    {
        if (!gameObject.Exists())
            return;
        gameObject.ActiveSelf = true;
        foreach (var area in world.AreaDict.Values)
            area.Graphic.Show(fromLogin);
        if (world.IsFinish())
            ShowComingSoon();
    }

    public void Hide()
    {
        PinchMap?.Reset();
        if (gameObject.Exists())
            gameObject.ActiveSelf = false;
        // The button hangs below the world's UI root, not below the map, so hiding the map does
        // not hide it.
        if (comingSoon.Exists())
            comingSoon.ActiveSelf = false;
    }

    public void Move(Vector3 to)
    {
        if (gameObject.Exists())
            gameObject.LocalPosition = to;
    }

    /// <summary>Promises more at the end of the road.</summary>
    public void ShowComingSoon()
    {
        if (PinchMap?.Object.Find("ComingSoonTip") is not { } anchor)
            return;
        // Made at the first need and then kept: a later call only switches it on again after Hide.
        if (!comingSoon.Exists())
        {
            comingSoon = ResourcesManager.Instance.LoadResource<Template>(ComingSoonPath)?.Make(UIRoot.Instance.mWorldUIRoot);
            comingSoon?.Add<ComingSoonTipComponent>().FollowTarget(anchor);
        }
        else
            comingSoon.ActiveSelf = true;
    }

    /// <summary>Lays the fog over the map, which is there.</summary>
    public void LoadFog()
    {
        if (PinchMap is { } map)
            WorldFogManager.Instance.Load(world.Id, map.Object);
    }

    protected override void OnLoad()
    {
        // Without the content PinchMap stays null, and the map is not hidden here either.
        if (gameObject?.Find(Content) is not { } content)
            return;
        gameObject.ActiveSelf = false;
        PinchMap = content.GetOrAdd<PinchMapComponent>();
        PinchMap.World = world;
    }

    protected override void OnUnload()
    {
        PinchMap?.Reset();
        PinchMap = null;
        comingSoon?.DestroyNow();
        comingSoon = null;
        WorldFogManager.Instance.UnLoad();
    }
}
