/// <summary>A message or a question. A second one takes the place of the first, unless that needs an answer: then it waits.</summary>
public class UIPopupNoticeController : UIWindow, ISampled
{
    /// <summary>What was asked while one needed an answer.</summary>
    readonly Queue<NoticeUIData> waiting = new();
    SceneObject closeButton = null!, cancelButton = null!;
    LocalizeText cancelText = null!, okText = null!, descText = null!, titleText = null!;
    Image cancelImage = null!, okImage = null!;

    public NoticeUIData Data { get; private set; } = new();

    public static void Show(NoticeUIData data)
    {
        // A notice that is closing does not count as needing an answer. Otherwise the Show in GoOn
        // could put the next notice back into the queue of the window that is just leaving.
        if (UIManager.Instance.GetOpenedWindowByPath<UIPopupNoticeController>(UINameConst.UINotice) is { IsLockSystemBack: true, IsClosing: false } open)
            open.waiting.Enqueue(data);
        else
            UIManager.Instance.OpenHomeWindow<UIPopupNoticeController>(UINameConst.UINotice)?.SetData(data);
    }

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
        // Data is read at the click and not when binding, so after another SetData the same button
        // runs the newer callback.
        BindEvent("Root/ButtonGroup/ButtonNew", action: _ => Close(Data.OKCallback));
        (cancelText, cancelImage) = (TextAt("Root/ButtonGroup/ButtonReturn/Text"), FindObj("Root/ButtonGroup/ButtonReturn/UIBg")!.Get<Image>()!);
        (okText, okImage) = (TextAt("Root/ButtonGroup/ButtonNew/Text"), FindObj("Root/ButtonGroup/ButtonNew/UIBg")!.Get<Image>()!);
        (descText, titleText) = (TextAt("Root/MiddleGroup/TextHint"), TextAt("Root/BgPopupBoand/TextTitle"));
    }

    protected override void OnOpenWindow(params object?[] objs) => EventDispatcher.Instance.DispatchEventImmediately(EventEnum.NOTICE_POPUP);

    /// <summary>
    /// Adds the LocalizeText if the object has none, so the template must have an object at the
    /// path but not the component.
    /// </summary>
    LocalizeText TextAt(string path) => FindObj(path)!.GetOrAdd<LocalizeText>();

    void ReloadUi()
    {
        // Show looks at this property of the window, not at Data, to decide whether a later notice
        // has to wait.
        IsLockSystemBack = Data.IsLockSystemBack;
        descText.SetTerm(Data.DescString);
        if (Data.TitleString != "")
            titleText.SetTerm(Data.TitleString);
        closeButton.ActiveSelf = Data.HasCloseButton;
        cancelButton.ActiveSelf = Data.HasCancelButton;
        okText.SetTerm(Data.OKButtonText ?? "UI_button_ok");
        cancelText.SetTerm(Data.CancelButtonText ?? "UI_button_no");
        // Without a sprite of its own the button keeps the one it has now.
        okImage.Sprite = Data.OkButtonSprite ?? okImage.Sprite;
        cancelImage.Sprite = Data.CancelButtonSprite ?? cancelImage.Sprite;
        // An order of 200 with an extraSiblingIndex of 5 gives 205; at 0 or below the canvas is
        // left alone.
        if (Data.sortingOrder > 0)
            Canvas.Order = Data.sortingOrder + UIManager.Instance.extraSiblingIndex;
    }

    void OnClickCloseButton() => Close(Data.CancelCallback);

    /// <summary>
    /// The callback was picked at the click, so a change of Data during the animation does not
    /// change it. Both ways of closing must end in GoOn, or the waiting notices would be lost with
    /// this window.
    /// </summary>
    void Close(Action? callback)
    {
        if (!Data.NoTweenClose)
        {
            AnimCloseWindow(() => GoOn(callback));
            return;
        }
        CloseWindowWithinUIMgr(destroy: true);
        GoOn(callback);
    }

    /// <summary>
    /// The queue belongs to this window, so what is left must move on. With B, C and D waiting, B
    /// is shown and C and D go into the queue of the open notice. If the callback has opened one
    /// that needs an answer, B joins its queue first, and the order stays B, C, D.
    /// </summary>
    void GoOn(Action? callback)
    {
        callback?.Invoke();
        if (!waiting.TryDequeue(out var next))
            return;
        Show(next);
        // Each is seen, so that the others wait for this one.
        if (UIManager.Instance.GetOpenedWindowByPath<UIPopupNoticeController>(UINameConst.UINotice) is { } open)
            foreach (var notice in waiting)
                open.waiting.Enqueue(notice);
    }

    public static void OpenSample() => CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_errmsg_duplicate_login_native", HasCancelButton = true });
}
