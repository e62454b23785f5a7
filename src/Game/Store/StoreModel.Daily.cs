/// <summary>This part keeps what the player bought of things whose price starts anew every day.</summary>
public partial class StoreModel
{
    /// <summary>The record of a shop row for today.</summary>
    public StorageStoreItem GetStorageItem(int shopID)
    {
        var record = Saved.Home.StoreItems.GetOrAdd(shopID);
        if (!Utils.IsSameDay(record.BuyTime / 1000, Utils.GetTimeStampSeconds()))
            (record.BuyCount, record.PriceAdd, record.RvWatched) = (0, 0, 0);
        return record;
    }

    /// <summary>Counts a purchase and raises the next price of the day. What has no daily row keeps its price.</summary>
    public void AddItemCount(int shopID, DailyShop? dailyShop)
    {
        var record = GetStorageItem(shopID);
        record.PriceAdd += dailyShop?.Price_idex.ElementAtOrDefault(record.BuyCount) ?? 0;
        record.BuyCount++;
        record.BuyTime = Time.DeviceMilliseconds;
    }

    public int GetTodayBuyCount(int shopID) => GetStorageItem(shopID).BuyCount;
}
