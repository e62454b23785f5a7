namespace Decoration.WorldFogManager;

/// <summary>
/// The fog over areas that are still closed: an object for each area, which holds its clouds. They come as bare objects with
/// the names of their sprites, and only those over closed areas ever get one.
/// </summary>
public class WorldFogManager : Manager<WorldFogManager>
{
    public const string Map = "FogMap";
    const string AtlasName = "WorldAtlas";
    const float Rise = 2;

    SceneObject? fog;

    /// <summary>Loads the fog of a world, in place of any other.</summary>
    public void Load(int world, SceneObject parent)
    {
        UnLoad();
        var path = $"{Utils.PathPrefabMap(world)}/{Map}";
        if (Runtime.Current.Assets.Has<Template>(path))
            fog = ResourcesManager.Instance.LoadResource<Template>(path)?.Make(parent, Placing.Reset);
        Init();
    }

    /// <summary>Shows the fog over closed areas alone.</summary>
    public void Init()
    {
        if (!fog.Exists())
            return;
        foreach (var layer in fog.Children)
        {
            layer.ActiveSelf = int.TryParse(layer.Name, out var area) && DecoWorld.AreaLib.TryGetValue(area, out var known) && !known.IsUnlock;
            if (layer.ActiveSelf && layer.GetBelow<SpriteRenderer>() == null)
                foreach (var cloud in layer.Children)
                    cloud.Add<SpriteRenderer>().Sprite = ResourcesManager.Instance.GetSpriteVariant(AtlasName, cloud.Name);
        }
    }

    /// <summary>Lifts the fog of an area, which rises as it fades, and calls back when it is gone; at once when there is none.</summary>
    public void Hide(int areaId, bool isAnim, Action? action, float hideTime)
    {
        if (GetAreaParent(areaId) is not { IsActive: true } layer || !isAnim)
        {
            GetAreaParent(areaId)?.ActiveSelf = false;
            action?.Invoke();
            return;
        }
        foreach (var cloud in layer.GetAllBelow<SpriteRenderer>())
        {
            cloud.Object.MoveTo(cloud.Object.LocalPosition + new System.Numerics.Vector3(0, Rise, 0), hideTime * 2);
            cloud.FadeTo(0, hideTime);
        }
        After(hideTime * 2, () => layer.ActiveSelf = false);
        After(hideTime, () => action?.Invoke());
    }

    public SceneObject? GetAreaParent(int areaId) => fog.Exists() ? fog.Find(areaId.ToString()) : null;

    public void UnLoad()
    {
        if (fog.Exists())
            fog.DestroyNow();
        fog = null;
    }
}
