namespace ZorvanSDK.Storage;

/// <summary>One list of battle pass tasks.</summary>
public partial class StorageBattlePassTaskData : StorageBase
{
    readonly StorageList<StorageBattlePassTaskInfo> taskInfos = new(); // The tasks of the list, in the order in which they were drawn.
}
