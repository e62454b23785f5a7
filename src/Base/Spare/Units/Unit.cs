namespace Framework.Wrapper;

/// <summary>A thing of the world that is loaded from a template, with its parts at hand. A ray that meets it leads back to it.</summary>
public class Unit : IDisposable
{
    sealed class Counter { internal int Last; }

    static readonly PerRuntime<Counter> currentGUID = new(static () => new());

    readonly int _id = ++currentGUID.Value.Last;
    SceneObject? loaded;

    /// <summary>Holds the thing, and is moved in its place. Null once the unit is disposed.</summary>
    public Node? Node { get; private set; } = new();

    public string Path { get; private set; } = "";

    /// <summary>Its parts, from the first load on.</summary>
    public Skeleton? Skeleton { get; private set; }
    public RendererWrapper? RendererWrapper { get; private set; }
    public IReadOnlyList<BoxCollider> BoxColliders { get; private set; } = [];
    public IReadOnlyList<Particles> ParticleSystems { get; private set; } = [];
    public MeshRenderer? MeshFilter { get; private set; }

    public int GetID() => _id;
    public bool IsLoaded() => loaded.Exists();
    public bool IsDispose() => Node == null;

    /// <summary>Loads the thing, in the place of an earlier one. Without a template nobody is called back.</summary>
    public void Load(string path, Action<SceneObject>? onLoad)
    {
        if (Node == null)
        {
            Log.Error($"unit({_id}) is disposed and loads nothing, path = {path}");
            return;
        }
        Path = path;
        Node.Name = $"unit({_id}):{path}";
        if (ResourcesManager.Instance.LoadResource<Template>(path) is not { } template)
        {
            Log.Error($"unit({_id}) load resource failed,  path = {path}");
            return;
        }
        Unload();
        loaded = template.Make();
        var parts = new ComponentCollector(loaded);
        (Skeleton, RendererWrapper) = (new(parts.Transforms), new(parts.Renderers));
        (BoxColliders, ParticleSystems, MeshFilter) = (parts.BoxColliders, parts.ParticleSystems, parts.FirstMeshFilter);
        GameplayInfoManager.Instance.Register(loaded.Id, new() { id = _id, type = GameplayInfoManager.GameplayInfo.GameInfoType.Unit });
        Node.AttachChild(loaded);
        onLoad?.Invoke(loaded);
    }

    public virtual void Dispose()
    {
        Unload();
        Node?.Dispose();
        Node = null;
        GC.SuppressFinalize(this);
    }

    void Unload()
    {
        if (loaded == null)
            return;
        GameplayInfoManager.Instance.UnRegister(loaded.Id);
        if (loaded.Exists())
            loaded.Destroy();
        loaded = null;
    }
}
