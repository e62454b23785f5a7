/// <summary>A resource that is always sold for gems. Each purchase raises its price until the next day.</summary>
public sealed class DailyResource(DailyShop row)
{
    /// <summary>What is offered to the player. Whose settings know no such offer gets the first one of all, for these windows sell nothing else.</summary>
    public static DailyResource Find(Func<DailyShop, bool> isWanted) =>
        new(AdConfigHandle.Instance.GetDailyShops().Concat(AdConfigHandle.Rows<DailyShop>()).First(isWanted));

    public int Price => row.Price[1] + StoreModel.Instance.GetStorageItem(row.ShopItemId).PriceAdd;
    public int Amount => GlobalConfigManager.Instance.GetTableShopByID(row.ShopItemId)!.amount;

    /// <summary>Takes the gems and counts the purchase; the caller gives the resource. Who has too few is led to more, and the answer is false.</summary>
    public bool Pay(int price)
    {
        const int Gems = (int)UserData.ResourceId.Diamond;
        if (!UserData.Instance.CanAford(Gems, price))
        {
            BuyResourceManager.Instance.TryShowBuyResource(Gems, "", $"{row.ItemId}", "diamond_lack_flash", true, price);
            return false;
        }
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLackEnergyGem);
        UserData.Instance.CosumeRes(Gems, price, new(ItemChangeReason.ShopBuyEnergy));
        StoreModel.Instance.AddItemCount(row.ShopItemId, row);
        return true;
    }
}
