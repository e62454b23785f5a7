/// <summary>Biscuit has smelled something, and this is how long the smell stays.</summary>
public class UIDogStartPreviewController : EventWindow, ISampled
{
    static DogHopModel Model => DogHopModel.Instance;

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => AnimCloseWindow());
        CountDown("Root/TimeGroup/Text", Model.GetActivityLeftTimeString, static () => Model.GetActivityLeftTime() == 0, () => AnimCloseWindow());
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDogPop);
    }

    public static void OpenSample()
    {
        DogSample.Begin(score: 0);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDogStartPreview);
    }
}
