/// <summary>A short message with one or two answers.</summary>
public class UIPopupMsgBoxController : UIWindowController, ISampled
{
    /// <summary>What a message box says and offers. Texts are keys, which follow the language, or ready to show.</summary>
    public class PopupInfo
    {
        public string? content;
        public string? txtOk;
        public string? txtCancel;
        /// <summary>
        /// Only sets whether the button is seen. Show fills in its text either way, with null as an
        /// empty text.
        /// </summary>
        public bool showCancel;
        public bool showClose = true;
        /// <summary>
        /// When false, OnBack answers true without asking the base window, so the back key runs
        /// neither callback. It is independent of showClose, which hides only the button.
        /// </summary>
        public bool canBackClose = true;

        /// <summary>Runs once the box has gone, as <see cref="onButtonCancel"/> does, which also answers the close button.</summary>
        public Action? onButtonOk;
        public Action? onButtonCancel;
    }

    SceneObject _goClose = null!, _goCancel = null!;
    LocalizeText _txtContent = null!, _txtOk = null!, _txtCancel = null!;
    /// <summary>
    /// Starts as an empty message, so that OnBack and the buttons have something to read before
    /// Show has run.
    /// </summary>
    PopupInfo shown = new();

    public static void Popup(PopupInfo info)
    {
        // The message is handed over after the window opens, not as an argument of opening. If no
        // box comes back, the message is dropped and neither callback runs.
        if (UIManager.Instance.OpenHomeWindow(UINameConst.UIMsgBox) is UIPopupMsgBoxController box)
            box.Show(info);
    }

    public override bool OnBack() => !shown.canBackClose || base.OnBack();

    protected override void PrivateAwake()
    {
        _txtContent = GetItem<LocalizeText>("GeneralPopupContent/Text");
        _txtOk = GetItem<LocalizeText>("GeneralPopupContent/ButtonGroup/ButtonOK/Text");
        _txtCancel = GetItem<LocalizeText>("GeneralPopupContent/ButtonGroup/ButtonCancel/Text");
        // The buttons are bound once and read the shown message when clicked, so each answer
        // belongs to the message that Show set last.
        BindEvent("GeneralPopupContent/ButtonGroup/ButtonOK", action: _ => Close(shown.onButtonOk));
        _goCancel = BindEvent("GeneralPopupContent/ButtonGroup/ButtonCancel", action: _ => Close(shown.onButtonCancel))!;
        _goClose = BindEvent("GeneralPopupContent/BgPopupBoand/ButtonClose", action: _ => Close(shown.onButtonCancel))!;
    }

    void Show(PopupInfo info)
    {
        shown = info;
        _txtContent.SetTerm(info.content ?? "");
        _txtOk.SetTerm(info.txtOk ?? "");
        _txtCancel.SetTerm(info.txtCancel ?? "");
        _goCancel.ActiveSelf = info.showCancel;
        _goClose.ActiveSelf = info.showClose;
        GetItem<Animator>("GeneralPopupContent").Play(UIAnimationConst.Appear);
    }

    /// <summary>
    /// The window closes before the callback runs, because the callback may call Popup itself, and
    /// a close after that could take the new message away.
    /// </summary>
    void Close(Action? callback)
    {
        CloseWindowWithinUIMgr(destroy: true);
        callback?.Invoke();
    }

    public static void OpenSample() => Popup(new()
    {
        content = "UI_POPUP_FB_FAILED_Content",
        txtOk = "UI_BUTTON_Retry",
        txtCancel = "UI_button_cancel",
        showCancel = true,
    });
}
