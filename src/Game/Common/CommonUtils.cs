/// <summary>Small helpers that windows and boards share.</summary>
public static partial class CommonUtils
{
    /// <summary>Shows a notice, or gives an open one something else to say.</summary>
    public static void OpenCommonConfirmWindow(NoticeUIData data) =>
        (UIManager.Instance.OpenHomeWindow(UINameConst.UINotice) as UIPopupNoticeController)?.SetData(data);
}
