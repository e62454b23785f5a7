using static CoolingTimeManager.CDType;

/// <summary>A window that asks the player for a favour, once. Whoever leaves it has answered, too.</summary>
public abstract class FavourController : UIWindowController
{
    /// <summary>Runs once the window has closed.</summary>
    public Action? OnClose { get; set; }

    /// <summary>The cool-down that keeps the window from coming twice a day.</summary>
    protected abstract string CoolTimeKey { get; }

    /// <summary>Notes that the player has answered.</summary>
    protected abstract void Finish();

    protected abstract void Agree();
    protected abstract void Decline();

    /// <summary>The player went without a word.</summary>
    protected abstract void Dismiss();

    /// <summary>A touch beside the window, or the back key.</summary>
    public override void ClickUIMask()
    {
        if (!canClickMask)
            return;
        Finish();
        Dismiss();
        base.ClickUIMask();
    }

    protected static bool IsCooling(string key) => CoolingTimeManager.Instance.IsCooling(OtherDay, key);
    protected static void Cool(string key) => CoolingTimeManager.Instance.UpdateCoolTime(OtherDay, key, Time.DeviceMilliseconds);

    protected override void PrivateAwake()
    {
        BindAnswer("Root/FirstButton", Agree);
        BindAnswer("Root/LaterButton", Decline);
        BindAnswer("Root/ButtonClose", Dismiss);
    }

    protected override void OnOpenWindow(params object?[] objs) => Cool(CoolTimeKey);
    protected override void OnCloseWindow(bool destroy) => OnClose?.Invoke();

    void BindAnswer(string button, Action answer) => BindEvent(button, action: _ =>
    {
        Finish();
        answer();
        AnimCloseWindow();
    });
}
