/*
 * Puts one action behind a click lock that belongs to the runtime, which is why guarded buttons
 * share it. Add attaches the component or reuses it, and Created wires the button. The handler
 * reads the fields at click time, so a second Add swaps the action without adding a listener.
 */
namespace TMatch;

/// <summary>Guards a button: of all guarded ones together, one click gets through in half a second.</summary>
public sealed class ButtonUtils : Component
{
    Action? onClick;
    bool isPlayDefaultAudio;

    public static float LimitTouchTime
    {
        get => Runtime.Current.Input.ClickLock.Seconds;
        set => Runtime.Current.Input.ClickLock.Seconds = value;
    }

    /// <summary>Makes the action all that a button does.</summary>
    public static ButtonUtils? Add(SceneObject? button, Action onClick, bool isPlayDefaultAudio = true)
    {
        if (!button.Exists())
            return null;
        var guard = button.GetOrAdd<ButtonUtils>();
        (guard.onClick, guard.isPlayDefaultAudio) = (onClick, isPlayDefaultAudio);
        return guard;
    }

    public static ButtonUtils? Add(Button? button, Action onClick, bool isPlayDefaultAudio = true) => Add(button?.Object, onClick, isPlayDefaultAudio);

    protected override void Created()
    {
        if (Object.Get<Button>() is not { } button)
            return;
        // Drops listeners bound earlier, which would otherwise run beside the action and past the
        // lock.
        button.RemoveListeners();
        button.Clicked += () =>
        {
            // Asked before the sound, so a refused click is silent too.
            if (!Runtime.Current.Input.ClickLock.Pass())
                return;
            if (isPlayDefaultAudio)
                AudioManager.Instance.PlayBtnTap();
            onClick?.Invoke();
        };
    }
}
