/// <summary>This part looks for windows by their layers.</summary>
public partial class UIManager
{
    /// <summary>The topmost open window on a layer whose bit is not in the mask, or null.</summary>
    public UIWindow? GetTopWindow(int banLayerMask = 0) => GetTopWindow(window => (banLayerMask & LayerMask(window.uiWindowLayer)) == 0);

    public static int LayerMask(UIWindowLayer layer) => 1 << (int)layer;
}
