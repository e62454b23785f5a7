namespace Deco.Graphic;

/// <summary>What is seen of one part of the village. Its object comes and goes, while the model that owns it stays.</summary>
public abstract class DecoGraphic
{
    SceneObject? parent;
    bool isUnloadWanted;

    /// <summary>The path of its template; empty for one that finds its object in another template.</summary>
    public abstract string PREFAB_PATH { get; }

    /// <summary>Null while it is not loaded.</summary>
    public SceneObject? gameObject { get; protected set; }

    /// <summary>It is being loaded over several frames.</summary>
    public bool IsAsync { get; private set; }

    /// <summary>Its sprites, hidden ones too.</summary>
    public IReadOnlyList<SpriteRenderer> Renders { get; private set; } = [];

    protected IReadOnlyList<MeshRenderer> Meshes { get; private set; } = [];
    protected IReadOnlyList<Puppet> Puppets { get; private set; } = [];

    /// <summary>What it hangs below, also before and after it is loaded.</summary>
    protected SceneObject? Parent => parent;

    public void Load(SceneObject? newParent)
    {
        isUnloadWanted = false;
        if (gameObject.Exists())
            return;
        parent = newParent ?? parent;
        if (HasTemplate)
            Take(ResourcesManager.Instance.LoadResource<Template>(PREFAB_PATH, addToCache: false));
        LoadInit();
    }

    /// <summary>Loads beside the frames and calls back at the end, whether or not there was something to load.</summary>
    public IEnumerator AsyncLoad(SceneObject? newParent, Action? onFinished)
    {
        isUnloadWanted = false;
        if (!gameObject.Exists())
        {
            IsAsync = true;
            parent = newParent ?? parent;
            Template? template = null;
            var isWaiting = HasTemplate;
            if (isWaiting)
                ResourcesManager.Instance.LoadResourceAsync<Template>(PREFAB_PATH, found => (template, isWaiting) = (found, false));
            while (isWaiting)
                yield return Wait.FrameEnd;
            // Somebody may have needed it at once meanwhile.
            if (gameObject.Exists())
                EndAsync();
            else
            {
                Take(template);
                LoadInit();
            }
        }
        onFinished?.Invoke();
    }

    /// <summary>Takes the object away; one that is being loaded goes as soon as it is there.</summary>
    public void Unload()
    {
        if (IsAsync)
        {
            isUnloadWanted = true;
            return;
        }
        OnUnload();
        (Renders, Meshes, Puppets) = ([], [], []);
        if (PREFAB_PATH != "")
            ResourcesManager.Instance.ReleaseRes(PREFAB_PATH);
        if (gameObject.Exists())
            gameObject.DestroyNow();
        gameObject = null;
    }

    /// <summary>Shows or hides all that it draws; its object stays on.</summary>
    public void ShowGraphic(bool show)
    {
        foreach (var renderer in Renders)
            renderer.Enabled = show;
        foreach (var renderer in Meshes)
            renderer.Enabled = show;
        foreach (var puppet in Puppets)
            puppet.IsShown = show;
    }

    /// <summary>Runs after the object was made, or could not be made.</summary>
    protected abstract void OnLoad();

    /// <summary>Runs before the object goes.</summary>
    protected abstract void OnUnload();

    bool HasTemplate => PREFAB_PATH != "" && Runtime.Current.Assets.Has<Template>(PREFAB_PATH);

    void Take(Template? template) => gameObject = template?.Make(parent);

    void LoadInit()
    {
        if (gameObject != null)
        {
            Renders = gameObject.GetAllBelow<SpriteRenderer>(hidden: true);
            Meshes = gameObject.GetAllBelow<MeshRenderer>(hidden: true);
            Puppets = gameObject.GetAllBelow<Puppet>();
        }
        OnLoad();
        EndAsync();
    }

    void EndAsync()
    {
        IsAsync = false;
        if (!isUnloadWanted)
            return;
        isUnloadWanted = false;
        Unload();
    }
}

/// <summary>A part of the village as the game knows it, with what is seen of it.</summary>
public abstract class DecoGraphicHost<T> where T : DecoGraphic
{
    public T Graphic { get; protected init; } = null!;

    /// <summary>Null while it is not loaded.</summary>
    public SceneObject? GameObject => Graphic.gameObject.Exists() ? Graphic.gameObject : null;

    public virtual void LoadGraphic(SceneObject? parent) => Graphic.Load(parent);
    public virtual void UnloadGraphic() => Graphic.Unload();
}
