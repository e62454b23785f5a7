namespace TMatch;

/// <summary>Hears of touches on its own object, but not on what lies on it.</summary>
public sealed class UIPopupBGClickHandler : Component
{
    public Action? handle;

    protected override void Created() => Object.On(UiEventKind.Click, happened =>
    {
        if (happened.Target == Object && Object.Get<Group>() is not { Interactable: false })
            handle?.Invoke();
    });
}
