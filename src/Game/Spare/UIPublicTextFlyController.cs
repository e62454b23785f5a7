/// <summary>Short messages that float up one after the other. The window goes a few seconds after the last one.</summary>
public class UIPublicTextFlyController : UIWindowController, ISampled
{
    const float _lateCloseTime = 5;
    const int _maxMsgCount = 10;

    SceneObject _goTemplate = null!;
    Routine _coLateClose = Routine.Ended;
    int _curCount;

    /// <summary>Shows a text, or that of a key. More than ten at a time are not shown.</summary>
    public static void Popup(string msg) =>
        (UIManager.Instance.GetOpenedWindowByPath<UIPublicTextFlyController>(UINameConst.UIPublicTextFly)
            ?? UIManager.Instance.OpenHomeWindow<UIPublicTextFlyController>(UINameConst.UIPublicTextFly))?._OnPopup(msg);

    protected override void PrivateAwake()
    {
        _goTemplate = GetItem("Animator")!;
        _goTemplate.ActiveSelf = false;
    }

    void _OnPopup(string msg)
    {
        if (_curCount == _maxMsgCount)
            return;
        _curCount++;
        var text = _goTemplate.Copy(_goTemplate.Parent);
        text.ActiveSelf = true;
        text.Find("Root/TxtType")!.GetOrAdd<LocalizeText>().SetTerm(msg);
        text.Get<Animator>()?.Play(UIAnimationConst.Appear);
        _coLateClose.Stop();
        _coLateClose = StartRoutine(_LateClose());
    }

    IEnumerator _LateClose()
    {
        yield return Wait.Seconds(_lateCloseTime);
        CloseWindowWithinUIMgr(destroy: true);
    }

    public static void OpenSample() => Popup("UI_board_full");
}
