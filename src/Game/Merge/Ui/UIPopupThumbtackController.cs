/// <summary>Asks whether a bubble shall burst, and shows what would be lost.</summary>
public class UIPopupThumbtackController : UIWindowController
{
    Action? _callBack;

    /// <param name="callBack">Runs once the window has closed on a yes.</param>
    public void Init(Action callBack, TableMergeItem curMergeItem)
    {
        _callBack = callBack;
        GetItem<Image>("Root/Content/Icon").Sprite = MergeConfigManager.Instance.GetIcon(curMergeItem.id);
    }

    protected override void PrivateAwake()
    {
        BindClick("Root/ButtonGroup/ButtonBreak", _ => AnimCloseWindow(() => _callBack?.Invoke()));
        BindClick("Root/ButtonGroup/ButtonCancel", _ => AnimCloseWindow());
        BindClick("Root/CloseButton", _ => AnimCloseWindow());
    }
}
