namespace ZorvanSDK.Storage;

/// <summary>The flash-sale shop, a list of merge items sold for diamonds that is drawn anew every day.</summary>
public partial class StorageFlashSale : StorageBase
{
    ulong refreshTime; // Server seconds of the last daily draw.
    ulong diamongs_refresh_time; // Server seconds of the last redraw that the player paid with diamonds.
    int refreshCount_diamonds; // Redraws paid with diamonds.
    ulong rv_refresh_time; // Server seconds of the last redraw paid with a rewarded video.
    int refreshCount_Rv; // Redraws paid with a rewarded video.
    readonly StorageList<StorageStoreItem> items = new(); // The current list, one slot per GemLocality entry of the flash-sale row.
    int refreshCount; // Not used.
    int forceRefresh; // 0 until the first list has been drawn, then 1.
    int totalRefreshCount; // Lists drawn, daily and paid.
    int curConfigGroup; // Flash-sale configuration group in use.
}
