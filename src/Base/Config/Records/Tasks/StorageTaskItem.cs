namespace ZorvanSDK.Storage;

/// <summary>One current order.</summary>
public partial class StorageTaskItem : StorageBase
{
    int id; // Order id.
    int orgId; // Id of the row the order was made from.
    int headIndex; // Id of the customer portrait row.
    int preProductId; // Merge line id when the order is one of that line's introduction orders, else 0.
    int type; // Order type code.
    readonly StorageList<int> itemIds = new(); // Merge item ids the order demands, parallel to ItemNums.
    readonly StorageList<int> itemNums = new(); // How many of each demanded item.
    readonly StorageList<int> rewardTypes = new(); // Resource or item ids of the rewards, parallel to RewardNums.
    readonly StorageList<int> rewardNums = new(); // Reward amounts.
    bool isHard; // Hard order.
    int dogCookiesNum; // Dog cookies paid on completion besides the rewards.
    bool assist; // The order may call up the task-assist pack offer.
}
