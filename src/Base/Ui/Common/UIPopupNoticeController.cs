/// <summary>A message or a question. A second one takes the place of the first.</summary>
public class UIPopupNoticeController : UIWindow
{
    SceneObject closeButton = null!, cancelButton = null!;
    LocalizeText cancelText = null!, okText = null!, descText = null!, titleText = null!;
    Image cancelImage = null!, okImage = null!;

    public NoticeUIData Data { get; private set; } = new();

    public void SetData(NoticeUIData data)
    {
        Data = data;
        ReloadUi();
    }

    /// <summary>The back key does what the close button does.</summary>
    public override bool OnBack()
    {
        OnClickCloseButton();
        return true;
    }

    protected override void PrivateAwake()
    {
        closeButton = BindEvent("Root/BgPopupBoand/ButtonClose", action: _ => OnClickCloseButton())!;
        cancelButton = BindEvent("Root/ButtonGroup/ButtonReturn", action: _ => OnClickCloseButton())!;
        BindEvent("Root/ButtonGroup/ButtonNew", action: _ => Close(Data.OKCallback));
        (cancelText, cancelImage) = (TextAt("Root/ButtonGroup/ButtonReturn/Text"), FindObj("Root/ButtonGroup/ButtonReturn/UIBg")!.Get<Image>()!);
        (okText, okImage) = (TextAt("Root/ButtonGroup/ButtonNew/Text"), FindObj("Root/ButtonGroup/ButtonNew/UIBg")!.Get<Image>()!);
        (descText, titleText) = (TextAt("Root/MiddleGroup/TextHint"), TextAt("Root/BgPopupBoand/TextTitle"));
    }

    protected override void OnOpenWindow(params object?[] objs) => EventDispatcher.Instance.DispatchEventImmediately(EventEnum.NOTICE_POPUP);

    LocalizeText TextAt(string path) => FindObj(path)!.GetOrAdd<LocalizeText>();

    void ReloadUi()
    {
        IsLockSystemBack = Data.IsLockSystemBack;
        descText.SetTerm(Data.DescString);
        if (Data.TitleString != "")
            titleText.SetTerm(Data.TitleString);
        closeButton.ActiveSelf = Data.HasCloseButton;
        cancelButton.ActiveSelf = Data.HasCancelButton;
        okText.SetTerm(Data.OKButtonText ?? "UI_button_ok");
        cancelText.SetTerm(Data.CancelButtonText ?? "UI_button_no");
        okImage.Sprite = Data.OkButtonSprite ?? okImage.Sprite;
        cancelImage.Sprite = Data.CancelButtonSprite ?? cancelImage.Sprite;
        if (Data.sortingOrder > 0)
            Canvas.Order = Data.sortingOrder + UIManager.Instance.extraSiblingIndex;
    }

    void OnClickCloseButton() => Close(Data.CancelCallback);

    void Close(Action? callback)
    {
        if (!Data.NoTweenClose)
        {
            AnimCloseWindow(callback);
            return;
        }
        CloseWindowWithinUIMgr(destroy: true);
        callback?.Invoke();
    }
}
