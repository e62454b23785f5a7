namespace ZorvanSDK.Storage;

/// <summary>Progress of one run of an event that needs no more than this.</summary>
public partial class StorageEvent : StorageBase
{
    int score; // Points earned in the run.
    bool isShowStartView; // The player has seen what it is about.
    readonly StorageDictionary<int, bool> paid = new(); // What was paid, by the ids of its rows.
}
