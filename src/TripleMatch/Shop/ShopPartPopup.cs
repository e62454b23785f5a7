namespace TMatch;

/// <summary>The shop over whatever lacked coins.</summary>
[AssetAddress("TMatch/Prefabs/UIShopPopup")]
public sealed class ShopPartPopup : ShopBaseView
{
    [ComponentBinder("CurrencyCoin")] SceneObject coin = null!;

    protected override Action? EmptyCloseAction => CloseOnClick;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        coin.Add<CoinNum>().HideAdd();
        Init();
    }

    [ComponentBinder("CloseButton")]
    void CloseOnClick() => UIViewSystem.Instance.Close<ShopPartPopup>();

    [ComponentBinder("MoreButton")]
    internal void MoreOnClick()
    {
        CloseOnClick();
        UIViewSystem.Instance.Open<ShopWholePopup>();
    }
}
