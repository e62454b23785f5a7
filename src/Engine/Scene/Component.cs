using System.Collections;

namespace Willowmend.Engine;

/// <summary>
/// A part of a scene object. Its hooks run in this order: <see cref="Created"/> once, inside the call that adds it or
/// when its object is first active; <see cref="Activated"/>; <see cref="Started"/> once, after the creating call and
/// before its first update; the updates; <see cref="Deactivated"/>; <see cref="Destroyed"/>.
/// </summary>
public abstract class Component
{
    [Flags]
    internal enum State : byte { None, Created = 1, Active = 2, Started = 4, Gone = 8 }

    SceneObject? owner;
    RoutineHost? routines;
    bool enabled = true;

    internal readonly ComponentKind Kind;
    internal State Life;
    internal long Serial;

    protected Component() => Kind = ComponentKind.Of(GetType());

    /// <summary>The scene object that this component belongs to.</summary>
    public SceneObject Object => owner ?? throw new GoneException($"{GetType().Name} belongs to no scene object.");

    /// <summary>The component's own switch. Off, it gets no updates and draws nothing.</summary>
    [Field]
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (owner is { IsActive: true })
                Runtime.Current.Scene.Refresh(this);
        }
    }

    /// <summary>True while the component is enabled and its object and all parents are active.</summary>
    public bool IsActive => (Life & State.Active) != 0;

    /// <summary>False once the component was destroyed; ask through <see cref="Existence.Exists(Component?)"/>.</summary>
    internal bool IsGone => (Life & State.Gone) != 0;

    protected virtual void Created() { }
    protected virtual void Activated() { }
    protected virtual void Started() { }
    protected virtual void FixedUpdated() { }
    protected virtual void Updated() { }
    protected virtual void LateUpdated() { }
    protected virtual void Deactivated() { }
    protected virtual void Destroyed() { }

    /// <summary>The game was minimised or put away (true), or came back (false).</summary>
    protected virtual void Paused(bool paused) { }
    protected virtual void Focused(bool focused) { }
    protected virtual void Quitting() { }
    protected virtual void MemoryLow() { }

    /// <summary>The scene was replaced, and this component's object survived it.</summary>
    protected virtual void SceneReplaced() { }

    /// <summary>Starts a routine that stops for good when this object is hidden or destroyed. Its first step runs inside this call.</summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        routines ??= new RoutineHost(ToString());
        if (Object.IsActive)
            return routines.Start(steps);
        Log.Warning($"{this} is hidden, so its routine was not started.");
        return Routine.Ended;
    }

    public void StopAllRoutines() => routines?.StopAll();

    /// <summary>Calls the action after a delay and then again and again, also while hidden, until cancelled or destroyed. A timer of the same name is replaced.</summary>
    public TimerHandle Repeat(string name, float delay, float period, Action action)
    {
        CancelRepeat(name);
        return Runtime.Current.Timers.Add(this, name, delay, period, action);
    }

    public void CancelRepeat(string name) => Runtime.Current.Timers.Cancel(this, name);

    /// <summary>Calls the action once after this many scaled seconds, unless the component is destroyed before.</summary>
    public TimerHandle After(float seconds, Action action) => Runtime.Current.Timers.Add(this, null, seconds, null, action);

    /// <summary>Removes this component from its object at the end of the frame.</summary>
    public void Remove() => Runtime.Current.Scene.Condemn(this);

    /// <summary>Removes this component inside this call, so that another one may take its place in the same frame.</summary>
    public void RemoveNow()
    {
        if (!IsGone)
            Object.RemoveNow(this);
    }

    public override string ToString() => $"{GetType().Name} on \"{owner?.Path ?? "nothing"}\"";

    internal void Join(SceneObject to) => owner = to;

    /// <summary>Called whenever the object has another place or size.</summary>
    internal virtual void Moved() { }

    internal void CallCreated()
    {
        Life |= State.Created;
        try { Created(); }
        catch (Exception error) { Report("Created", error); }
    }

    internal void CallActivated()
    {
        Life |= State.Active;
        try { Activated(); }
        catch (Exception error) { Report("Activated", error); }
    }

    internal void CallStarted()
    {
        Life |= State.Started;
        try { Started(); }
        catch (Exception error) { Report("Started", error); }
    }

    internal void CallDeactivated()
    {
        Life &= ~State.Active;
        try { Deactivated(); }
        catch (Exception error) { Report("Deactivated", error); }
    }

    internal void CallDestroyed()
    {
        if ((Life & State.Created) != 0)
            try { Destroyed(); }
            catch (Exception error) { Report("Destroyed", error); }
        StopAllRoutines();
        Life |= State.Gone;
    }

    internal void CallFixedUpdated()
    {
        try { FixedUpdated(); }
        catch (Exception error) { Report("FixedUpdated", error); }
    }

    internal void CallUpdated()
    {
        try { Updated(); }
        catch (Exception error) { Report("Updated", error); }
    }

    internal void CallLateUpdated()
    {
        try { LateUpdated(); }
        catch (Exception error) { Report("LateUpdated", error); }
    }

    internal void CallPaused(bool paused) => Guard("Paused", () => Paused(paused));
    internal void CallFocused(bool focused) => Guard("Focused", () => Focused(focused));
    internal void CallQuitting() => Guard("Quitting", Quitting);
    internal void CallMemoryLow() => Guard("MemoryLow", MemoryLow);
    internal void CallSceneReplaced() => Guard("SceneReplaced", SceneReplaced);

    void Guard(string hook, Action call)
    {
        try { call(); }
        catch (Exception error) { Report(hook, error); }
    }

    void Report(string hook, Exception error) => Log.Error($"{hook} of {this} failed", error);
}
