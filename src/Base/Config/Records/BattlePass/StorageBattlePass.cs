namespace ZorvanSDK.Storage;

/// <summary>One battle pass season.</summary>
public partial class StorageBattlePass : StorageBase
{
    int activityScore; // The season's score.
    bool isShowStart; // Set once the season has been presented to the player.
    bool isPurchase; // The pass was bought.
    bool manualEnd;
    long startTime; // Beginning of the season.
    long endTime; // End of the season.
    bool isGetAllReward; // Set when an ended season is closed.
    int shopId; // Shop product id of the pass.
    readonly StorageList<StorageBattlePassRewardConfig> reward = new(); // The season's reward ladder, one entry per row of the season's reward table in table order.
    int noProductCount; // Counted by AddNoProductCount.
    readonly StorageBattlePassTask battlePassTask = new(); // The season's tasks.
    bool isBuyDays; // Not used.
    long extraDaysBuyTime; // Not used.
    int purchasePopCount; // Times the pass's buy window has been opened.
    bool isShowEnd; // Set when the player leaves the season's end window through its button.
    bool isBuyRewardOwed; // What comes with the pass waits for the season's tables.
    [Forced] bool isEndOffered; // The ended season that the player was about to buy last.
}
