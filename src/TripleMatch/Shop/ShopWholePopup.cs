namespace TMatch;

/// <summary>The whole shop, by itself.</summary>
[AssetAddress("TMatch/Prefabs/UIShopPopup")]
public sealed class ShopWholePopup : ShopBaseView
{
    [ComponentBinder("CurrencyCoin")] SceneObject coin = null!;
    [ComponentBinder("MoreButton")] SceneObject moreButton = null!;

    protected override Action? EmptyCloseAction => CloseOnClick;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        moreButton.ActiveSelf = false;
        coin.Add<CoinNum>().HideAdd();
        Init();
    }

    [ComponentBinder("CloseButton")]
    void CloseOnClick() => UIViewSystem.Instance.Close<ShopWholePopup>();
}
