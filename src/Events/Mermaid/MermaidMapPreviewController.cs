/// <summary>Stands over the village while that shows the river as it could be, and leads back to her.</summary>
public class MermaidMapPreviewController : UIWindowController
{
    static DecoWorld? Village => DecoManager.Instance.CurrentWorld;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    public override void ClickUIMask() => AnimCloseWindow(static () =>
    {
        EventDispatcher.Instance.DispatchEvent(EventEnum.NODE_PREVIEW_END);
        Village?.FocusDefaultCameraSize(static _ => { });
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidMain);
    });

    /// <summary>The camera has come to one of her places; all of them are to be seen.</summary>
    protected override void OnOpenWindow(params object?[] objs) => Village?.FocusArea(DecoWorld.EventArea);
}
