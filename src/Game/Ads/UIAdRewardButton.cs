/// <summary>Makes a button offer a video at one place of the game: it is there only while there is one, and plays it.</summary>
public class UIAdRewardButton : Component
{
    /// <summary>What becomes of the button while there is no video.</summary>
    public enum ButtonStyle { Hide, Disable }

    string Pos = "";
    ButtonStyle Style;
    Action<bool>? Cb;
    Func<bool>? customCheck;
    bool IsOutReward;
    Button Bt = null!;

    /// <param name="cb">Hears whether the video was watched, after what the place pays has been shown.</param>
    /// <param name="isOutReward">The caller pays the reward itself.</param>
    /// <param name="check">Whether the window can use a video now.</param>
    public static UIAdRewardButton Create(string pos, ButtonStyle style, SceneObject go, Action<bool>? cb, bool isOutReward, Func<bool>? check = null, Action? onBtnClick = null)
    {
        var made = go.GetOrAdd<UIAdRewardButton>();
        made.Init(pos, style, cb, isOutReward, check, onBtnClick);
        return made;
    }

    /// <summary>Looks now whether there is a video, and not only at the next full second.</summary>
    public void OnCheck()
    {
        if (Style == ButtonStyle.Disable)
            Bt.Interactable = Check();
        else
            Object.ActiveSelf = Check();
    }

    void Init(string pos, ButtonStyle style, Action<bool>? cb, bool isOutReward, Func<bool>? check, Action? onBtnClick)
    {
        Pos = pos;
        Style = style;
        Cb = cb;
        IsOutReward = isOutReward;
        customCheck = check;
        Bt = Object.Get<Button>() ?? throw new InvalidOperationException($"AdReward button not exist in:{Object.Name}");
        Bt.RemoveListeners();
        Bt.Clicked += () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            onBtnClick?.Invoke();
            OnClick();
        };
        AdPlacementMonitor.Bind(Object, pos, style == ButtonStyle.Disable ? Check : null);
        OnCheck();
        // Goes on while the button is hidden, which brings it back.
        Repeat("check", 1, 1, OnCheck);
    }

    bool Check() => customCheck?.Invoke() != false && AdLogicManager.Instance.ShouldShowRV(Pos, withBI: true);

    void OnClick()
    {
        if (!AdLogicManager.Instance.ShouldShowRV(Pos, withBI: true))
        {
            Cb?.Invoke(false);
            return;
        }
        AdSubSystem.Instance.PlayRV(Pos, Cb, IsOutReward);
        OnCheck();
    }
}
