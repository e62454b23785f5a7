namespace ZorvanSDK.Storage;

/// <summary>The weekly collect challenge of the mode.</summary>
public partial class StorageWeeklyChallenge : StorageBase
{
    int curWeekId;
    int curLevel; // The reward step being worked on, from 1.
    int curCollectItemNum; // Collect items gathered this week, over all steps.
    int curClaimCnt; // Step rewards earned this week.
    bool popup; // The weekly-challenge view has opened by itself this week.
    long curWeekEnd; // When the week ends, in the server's milliseconds. Its number comes again in another year.
    readonly StorageChallengeWeek lastWeek = new(); // The one before, which comes back if the clock was ahead.
}
