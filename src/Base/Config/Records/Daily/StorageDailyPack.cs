namespace ZorvanSDK.Storage;

/// <summary>The daily pack offer, a set of store packs drawn once a day whose price level follows the player's buying.</summary>
public partial class StorageDailyPack : StorageBase, IPriceLevel
{
    int popTimes; // Automatic showings today.
    long lastPopUpTime; // Device milliseconds of the last showing.
    bool isFinish; // Every pack of the current offer has been bought.
    long startTime; // Device seconds at which the current offer was drawn.
    readonly StorageList<int> gotShopItem = new(); // Store row ids bought from the current offer, each once.
    int currentTaskRecouseID; // Not used.
    int curConfigGroup; // Not used.
    int lastPriceChange; // Price change of the price rule matched last.
    int lastDisCountChange; // Not used.
    long lastPayTime; // Not used.
    int payTime; // Paying offers since the price level last changed.
    int currentPrice; // Price level.
    int currentDisCount; // Not used.
    int currentType; // Not used.
    int unPayDays; // Offers in a row without a purchase.
    readonly StorageList<StorageDailyPackItem> packInfo = new(); // The packs of the current offer.
    bool isInit; // Set at the first draw.
}
