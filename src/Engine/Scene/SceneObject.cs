namespace Willowmend.Engine;

/// <summary>How an object takes its place below a new parent.</summary>
public enum Placing
{
    /// <summary>Local position, rotation and scale stay as they are.</summary>
    KeepLocal,
    /// <summary>Local values become zero, no rotation and scale one.</summary>
    Reset,
    /// <summary>The object stays where it is in the world.</summary>
    KeepWorld,
}

/// <summary>
/// A thing in the scene: a name, a place, children and components. This part holds its life; the others its family,
/// its components and its place.
/// </summary>
public sealed partial class SceneObject
{
    readonly Scene scene;
    bool activeSelf = true;
    bool rests;
    bool offstage;
    bool isEnding;
    int layer;

    /// <summary>Makes an object without components, in the scene's top or as the last child of a parent.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name, Runtime.Current.Scene)
    {
        Join(parent, Placing.KeepLocal, default);
    }

    SceneObject(string name, Scene scene)
    {
        Name = name;
        this.scene = scene;
        Id = scene.NextId();
    }

    /// <summary>
    /// Makes an object outside the scene, to build a tree on that is only ever copied. Hooks run in its copies alone.
    /// </summary>
    public static SceneObject Offstage(string name) => new(name, Runtime.Current.Scene) { offstage = true };

    public string Name { get; set; }

    /// <summary>Never used twice in one runtime.</summary>
    public int Id { get; }

    /// <summary>Cameras, lights and rays choose what they meet by this number, 0 to 31.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            layer = value;
            OrderChanged();
        }
    }

    /// <summary>Keeps this object and all below it when the scene is replaced.</summary>
    public bool Survives { get; set; }

    /// <summary>The object's own switch, whatever its parents say.</summary>
    public bool ActiveSelf
    {
        get => activeSelf;
        set
        {
            ThrowIfGone();
            if (activeSelf == value)
                return;
            activeSelf = value;
            RefreshActivity();
            parent?.Rect?.ContentChanged();
        }
    }

    /// <summary>True while this object and all its parents are switched on.</summary>
    public bool IsActive { get; private set; }

    /// <summary>
    /// Holds this object and all below it while nobody can see them: they are not drawn, touched or updated, and do not move by
    /// themselves. Yet they stay active, so nothing ends, and all goes on from where it was.
    /// </summary>
    public bool Rests
    {
        get => rests;
        set
        {
            if (rests == value)
                return;
            rests = value;
            RefreshRest();
            scene.Runtime.Stage.OrderChanged();
        }
    }

    /// <summary>True while this object or one above it rests.</summary>
    internal bool IsResting { get; private set; }

    internal bool IsGone { get; private set; }

    /// <summary>What this object was made from, as a whole; null for parts of a template and for what code made.</summary>
    public Template? Template { get; internal set; }

    /// <summary>Names from the top down to this object, for messages.</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>Destroys this object and all below it at the end of the frame. Until then it lives on in full.</summary>
    public void Destroy()
    {
        if (!IsGone)
            scene.Condemn(this);
    }

    /// <summary>Destroys this object after this many scaled seconds.</summary>
    public void DestroyAfter(float seconds) => scene.Runtime.Timers.Add(null, null, seconds, null, Destroy);

    /// <summary>Destroys this object and all below it inside this call. Its own hook still finds its children.</summary>
    public void DestroyNow()
    {
        if (isEnding)
            return;
        ActiveSelf = false;
        isEnding = true;
        foreach (var component in components)
            component.CallDestroyed();
        while (children.Count > 0)
        {
            var child = children[^1];
            child.DestroyNow();
            // One whose own hook asked for this is still here, and ends after it.
            if (child.parent == this)
                child.Leave();
        }
        Leave();
        IsGone = true;
        components = [];
    }

    /// <summary>Takes all children away at once, so that counts and layout are right, and destroys them at the end of the frame.</summary>
    public void DestroyChildren()
    {
        while (children.Count > 0)
        {
            var child = children[^1];
            // Without its hidden parent it would come to life for its last moment.
            child.offstage = !IsActive;
            child.SetParent(null, Placing.KeepWorld);
            child.Destroy();
        }
    }

    /// <summary>
    /// Makes an object like this one, with all below it, hidden parts and components included, and with its own switch.
    /// Its name gets "(Clone)" behind it. It has no listeners, routines or timers yet.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null, Placing placing = Placing.KeepLocal) => Copy(parent, placing, looksOnly: false);

    /// <summary>Like <see cref="Copy(SceneObject?, Placing)"/>, but takes over only what shows something: for pictures that fly away.</summary>
    public SceneObject CopyLooks(SceneObject? parent = null, Placing placing = Placing.KeepLocal) => Copy(parent, placing, looksOnly: true);

    public override string ToString() => Name;

    SceneObject Copy(SceneObject? parent, Placing placing, bool looksOnly)
    {
        ThrowIfGone();
        // A copy with animators of its own rests where this one rests, not where a clip has it just now.
        var animators = looksOnly ? [] : GetAllBelow<Animator>(hidden: true);
        foreach (var animator in animators)
            animator.Rest();
        var map = new CopyMap(CountParts());
        var copy = CopyTree(map, looksOnly);
        copy.Name += "(Clone)";
        CopyFields(copy, map);
        foreach (var animator in animators)
            if (animator.IsActive)
                animator.Pose();
        copy.offstage = false;
        copy.Join(parent, placing, (Position, Rotation, WorldScale));
        return copy;
    }

    /// <summary>The number of objects and components from here on down.</summary>
    int CountParts()
    {
        var count = 1 + components.Length;
        foreach (var child in children)
            count += child.CountParts();
        return count;
    }

    SceneObject CopyTree(CopyMap map, bool looksOnly)
    {
        var copy = new SceneObject(Name, scene) { Layer = Layer, Survives = Survives, Template = Template, activeSelf = activeSelf, offstage = true };
        map.Add(this, copy);
        copy.CopyPlace(this);
        var originals = looksOnly ? Array.FindAll(components, static component => component.Kind.IsLook) : components;
        copy.components = originals.Length == 0 ? [] : new Component[originals.Length];
        for (var i = 0; i < originals.Length; i++)
        {
            var twin = copy.components[i] = originals[i].Kind.Make();
            twin.Join(copy);
            map.Add(originals[i], twin);
        }
        copy.children.EnsureCapacity(children.Count);
        foreach (var child in children)
        {
            var twin = child.CopyTree(map, looksOnly);
            twin.offstage = false;
            twin.parent = copy;
            copy.children.Add(twin);
        }
        return copy;
    }

    void CopyFields(SceneObject copy, CopyMap map)
    {
        foreach (var component in components)
            if (map.Translate(component) is Component twin && twin != component)
                component.Kind.Fields.Copy(component, twin, map);
        for (var i = 0; i < children.Count; i++)
            children[i].CopyFields(copy.children[i], map);
    }

    void RefreshActivity()
    {
        var now = activeSelf && !offstage && (parent?.IsActive ?? true);
        if (now == IsActive)
            return;
        SpreadActivity(now);
        scene.Refresh(this);
    }

    void SpreadActivity(bool active)
    {
        IsActive = active;
        foreach (var child in children)
            if (child.activeSelf)
                child.SpreadActivity(active);
    }

    void RefreshRest()
    {
        var now = rests || parent is { IsResting: true };
        if (now == IsResting)
            return;
        IsResting = now;
        foreach (var child in children)
            child.RefreshRest();
    }

    void ThrowIfGone()
    {
        if (IsGone)
            throw new GoneException($"The scene object \"{Name}\" was destroyed.");
    }
}
