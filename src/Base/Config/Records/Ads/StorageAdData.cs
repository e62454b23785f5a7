namespace ZorvanSDK.Storage;

/// <summary>The player's ad state.</summary>
public partial class StorageAdData : StorageBase, IPriceLevel
{
    [Forced] int userGroup; // The ad configuration's user group of the player.
    [Forced] int subUserGroup; // The player's commercial sub group.
    double costAmount; // Not used.
    string costCurrency = ""; // Not used.
    string costType = ""; // Not used.
    long noADEndTime; // End of a no-ads period.
    long loginTime; // Time of the first start of the ad rules on the current calendar day.
    readonly StorageDictionary<string, StorageAdPlayRecord> adPlayRecords = new(); // Rewarded-video play records by placement name.
    readonly StorageDictionary<string, StorageAdPlayRecord> interstitalPlayRecords = new(); // Interstitial play records by placement name.
    long interstitalDayTimestamp; // Time at which PlayedInterstitalToday was last reset.
    int playedInterstitalToday; // Interstitials shown since the last reset.
    int misteryGiftCount; // Not used.
    readonly StorageDictionary<string, int> adVideoWatchCount = new(); // Not used.
    readonly StorageDictionary<string, long> adVideoWatchTime = new(); // Not used.
    long adResetTime; // Not used.
    int adSettingWatchCount; // Not used.
    readonly StorageDictionary<int, int> rvTotalWatchCount = new(); // Not used.
    readonly StorageDictionary<int, int> interstitialTotalWatchCount = new(); // Not used.
    readonly StorageDictionary<string, int> adRewardIndex = new(); // Position of the reward that each ad bonus handed out last.
    readonly StorageRvShop zirerArRvShopData = new(); // Not used.
    long rVShopOpenTime; // Time at which the current list of the daily rewarded-video shop was drawn.
    readonly StorageList<int> curRVShopGotRecord = new(); // Positions in the current list, from 0, of what was already collected.
    long lastRVShopPopupTime; // Not used; set to 0 with each new list.
    int curRVShopListIndex; // Position of the next element to collect in the current list.
    int curRVShopListID; // Id of the current shop list row.
    readonly StorageList<int> gotShopItem = new(); // Positions of the current list's elements bought with money.
    int lastPriceChange; // Price-level change of the price rule matched last.
    long lastPayTime; // Not used.
    int payTime; // Paying lists since the price level last changed.
    int currentPrice; // Price level: the position in the configured list of list groups.
    int currentType; // Not used.
    int unPayDays; // Lists in a row without a purchase.
    bool isInit; // Set when the first draw has put the price level to the start price.
}
