/// <summary>One text that explains something, until the player has read it.</summary>
public class UICommonTpsController : UIWindowController, ISampled
{
    LocalizeText _contentText = null!;
    Action? _closeAction;

    /// <param name="key">Of the text.</param>
    /// <param name="closeAction">Runs just before the tip closes.</param>
    public static void OpenCommonTips(string key, Action? closeAction = null) =>
        UIManager.Instance.OpenHomeWindow(UINameConst.UICommonTps, key, closeAction);

    public override void ClickUIMask() => CloseWindowWithinUIMgr(destroy: true, _closeAction);

    protected override void PrivateAwake()
    {
        _contentText = GetItem<LocalizeText>("Root/Text");
        BindEvent("Root/Button", action: _ => ClickUIMask());
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        _closeAction = (Action?)objs[1];
        _contentText.SetTerm((string)objs[0]!);
    }

    public static void OpenSample() => OpenCommonTips("UI_RefillLives_text");
}
