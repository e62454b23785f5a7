namespace TMatch;

/// <summary>What a notice says, and what its buttons do.</summary>
public sealed class UINoticeData
{
    /// <summary>The usual title if it is empty.</summary>
    public string TitleString = "";
    public string DescString = "";
    public Action? OKCallback;
    public string? OKButtonText;
    public bool HasCancelButton;
    public Action? CancelCallback;
    public string? CancelButtonText;
    public bool HasCloseButton = true;
    public bool NoTweenClose;

    /// <summary>Runs as soon as any of the buttons was pressed.</summary>
    public Action? CloseCallback;
    public float Width = 660;
    public float Height = 600;

    /// <summary>The answer on the right goes to the left.</summary>
    public bool ReverseButton;
}

/// <summary>A notice in the ferry's colours, as large as it is asked to be.</summary>
public sealed class FrameWorkUINotice : UIWindow
{
    const string Close = "Root/BGGroup/Frame/BtClose", Cancel = "Root/ButtonGroup/NoButton", Ok = "Root/ButtonGroup/YesButton";

    bool isTouch;

    public UINoticeData Data { get; private set; } = new();
    public override UIWindowLayer WindowLayer => UIWindowLayer.Notice;
    public override int? FixedSortOrder => 9999;

    /// <summary>Shows a notice as the village does.</summary>
    public static void Open(UINoticeData data) => global::CommonUtils.OpenCommonConfirmWindow(new()
    {
        DescString = data.DescString,
        OKCallback = data.OKCallback,
        OKButtonText = data.OKButtonText,
        HasCancelButton = data.HasCancelButton,
        CancelCallback = data.CancelCallback,
        CancelButtonText = data.CancelButtonText,
    });

    public void SetData(UINoticeData data)
    {
        Data = data;
        GetItem<LocalizeText>("Root/BGGroup/Frame/Text").SetTerm(data.TitleString == "" ? "UI_common_notice" : data.TitleString);
        GetItem<LocalizeText>("Root/Scroll View/Viewport/DescribeText").SetTerm(data.DescString);
        GetItem(Close)!.ActiveSelf = data.HasCloseButton;
        GetItem(Cancel)!.ActiveSelf = data.HasCancelButton;
        GetItem<LocalizeText>(Ok + "/Text").SetTerm(data.OKButtonText ?? "UI_button_ok");
        GetItem<LocalizeText>(Cancel + "/Text").SetTerm(data.CancelButtonText ?? "UI_button_no");
        (data.Width, data.Height) = (Math.Clamp(data.Width, 500, 1280), Math.Clamp(data.Height, 400, 700));
        GetItem("Root")!.Rect!.Size = new(data.Width, data.Height);
        if (data.ReverseButton)
            GetItem(Ok)!.PutFirst();
        else
            GetItem(Ok)!.PutLast();
    }

    protected override void PrivateAwake()
    {
        BindClick(Ok, _ => Answer(Data.OKCallback));
        BindClick(Cancel, _ => Answer(Data.CancelCallback));
        BindClick(Close, _ => Answer(null));
    }

    protected override void OnOpenWindow(UIWindowData? data) => isTouch = false;

    /// <summary>The mildest answer that there is.</summary>
    protected override void OnBackButtonCallBack()
    {
        base.OnBackButtonCallBack();
        Answer(Data.HasCloseButton ? null : Data.HasCancelButton ? Data.CancelCallback : Data.OKCallback);
    }

    protected override bool PlayRootAnimation => !Data.NoTweenClose;

    /// <summary>Only the first answer counts.</summary>
    void Answer(Action? callback)
    {
        if (isTouch)
            return;
        isTouch = true;
        callback?.Invoke();
        CloseWindowWithinUIMgr(destroy: true);
        Data.CloseCallback?.Invoke();
    }
}
