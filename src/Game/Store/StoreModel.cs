/// <summary>Keeps what the player bought of things whose price starts anew every day.</summary>
public class StoreModel : Singleton<StoreModel>
{
    static StorageDictionary<int, StorageStoreItem> Records => StorageManager.Instance.GetStorage<StorageHome>().StoreItems;

    /// <summary>The record of a shop row for today.</summary>
    public StorageStoreItem GetStorageItem(int shopID)
    {
        var record = Records.GetOrAdd(shopID);
        if (record.BuyTime != 0 && !CommonUtils.IsSameDayWithToday(record.BuyTime))
            (record.BuyTime, record.BuyCount, record.PriceAdd, record.RvWatched) = (0, 0, 0, 0);
        return record;
    }

    /// <summary>Counts a purchase and raises the next price of the day.</summary>
    public void AddItemCount(int shopID, DailyShop row)
    {
        var record = GetStorageItem(shopID);
        record.PriceAdd += row.Price_idex.ElementAtOrDefault(record.BuyCount);
        record.BuyCount++;
        record.BuyTime = CommonUtils.GetTimeStamp();
    }
}
