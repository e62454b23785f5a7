namespace Willowmend.Engine;

/// <summary>Calls its listeners when it is clicked. A button inside another one takes the click alone.</summary>
public sealed class Button : Widget
{
    readonly Listeners clicked = new();

    public Button() => (PressedTint, PressedScale) = (new(0.86f, 0.86f, 0.86f), 0.95f);

    /// <summary>Listeners run in the order in which they were added.</summary>
    public event Action Clicked
    {
        add => clicked.Add(value);
        remove => clicked.Remove(value);
    }

    /// <summary>Whether a click does anything.</summary>
    public bool HasListeners => clicked.Count > 0;

    /// <summary>Keeps the listeners that are there now through every <see cref="RemoveListeners"/>: those that belong to a template.</summary>
    public void KeepListeners() => clicked.KeepThese();

    /// <summary>Removes the listeners that code added.</summary>
    public void RemoveListeners() => clicked.Clear();

    /// <summary>Calls the listeners as a click would, whether or not the player could click now.</summary>
    public void Click() => clicked.Call();

    public override bool Takes(UiEventKind kind) => kind is UiEventKind.Click || base.Takes(kind);

    public override void Take(UiEvent happened)
    {
        if (happened.Kind != UiEventKind.Click)
            base.Take(happened);
        else if (IsUsable)
            Click();
    }
}
