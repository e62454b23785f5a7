/// <summary>How the piggy bank works: the same piggy three times, empty, half and full.</summary>
public class UIPigBoxHelpController : UIWindowController
{
    protected override void OnOpenWindow(params object?[] objs) => EventDispatcher.Instance.DispatchEvent(EventEnum.NOTICE_POPUP);
}
