/// <summary>Stands over the village while that shows the river as it could be, and leads back to her.</summary>
public class MermaidMapPreviewController : UIWindowController
{
    public override void ClickUIMask() => AnimCloseWindow(static () =>
    {
        EventDispatcher.Instance.DispatchEvent(EventEnum.NODE_PREVIEW_END);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidMain);
    });
}
