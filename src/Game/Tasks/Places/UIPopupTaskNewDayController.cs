/// <summary>Welcomes a new day of the village, and calls back when it has gone by itself.</summary>
public class UIPopupTaskNewDayController : UIWindowController
{
    Action? _closeAction;

    public override void ClickUIMask() { }
    public override bool OnBack() => true;

    protected override void PrivateAwake() => CommonUtils.PlayAnimation(_animator!, UIAnimationConst.Appear, onEnd: () =>
    {
        CloseWindowWithinUIMgr(destroy: true);
        _closeAction?.Invoke();
    });

    protected override void OnOpenWindow(params object?[] objs) => _closeAction = objs.ElementAtOrDefault(0) as Action;
}
