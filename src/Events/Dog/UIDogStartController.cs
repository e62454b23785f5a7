/// <summary>Biscuit has smelled something.</summary>
public class UIDogStartController : EventInvitation<DogHopModel>, ISampled
{
    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => AnimCloseWindow(static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain)));
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDogPop);
        Model.Record.IsShowStartView = true;
    }

    public static void OpenSample()
    {
        DogSample.Begin(score: 0);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDogStart);
    }
}
