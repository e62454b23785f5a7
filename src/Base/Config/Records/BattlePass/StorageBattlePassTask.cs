namespace ZorvanSDK.Storage;

/// <summary>The task state of one season.</summary>
public partial class StorageBattlePassTask : StorageBase
{
    long refreshTime; // When the task lists are next drawn.
    long getRewardTime; // The RefreshTime at which completed tasks were last paid.
    readonly StorageDictionary<int, int> completeDatas = new(); // Completions not yet paid, by task id.
    int completeScore; // What they bring. The tables with the points of each task go with the season.
    readonly StorageBattlePassTaskData dailyTask = new(); // The daily tasks.
    readonly StorageBattlePassTaskData challengeTask = new(); // The challenge tasks.
    readonly StorageBattlePassTaskData fixationTask = new(); // The fixed task.
}
