/*
 * Keeps one handler list per event kind, made at the first Add; Takes accepts only kinds whose
 * list is not empty.
 */
namespace Willowmend.Engine;

/// <summary>Calls handlers that code added for events of its object.</summary>
public sealed class UiListener : Component, IUiHandler
{
    /// <summary>
    /// Indexed by kind, so Submit must stay the highest value, or Add throws for kinds above it.
    /// </summary>
    readonly Listeners<UiEvent>?[] listeners = new Listeners<UiEvent>?[(int)UiEventKind.Submit + 1];

    public void Add(UiEventKind kind, Action<UiEvent> handler) => (listeners[(int)kind] ??= new()).Add(handler);
    public void Remove(UiEventKind kind, Action<UiEvent> handler) => listeners[(int)kind]?.Remove(handler);
    public void Clear(UiEventKind kind) => listeners[(int)kind]?.Clear();

    bool IUiHandler.Takes(UiEventKind kind) => listeners[(int)kind] is { Count: > 0 };
    void IUiHandler.Take(UiEvent happened) => listeners[(int)happened.Kind]?.Call(happened);
}
