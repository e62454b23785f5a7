/// <summary>Tells that presents wait on the board, and leads there.</summary>
public class UIPopupBoxController : UIWindowController
{
    protected override void PrivateAwake() => BindEvent("Root/ButtonGroup/ButtonAds", action: _ =>
    {
        CloseWindowWithinUIMgr(destroy: true);
        SceneFsm.mInstance.TransitionGame();
    });
}
