using System.Numerics;

namespace Willowmend.Engine;

/// <summary>What can happen to an element of the interface.</summary>
public enum UiEventKind
{
    /// <summary>A finger went down on it.</summary>
    Press,
    /// <summary>The finger that went down on it was lifted, wherever it is by then.</summary>
    Release,
    /// <summary>The finger was lifted where it went down, and nothing else was dragged meanwhile.</summary>
    Click,
    /// <summary>A finger came onto it or something below it; comes to all elements up the tree.</summary>
    Enter,
    /// <summary>The finger left it or was lifted.</summary>
    Exit,
    DragBegin,
    /// <summary>The finger moved on during a drag.</summary>
    Drag,
    DragEnd,
    /// <summary>Comes once a frame between press and release.</summary>
    Held,
    /// <summary>The mouse wheel was turned over it.</summary>
    Scroll,
    /// <summary>It was pressed or chosen by code, and gets the keys now.</summary>
    Select,
    Deselect,
    /// <summary>Enter was struck while it was selected.</summary>
    Submit,
}

/// <summary>One finger's doings on the interface, from press to release. The same record comes with all events between.</summary>
public sealed class UiEvent
{
    public UiEventKind Kind { get; internal set; }

    /// <summary>Which finger; 0 is the first one, or the mouse.</summary>
    public int Touch { get; internal init; }

    /// <summary>Where the finger is on the screen.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Where it went down.</summary>
    public Vector2 PressPosition { get; internal init; }

    /// <summary>How far it moved in this frame.</summary>
    public Vector2 Movement { get; internal set; }

    /// <summary>The point of the interface under the finger, in the world.</summary>
    public Vector3 WorldPoint => Interface.ToWorld(Position);

    /// <summary>The topmost element under the finger, or null. Who gets the event may be one of its parents.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>The element that took the press.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The element that is dragged, once the finger has moved far enough.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>Notches of the mouse wheel, above 0 away from the player.</summary>
    public float Notches { get; internal init; }
}

/// <summary>A component that answers events of its object. The first object up the tree with one that takes a kind gets it.</summary>
public interface IUiHandler
{
    bool Takes(UiEventKind kind);
    void Take(UiEvent happened);
}

/// <summary>Sends events to elements.</summary>
public static class UiEvents
{
    /// <summary>The object itself or the first one above that takes events of this kind; null when none does.</summary>
    public static SceneObject? HandlerOf(this SceneObject? from, UiEventKind kind)
    {
        for (var at = from; at.Exists(); at = at.Parent)
            if (at.Takes(kind))
                return at;
        return null;
    }

    /// <summary>Gives the event to the first object up the tree that takes its kind, and answers which one that was.</summary>
    public static SceneObject? Send(this SceneObject? from, UiEventKind kind, UiEvent happened)
    {
        var handler = from.HandlerOf(kind);
        handler?.Give(kind, happened);
        return handler;
    }

    /// <summary>Calls the action for every event of this kind on this object, after those that were there before.</summary>
    public static void On(this SceneObject thing, UiEventKind kind, Action<UiEvent> action) => thing.GetOrAdd<UiListener>().Add(kind, action);

    /// <summary>Gives the event to this object alone. Handlers may send the same record on as another kind.</summary>
    internal static void Give(this SceneObject to, UiEventKind kind, UiEvent happened)
    {
        var before = happened.Kind;
        happened.Kind = kind;
        foreach (var component in to.ComponentArray)
            if (component is IUiHandler handler && component.IsActive && handler.Takes(kind))
                try { handler.Take(happened); }
                catch (Exception error) { Log.Error($"{kind} of {component} failed", error); }
        happened.Kind = before;
    }

    static bool Takes(this SceneObject thing, UiEventKind kind)
    {
        foreach (var component in thing.ComponentArray)
            if (component is IUiHandler handler && component.IsActive && handler.Takes(kind))
                return true;
        return false;
    }
}
