namespace Willowmend.Engine;

/// <summary>All scene objects of a runtime, and the calls that keep them alive.</summary>
public sealed class Scene
{
    readonly List<SceneObject> roots = [];
    readonly UpdateList updated = new(ComponentHooks.Updated);
    readonly UpdateList lateUpdated = new(ComponentHooks.LateUpdated);
    readonly UpdateList fixedUpdated = new(ComponentHooks.FixedUpdated);
    readonly List<Component> waitingForStart = [];
    readonly List<SceneObject> condemnedObjects = [];
    readonly List<Component> condemnedComponents = [];
    List<SceneObject>? spareList = [];
    long lastSerial;
    int lastId;

    internal Scene(Runtime runtime) => Runtime = runtime;

    internal Runtime Runtime { get; }

    /// <summary>The objects without a parent, oldest first.</summary>
    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>The first object of this name, depth first, hidden ones included; null when there is none.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var root in roots)
            if (root.FindBelow(name) is { } found)
                return found;
        return null;
    }

    /// <summary>The first component of this type among all objects, hidden ones included.</summary>
    public T? FindComponent<T>() where T : class
    {
        foreach (var root in roots)
            if (root.GetBelow<T>(hidden: true) is { } found)
                return found;
        return null;
    }

    /// <summary>Destroys at once every object not marked to survive, and tells the others.</summary>
    public void Replace()
    {
        foreach (var root in roots.ToArray())
            if (!root.Survives)
                root.DestroyNow();
        Tell(component => component.CallSceneReplaced());
    }

    /// <summary>Grows with every change of the tree or of what is active in it, so that sorted lists know when they are old.</summary>
    public int Version { get; internal set; }

    internal int NextId() => ++lastId;

    internal List<SceneObject> RootList => roots;

    internal void Tell(Action<Component> call)
    {
        foreach (var root in roots.ToArray())
            foreach (var component in root.GetAllBelow<Component>(hidden: true))
                if ((component.Life & Component.State.Created) != 0 && !component.IsGone)
                    call(component);
    }

    /// <summary>Runs the hooks that are due after an object, and all below it, may have become active or inactive.</summary>
    internal void Refresh(SceneObject top)
    {
        // A hook that comes here again finds no spare list and makes its own.
        var things = spareList ?? [];
        spareList = null;
        Collect(top, things);
        if (top.IsActive)
        {
            foreach (var thing in things)
                Create(thing);
            foreach (var thing in things)
                foreach (var component in thing.ComponentArray)
                    Refresh(component);
        }
        else
            foreach (var thing in things)
                foreach (var component in thing.ComponentArray)
                {
                    Refresh(component);
                    component.StopAllRoutines();
                }
        things.Clear();
        spareList = things;
    }

    /// <summary>Runs the hooks that are due for one component.</summary>
    internal void Refresh(Component component)
    {
        if (component.IsGone)
            return;
        var shouldBeActive = component.Enabled && component.Object.IsActive;
        if (shouldBeActive && (component.Life & Component.State.Created) == 0)
            Create(component);
        // Created may have switched the component or its object off.
        shouldBeActive = component.Enabled && component.Object.IsActive;
        if (shouldBeActive == component.IsActive)
            return;
        var hooks = component.Kind.Hooks;
        if (shouldBeActive)
        {
            if ((component.Life & Component.State.Started) == 0)
                waitingForStart.Add(component);
            updated.Add(component, hooks);
            lateUpdated.Add(component, hooks);
            fixedUpdated.Add(component, hooks);
            component.CallActivated();
        }
        else
        {
            updated.Remove(component, hooks);
            lateUpdated.Remove(component, hooks);
            fixedUpdated.Remove(component, hooks);
            component.CallDeactivated();
        }
    }

    internal void Condemn(SceneObject thing) => condemnedObjects.Add(thing);
    internal void Condemn(Component component) => condemnedComponents.Add(component);

    internal void FixedUpdate()
    {
        RunStarts();
        foreach (var component in fixedUpdated.Walk())
            component.CallFixedUpdated();
    }

    internal void Update()
    {
        RunStarts();
        foreach (var component in updated.Walk())
            component.CallUpdated();
    }

    internal void LateUpdate()
    {
        RunStarts();
        foreach (var component in lateUpdated.Walk())
            component.CallLateUpdated();
    }

    /// <summary>Destroys what was marked for destruction.</summary>
    internal void Bury()
    {
        for (var i = 0; i < condemnedObjects.Count; i++)
            condemnedObjects[i].DestroyNow();
        condemnedObjects.Clear();
        for (var i = 0; i < condemnedComponents.Count; i++)
            if (!condemnedComponents[i].IsGone)
                condemnedComponents[i].Object.RemoveNow(condemnedComponents[i]);
        condemnedComponents.Clear();
    }

    internal void Clear()
    {
        while (roots.Count > 0)
            roots[^1].DestroyNow();
    }

    void Create(SceneObject thing)
    {
        foreach (var component in thing.ComponentArray)
            if (thing.IsActive && !component.IsGone && (component.Life & Component.State.Created) == 0)
                Create(component);
    }

    void Create(Component component)
    {
        component.Serial = ++lastSerial;
        component.CallCreated();
    }

    void RunStarts()
    {
        if (waitingForStart.Count == 0)
            return;
        // One that starts others in its own hook has them started in the same round.
        for (var i = 0; i < waitingForStart.Count; i++)
        {
            var component = waitingForStart[i];
            if (component.IsActive && (component.Life & Component.State.Started) == 0)
                component.CallStarted();
        }
        waitingForStart.Clear();
    }

    static void Collect(SceneObject thing, List<SceneObject> into)
    {
        into.Add(thing);
        foreach (var child in thing.ChildList)
            if (child.ActiveSelf)
                Collect(child, into);
    }
}
