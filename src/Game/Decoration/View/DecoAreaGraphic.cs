namespace Deco.Graphic;

/// <summary>An area of the map: its places, and where the camera looks at it from.</summary>
public class DecoAreaGraphic(DecoArea area) : DecoGraphic
{
    const string LoadingPath = "Prefabs/Home/UIWorldAreaLoading";

    FlatCollider? shape;
    SceneObject? loadingTip;
    UIAreaLoadingComponent? loading;

    public override string PREFAB_PATH { get; } = Decoration.Utils.PathPrefabArea(area.World.Id, area.Id);

    /// <summary>Nothing of the area is left to be downloaded.</summary>
    public bool IsResReady { get; private set; }

    /// <summary>Where the camera stands when the area opens.</summary>
    public SceneObject? CameraOut { get; private set; }

    /// <summary>Where the camera stands inside.</summary>
    public SceneObject? CameraIn { get; private set; }

    /// <summary>Where the camera sees all of it.</summary>
    public SceneObject? CameraPreview { get; private set; }

    /// <summary>Where somebody stands before the area while it is closed.</summary>
    public SceneObject? Gate { get; private set; }

    /// <summary>What it takes of the land; nothing while it is not loaded.</summary>
    public Box? Extent { get; private set; }

    public void Show(bool fromLogin)
    {
        if (!gameObject.Exists())
            return;
        gameObject.ActiveSelf = true;
        foreach (var node in area.Nodes)
            node.Show(fromLogin);
        RefreshMask();
    }

    /// <summary>Finds out anew what is missing of the area, and offers to fetch it.</summary>
    public void RefreshMask()
    {
        if (!gameObject.Exists())
            return;
        IsResReady = area.IsHere;
        if (!IsResReady && !loading.Exists())
        {
            loading = ResourcesManager.Instance.LoadResource<Template>(LoadingPath)?.Make(UIRoot.Instance.mWorldUIRoot).GetOrAdd<UIAreaLoadingComponent>();
            loading?.SetData(area.Id);
            loading?.FollowTarget(loadingTip);
        }
        if (loading.Exists())
            loading.Object.ActiveSelf = !IsResReady;
    }

    /// <summary>Whether a point of the screen shows a part of the area.</summary>
    public bool Contains(Vector2 screen) => shape != null && shape.Contains(DecoSceneRoot.Instance.mSceneCamera.ToWorld(new(screen, 0)).AsVector2());

    protected override void OnLoad()
    {
        gameObject ??= new SceneObject("", Parent);
        // Scenes find it by this name.
        gameObject.Name = area.Id.ToString();
        shape = Parent?.Get<FlatCollider>();
        Extent = shape?.Bounds;
        Gate = Parent?.Find("Gate");
        loadingTip = Parent?.Find("LoadingTip");
        CameraOut = Parent?.Find("CameraOut") ?? loadingTip;
        CameraIn = Parent?.Find("CameraIn") ?? loadingTip;
        CameraPreview = Parent?.Find("CameraPreview") ?? loadingTip;
        foreach (var stage in area.StageDict.Values)
            stage.LoadGraphic(gameObject);
        RefreshMask();
    }

    protected override void OnUnload()
    {
        if (loading.Exists())
            loading.Object.DestroyNow();
        (loading, IsResReady) = (null, false);
        (shape, Extent, Gate) = (null, null, null);
        loadingTip = null;
        CameraOut = null;
        CameraIn = null;
        CameraPreview = null;
    }
}
