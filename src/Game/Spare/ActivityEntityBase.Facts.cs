/// <summary>This part tells more of an event than anybody asks.</summary>
public abstract partial class ActivityEntityBase<T>
{
    const ulong DayMilliseconds = 86_400_000;

    /// <summary>A time that is over.</summary>
    public const string BaseTime = "00:00:00";

    /// <summary>Whether the server has ever announced it.</summary>
    public bool IsInitFromServer() => ActivityId != "";

    /// <summary>Whether what was earned can be taken.</summary>
    public virtual bool IsInReward() => IsOpened();

    /// <summary>Its kind while it runs, else nothing.</summary>
    public string ActiveActivityGuid() => IsOpened() && this is IActivity { Guid: var kind } ? kind : "";

    /// <summary>The whole days from its start to a moment, or to now.</summary>
    /// <param name="timeStamp">Milliseconds of the server's clock.</param>
    public int GetDayNum(long timeStamp = 0) => (int)((long)((timeStamp > 0 ? (ulong)timeStamp : Now) - StartTime) / (long)DayMilliseconds);
}
