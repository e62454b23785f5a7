/// <summary>An event that the server announces and that runs for a while. Until one is announced it is closed.</summary>
public abstract partial class ActivityEntityBase<T> : Singleton<T> where T : ActivityEntityBase<T>, new()
{
    /// <summary>The event that runs; empty while none does.</summary>
    public string ActivityId { get; set; } = "";

    /// <summary>Tells apart events of the same kind; empty for the only one.</summary>
    public string SubActivityType { get; private set; } = "";

    /// <summary>Milliseconds of the server's clock.</summary>
    public ulong StartTime { get; set; }
    public ulong EndTime { get; set; }
    public ulong RewardEndTime { get; set; }

    /// <summary>The server has ended it before its time.</summary>
    public bool ManualEnd { get; private set; }

    /// <summary>Under this name the save keeps what the player does in it.</summary>
    public string StorageKey => ActivityManager.KeyOf(ActivityId);

    /// <summary>When the player's time in it is over.</summary>
    protected virtual ulong PlayEnd => EndTime;

    protected static ulong Now => APIManager.Instance.GetServerTime();

    /// <param name="hasLog">Tells in the log why it is open or not.</param>
    public virtual bool IsOpened(bool hasLog = false)
    {
        var (hasFiles, hasBegun, goesOn) = (ActivityResHotUpdate.Instance.IsActivityResourcesDownloaded(ActivityId), StartTime < Now, Now < EndTime);
        if (hasLog)
            Log.Error($"IsOpened: resOk={hasFiles}, !ManualEnd={!ManualEnd}, startTimeOk={hasBegun}, endTimeOk={goesOn}, ActivityId={ActivityId}");
        return ActivityId != ""
            && hasFiles
            && !ManualEnd
            && hasBegun
            && goesOn;
    }

    /// <summary>Takes an event that is new or has changed. One that is ended before its time ends now, and with it begins what follows its end.</summary>
    public virtual void InitFromServerData(ResActivity activity) => (ActivityId, SubActivityType, StartTime, EndTime, RewardEndTime, ManualEnd) =
        (activity.ActivityId, activity.ActivitySubType, activity.StartTime, activity.ManualEnd ? Math.Min(activity.EndTime, Now) : activity.EndTime, activity.RewardEndTime, activity.ManualEnd);

    public long GetActivityLeftTime() => Left(PlayEnd);
    public string GetActivityLeftTimeString() => CommonUtils.FormatLongToTimeStr(Left(PlayEnd));
    public string GetActivityRewardLeftTimeString() => CommonUtils.FormatLongToTimeStr(Left(RewardEndTime));

    protected static long Left(ulong end) => end > Now ? (long)(end - Now) : 0;
}
