namespace TMatch;

/// <summary>The list of all that can be bought on the ferry.</summary>
public abstract class ShopBaseView : UIPopup
{
    const string CoinRow = "TMatch/Prefabs/UIShopCoinItem2", PackRow = "TMatch/Prefabs/UIShopPropItem1", GreatPackRow = "TMatch/Prefabs/UIShopPropItem2";

    /// <summary>A product that stands out.</summary>
    const int Great = 1;

    [ComponentBinder("Content")] SceneObject content = null!;

    /// <summary>Builds the rows. What the player has bought as often as he may is not among them.</summary>
    protected void Init()
    {
        foreach (var product in TMatchModel.Instance.IAP.GetIAPItemDatas().Where(TMatchModel.Instance.IAP.IsForSale))
            switch (CommonUtils.GetIAPShopType(product))
            {
                case IAPShopType.Coin:
                    Add<ShopCoinItemView>(CoinRow, product);
                    break;
                case IAPShopType.Pack:
                    Add<ShopPackItemView>(CommonUtils.GetShopBgType(product) == Great ? GreatPackRow : PackRow, product);
                    break;
            }
    }

    void Add<T>(string template, Shop product) where T : ShopItemView, new()
    {
        if (ResourcesManager.Instance.LoadResource<Template>(template)?.Make(content) is { } row)
            AddChildView<T>(row, new ShopItemViewParam(product));
    }
}
