namespace TMatch;

/// <summary>What can be bought on the ferry, and how often the player did.</summary>
public sealed class IAPModel
{
    static StorageDictionary<int, int> PurchasedTimes => Saved.TMatch.Shop.PurchasedTimes;

    /// <summary>What the store sells and the tables of this game know, in their order.</summary>
    public IEnumerable<Shop> GetIAPItemDatas() =>
        from config in TMatchConfigManager.Instance.ShopConfigList
        where StoreModel.Instance.GetShopConfigById(config.id)?.productType == (int)StoreModel.eProductType.TMatchBundle
        let product = ProductOf(config.id)
        where product != null
        select product;

    public static Shop? ProductOf(int id) => TMatchShopConfigManager.Instance.ShopList.FirstOrDefault(row => row.id == id);

    public int GetPurchasedTimes(int shopId) => PurchasedTimes.GetValue(shopId);
    public void AddPurchasedTimes(int shopId, int cnt) => PurchasedTimes.AddValue(shopId, cnt);

    /// <summary>False when the player has bought it as often as anybody may.</summary>
    public bool IsForSale(Shop product) => product.lmtNum == 0 || GetPurchasedTimes(product.id) < product.lmtNum;
}
