/// <summary>Holds the currency bar in use, for whoever shows, earns or pays something. Without a bar nothing happens.</summary>
public class CurrencyGroupManager : Manager<CurrencyGroupManager>
{
    /// <summary>Where the bar is shown.</summary>
    public enum CurrencyShowType { Home, Game }

    UICurrencyGroupController? bar;

    /// <summary>The bar in use; null while there is none.</summary>
    public UICurrencyGroupController? currencyController => bar.Exists() ? bar : null;

    /// <summary>Opens the bar, as it looks in the village.</summary>
    public void Show()
    {
        bar = UIManager.Instance.OpenHomeWindow<UICurrencyGroupController>(UINameConst.UICurrencyGroup);
        bar?.UpdateUI();
        UpdateShowType(CurrencyShowType.Home);
    }

    public void UpdateShowType(CurrencyShowType showType) => currencyController?.UpdateShowType(showType);

    public SceneObject? GetIconTransform(int resId) => currencyController?.GetIconTransform(resId);

    public void PlayShakeAnim(UICurrencyGroupController? curController, int resId) => (curController ?? currencyController)?.PlayShakeAnim(resId);

    public void SetCanvasSortOrder(int order) => currencyController?.SetCanvasSortOrder(order);
    public void RecoverCanvasSortOrder() => currencyController?.RecoverCanvasSortOrder();
}
