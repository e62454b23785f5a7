namespace ZorvanSDK.Storage;

/// <summary>What the player had in a week of the weekly collect challenge.</summary>
public partial class StorageChallengeWeek : StorageBase
{
    int id;
    long end; // In the server's milliseconds.
    int level; // The reward step being worked on, from 1.
    int items; // Collect items gathered, over all steps.
    int claimed; // Step rewards earned.
    bool popup; // The weekly-challenge view has opened by itself.
}
