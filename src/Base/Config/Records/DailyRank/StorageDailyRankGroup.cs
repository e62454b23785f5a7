namespace ZorvanSDK.Storage;

/// <summary>The ranking state that outlives single instances.</summary>
public partial class StorageDailyRankGroup : StorageBase
{
    readonly StorageList<int> defaultValues = new(); // Reference scores of the rivals, one per rival position.
    int lostCount; // Instances the player finished in fourth place or lower.
    int winCount; // Instances the player finished in first place.
    int difficultyId; // Id of the difficulty row.
    int defaultValue; // The default row's defaultValue, stored when the stored difficulty id matches no row.
    readonly StorageDictionary<string, StorageDailyRank> dailyRanks = new(); // One record per ranking instance, under "Activity_" followed by the activity id.
    readonly StorageList<StorageDailyRankBotscore> botScore = new(); // The rivals' score bands, one per row of the ranking configuration's drBotscore table, in table order.
}
