/// <summary>A button that a film hides behind: it is there, or can be pressed, only while one may be shown at its place.</summary>
public class UIAdRewardButton : Component
{
    public enum ButtonStyle { Hide, Disable }

    string place = "";
    ButtonStyle style;
    Func<bool>? check;

    /// <summary>Makes a button show films, in place of whatever it did before.</summary>
    /// <param name="cb">Hears whether the player saw the film to its end.</param>
    /// <param name="check">Can keep films away.</param>
    /// <param name="onBtnClick">Runs before the film.</param>
    public static UIAdRewardButton Create(string pos, ButtonStyle style, SceneObject go, Action<bool> cb, Func<bool>? check = null, Action? onBtnClick = null)
    {
        var made = go.GetOrAdd<UIAdRewardButton>();
        (made.place, made.style, made.check) = (pos, style, check);
        var button = go.Get<Button>()!;
        button.RemoveListeners();
        button.Clicked += () =>
        {
            onBtnClick?.Invoke();
            if (made.CanPlay())
                AdSubSystem.Instance.PlayRV(pos, cb);
            else
                cb(false);
        };
        made.Repeat(nameof(Look), 0, 1, made.Look);
        return made;
    }

    bool CanPlay() => AdSubSystem.Instance.CanPlayRV(place) && check?.Invoke() != false;

    void Look()
    {
        if (style == ButtonStyle.Hide)
            Object.ActiveSelf = CanPlay();
        else
            Object.Get<Button>()!.Interactable = CanPlay();
    }
}
