/// <summary>Asks whether a bubble shall burst, and shows what would be lost.</summary>
public class UIPopupThumbtackController : UIWindowController, ISampled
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
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow<UIPopupThumbtackController>(UINameConst.UIPopupThumbtack)?.Init(() => { }, GameConfigManager.Instance.GetItemConfig(1006)!);
}
