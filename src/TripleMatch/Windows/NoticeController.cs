namespace TMatch;

public sealed class NoticeUIData
{
    public string DescString = "";
    public Action? OKCallback;
    public string? OKButtonText;
    public bool HasCancelButton;
    public Action? CancelCallback;
    public string? CancelButtonText;
    public bool HasCloseButton = true;

    /// <summary>Runs when the window has been closed.</summary>
    public Action? CloseCallback;

    /// <summary>The back key does nothing while the notice is there.</summary>
    public bool IsLockSystemBack;

    /// <summary>Both answers also close the window.</summary>
    public bool closeForDefault = true;
}

/// <summary>A short word, which may need an answer.</summary>
public sealed class NoticeController : UIWindow
{
    const string Close = "notice/Title/close", Cancel = "notice/ButtonObject/MapButton", Ok = "notice/ButtonObject/RetryButton";

    /// <summary>How long the answer is deaf after it was given.</summary>
    const float OkRest = 1;

    public NoticeUIData Data { get; private set; } = new();
    public override UIWindowLayer WindowLayer => UIWindowLayer.Notice;

    public static bool IsLockSystemBack => UIManager.Instance.GetOpenedWindow<NoticeController>() is { Data.IsLockSystemBack: true };

    public void SetData(NoticeUIData data)
    {
        Data = data;
        GetItem<LocalizeText>("notice/Text/Text").SetTerm(data.DescString);
        GetItem(Close)!.ActiveSelf = data.HasCloseButton;
        GetItem(Cancel)!.ActiveSelf = data.HasCancelButton;
        GetItem<LocalizeText>(Ok + "/BtnImage/Text").SetTerm(data.OKButtonText ?? "UI_button_ok");
        GetItem<LocalizeText>(Cancel + "/BtnImage/Text").SetTerm(data.CancelButtonText ?? "UI_button_no");
    }

    protected override void PrivateAwake()
    {
        BindClick(Close, _ => OnClose());
        BindClick(Cancel, _ => Answer(Data.CancelCallback));
        BindClick(Ok, button =>
        {
            button.Get<Button>()!.Rest(OkRest);
            Answer(Data.OKCallback);
        });
    }

    void Answer(Action? callback)
    {
        callback?.Invoke();
        if (Data.closeForDefault)
            OnClose();
    }

    void OnClose()
    {
        CloseWindowWithinUIMgr(destroy: true);
        Data.CloseCallback?.Invoke();
    }
}
