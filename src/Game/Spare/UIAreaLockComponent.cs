/// <summary>Fetches an area like its sister, but the land around it comes only when the camera does.</summary>
public class UIAreaLockComponent : UIAreaLoadingComponent
{
    protected override void TellOffline() => UIPublicTextFlyController.Popup("UI_explain_fail");

    protected override void RefreshAreaMask()
    {
        DecoManager.Instance.FindArea(AreaId)?.SetResReady();
        EventDispatcher.Instance.DispatchEvent(new BuildBubblesShown(true));
    }
}
