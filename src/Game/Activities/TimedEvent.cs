/// <summary>
/// An event that the save keeps a record of, a new one for each run. What an old run still owes can be paid from its record.
/// </summary>
public abstract class TimedEvent<T, TRecord> : ActivityEntityBase<T>, IActivity where T : TimedEvent<T, TRecord>, new() where TRecord : StorageBase, new()
{
    const ulong HourMilliseconds = 3_600_000;

    bool wasOpened;

    public string Guid => Config.Type;

    /// <summary>What the player has done in this run; while none is announced, a blank record that no save holds.</summary>
    public TRecord Record => ActivityId == "" ? new() : Records.GetOrAdd(StorageKey);

    /// <summary>The records of all runs that the save still has, the latest first.</summary>
    public IEnumerable<TRecord> AllRecords => Records.Values.Reverse();

    /// <summary>The run that a purchase belongs to. After a start that may be completed before the event is announced again; null if there has never been a run.</summary>
    protected TRecord? PaidRun => ActivityId == "" ? AllRecords.FirstOrDefault() : Record;

    /// <summary>The things that left the player because the latest run was over. If that goes on, he finds them in the reward box. Null where none are noted.</summary>
    public virtual StorageList<int>? TakenBack => null;

    protected abstract StorageDictionary<string, TRecord> Records { get; }
    protected abstract EventConfigManager Config { get; }

    /// <inheritdoc cref="IActivity.Unlock"/>
    public virtual UnlockRule Unlock => UnlockRule.Always;

    /// <summary>Hours from its start in which it is only announced.</summary>
    protected virtual int PreheatHours => 0;

    /// <summary>When the player may begin.</summary>
    protected ulong PlayTime => StartTime + (ulong)PreheatHours * HourMilliseconds;

    public override bool IsOpened(bool hasLog = false) => Unlock.IsOpen && base.IsOpened(hasLog);

    /// <summary>Announced, but not begun.</summary>
    public bool IsPreheating() => StartTime <= Now && Now <= PlayTime;

    public string GetActivityPreheatLeftTimeString() => CommonUtils.FormatLongToTimeStr(Left(PlayTime));

    /// <summary>Takes the tables first: an event whose tables cannot be used stays as it was.</summary>
    public override void InitFromServerData(ResActivity activity)
    {
        Config.InitConfig(activity.Config);
        if (Config.Tables.All.Any(static table => table.Rows.Count == 0))
            throw new FormatException($"{Guid} has no tables.");
        base.InitFromServerData(activity);
        UpdateActivityState();
        wasOpened = IsOpened();
        ActivityManager.Instance.LetGo(Records, IsOwing);
    }

    /// <summary>Notes in the record what the server says. Runs after each list of events.</summary>
    public virtual void UpdateActivityState()
    {
        if (ActivityId != "" && EndTime > Now)
            GoOn();
        if (!IsOpened() || TakenBack is not { Count: > 0 } things)
            return;
        foreach (var thing in things)
            MergeManager.Instance.AddRewardItem(thing, 1);
        things.Clear();
    }

    /// <summary>This run is on. If its end was told all the same, a clock was ahead: it goes on with what the player had in it, and what was paid stays paid.</summary>
    protected virtual void GoOn() { }

    /// <summary>Whether the player has earned something in a run that he does not have yet. Until he has, its record stays in the save.</summary>
    protected virtual bool IsOwing(TRecord run) => false;

    /// <inheritdoc cref="IActivity.OfferRest"/>
    public virtual bool OfferRest() => false;

    /// <summary>Offers what runs that are over still owe, and settles just these. Whatever is owed later waits for the next time.</summary>
    /// <param name="window">A <see cref="UIPopupActivityUnCollectRewardController"/> of its own.</param>
    protected bool OfferRest(Func<TRecord, bool> isOver, Func<TRecord, IEnumerable<ResData>> owed, ItemChangeReason reason, Action<TRecord> settle, string window = UINameConst.UIPopupActivityUnCollectReward)
    {
        var owing = AllRecords.Where(record => isOver(record) && owed(record).Any()).ToList();
        if (owing.Count == 0)
            return false;
        CommonRewardManager.Instance.PopActivityUnCollectReward([.. owing.SelectMany(owed)], new(reason), closed: null, () => owing.ForEach(settle), window);
        return true;
    }

    /// <inheritdoc cref="IActivity.UpdateTime"/>
    public void UpdateTime()
    {
        if (ActivityId == "" || IsOpened() is var isOpened && isOpened == wasOpened)
            return;
        wasOpened = isOpened;
        if (!isOpened)
            EndActivity();
    }

    /// <summary>The event has closed while the player was there.</summary>
    protected virtual void EndActivity() { }
}
