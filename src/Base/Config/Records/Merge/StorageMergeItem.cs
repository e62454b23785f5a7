namespace ZorvanSDK.Storage;

/// <summary>The saved state of one merge item in a board cell, the bag, the VIP bag or the reward box.</summary>
public partial class StorageMergeItem : StorageBase
{
    int id; // Item id.
    int state; // Cell state code.
    int unlockState; // Copied from the ZirerAr layout row's unlockstate when the ZirerAr board is created.
    ulong productTime; // Server seconds of the producer's last output, the start of its production cool-down.
    ulong timProductTime; // Server seconds of the timed producer's last timed output, the start of its timed cool-down.
    int productCount; // Outputs of the producer in its current round.
    int timeProductCount; // Timed outputs made so far.
    ulong openTime; // Server seconds at which the item appeared or was freed in its cell.
    readonly StorageList<int> productItems = new(); // Item ids a timed producer has made and holds, in the order made.
    int storeMax; // Charges held by a producer that keeps a stock.
    int timeStoreMax; // Charges held by a timed producer.
    ulong inCdTime; // Server seconds at which the stocking producer's current restocking started.
    int bubbleType; // Kind of a bubble, drawn when the bubble is made.
    ulong activeTime; // Server seconds at which the activation timer started, for items whose activation cost type is timed.
    bool isPause; // The item's running timer is frozen.
    int pauseCDTime; // Seconds left on the frozen timer.
    readonly StorageDictionary<int, int> dropIntervalDic = new(); // Outputs since each item last dropped, by item id, for a producer that limits such intervals.
    int playRvNum; // Rewarded videos watched towards speeding up the producer's current cool-down.
    int productWheel; // Completed production rounds.
    int boosterFactor; // Remaining uses of a universal or split piece.
    ulong bsRefreshTime; // Server milliseconds at which the stepped cool-down last began with its first step.
    int bsIndex; // Step of the stepped cool-down.
    int standsFor; // Id of the thing that was here and that no table knew; it comes back with tables that do.
}
