namespace ZorvanSDK.Storage;

/// <summary>One merge board.</summary>
public partial class StorageMergeBoard : StorageBase
{
    int width; // Cells per row.
    int height; // Rows.
    readonly StorageList<StorageMergeItem> items = new(); // The cells, Width × Height of them, row by row.
    readonly StorageList<StorageMergeItem> bags = new(); // The bag.
    int bagCapacity; // Bag slots owned.
    readonly StorageList<StorageMergeItem> rewards = new(); // The reward box.
    readonly StorageDictionary<int, int> mergeCounts = new(); // Merges per merged item id since that id last made a bubble.
    int mergeCount; // Merges on this board.
    int finishTaskCount; // Orders filled on this board, once somebody counts them.
    int decoCount; // Places mended from this board, likewise.
    readonly StorageDictionary<int, int> lineProducts = new(); // Items produced per merge line.
    readonly StorageList<StorageMergeItem> vipBags = new(); // The VIP bag, the extra slots of the monthly card.
    int todayBubbleCount; // Bubbles made on this board today.
    ulong lastProductBubbleTime; // Server seconds of the last bubble made.
    readonly StorageDictionary<int, int> todayBubbleInfo = new(); // Bubbles made today per item id.
    readonly StorageList<StorageMergeItem> asleep = new(); // Things that no table knows, as they were.
}
