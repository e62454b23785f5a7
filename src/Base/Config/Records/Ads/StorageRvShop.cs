namespace ZorvanSDK.Storage;

/// <summary>A rewarded-video shop state with the same fields as the shop part of StorageAdData.</summary>
public partial class StorageRvShop : StorageBase
{
    long rVShopOpenTime; // As StorageAdData.RVShopOpenTime.
    readonly StorageList<int> curRVShopGotRecord = new(); // As StorageAdData.CurRVShopGotRecord.
    long lastRVShopPopupTime; // Not used.
    int curRVShopListIndex; // As StorageAdData.CurRVShopListIndex.
    int curRVShopListID; // As StorageAdData.CurRVShopListID.
    readonly StorageList<int> gotShopItem = new(); // As StorageAdData.GotShopItem.
    int lastPriceChange; // As StorageAdData.LastPriceChange.
    long lastPayTime; // Not used.
    int payTime; // As StorageAdData.PayTime.
    int currentPrice; // As StorageAdData.CurrentPrice.
    int currentType; // Not used.
    int unPayDays; // As StorageAdData.UnPayDays.
}
