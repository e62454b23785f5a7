/// <summary>Calls its listeners in every frame in which it is held down.</summary>
public class ButtonLongPress : Component, IUiHandler
{
    /// <summary>
    /// Whoever adds a listener must remove it as well, or it goes on being called.
    /// </summary>
    readonly Listeners pressed = new();
    bool isPressing;

    public event Action onPress
    {
        add => pressed.Add(value);
        remove => pressed.Remove(value);
    }

    public bool Takes(UiEventKind kind) => kind is UiEventKind.Press or UiEventKind.Release or UiEventKind.Exit;
    /// <summary>
    /// Release and exit both clear the flag, so sliding off ends the calls.
    /// </summary>
    public void Take(UiEvent happened) => isPressing = happened.Kind == UiEventKind.Press;

    protected override void Updated()
    {
        if (isPressing)
            pressed.Call();
    }

    /// <summary>
    /// Otherwise a hold cut short here could resume later.
    /// </summary>
    protected override void Deactivated() => isPressing = false;
}
