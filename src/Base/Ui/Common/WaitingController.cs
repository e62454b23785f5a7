/// <summary>Keeps the player waiting while something is fetched, but not for ever.</summary>
public class WaitingController : UIWindowController
{
    const float SecondsPerTurn = 1.8f;

    Group group = null!;
    float timeout;
    float waited;

    /// <summary>Runs when the time is up.</summary>
    public Action? FinishAction { get; set; }

    public override bool OnBack() => true;

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        GetItem("Wheel")!.SpinBy(-360, SecondsPerTurn).Loop();
        group = GetItem<Group>(Object);
        EventDispatcher.Instance.DispatchEvent(EventEnum.NOTICE_POPUP);
    }

    /// <summary>Takes the longest wait in seconds, then the seconds before anything is seen.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        waited = 0;
        timeout = objs is [float seconds, ..] ? seconds : 30;
        group.KillTweens();
        group.Alpha = 1;
        if (objs is not [_, float delay and > 0, ..])
            return;
        group.Alpha = 0;
        group.FadeTo(1, 0.2f).Delay(delay).Unscaled();
    }

    protected override void Updated()
    {
        waited += Time.Delta;
        if (waited < timeout)
            return;
        var finished = FinishAction;
        FinishAction = null;
        CloseWindowWithinUIMgr();
        finished?.Invoke();
    }
}
