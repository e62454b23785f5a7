/// <summary>This part is what an event may hear besides. None listens to it yet.</summary>
public partial interface IActivity
{
    /// <summary>A row of the shop was paid for.</summary>
    void OnPurchased(int shopId) { }

    /// <summary>What the event stands for has changed.</summary>
    void ExecuteActivityChange() { }

    /// <summary>An event within this one has other times now, in milliseconds.</summary>
    void UpdateSubActivityTime(long startTime, ulong endTime, ulong rewardEndTime, ulong duration, ulong totalDuration) { }

    void LevelComplete() { }
    void LevelFail() { }
}
