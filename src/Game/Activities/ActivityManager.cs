/// <summary>Asks the server which events run, and hands each to its model.</summary>
public partial class ActivityManager : Manager<ActivityManager>
{
    const double SecondsBetweenAnswers = 300;
    const float SecondsBetweenRequests = 60, SecondsBetweenLooks = 1;

    /// <summary>So many runs of each event stay in the save, whatever becomes of them: payments come late, and clocks are wrong for a while.</summary>
    const int KeptRuns = 6;

    readonly Dictionary<string, IActivity> models = [];

    /// <summary>What each model was given last.</summary>
    readonly Dictionary<string, (string Id, ulong Start, ulong End, ulong RewardEnd, bool ManualEnd)> applied = [];
    double nextRequest;

    /// <summary>The keys in the save of all runs in the last list.</summary>
    HashSet<string> announced = [];

    public void Register(IActivity model) => models[model.Guid] = model;

    /// <summary>Asks for the events, unless an answer came a few minutes ago.</summary>
    public void RequestActivityInfosFromServer()
    {
        if (Time.RealSeconds < nextRequest)
        {
            UpdateActivityState();
            return;
        }
#pragma warning disable CS0612 // Servers before this one choose by the version.
        var request = new CGetResActivities { Platform = Platform.Google, Version = ulong.Parse(AssetConfigController.Instance.VersionCode, CultureInfo.InvariantCulture) };
#pragma warning restore CS0612
        APIManager.Instance.Send<CGetResActivities, SGetResActivities>(request, answer =>
        {
            nextRequest = Time.RealSeconds + SecondsBetweenAnswers;
            ParseActivityServerData(answer);
            Keep(answer);
        }, static (error, text, _) => Log.Info($"No events from the server: {error} {text}"));
    }

    /// <summary>Hands over what is new or has changed. One event that fails keeps no other from it, and is tried again.</summary>
    public void ParseActivityServerData(SGetResActivities data)
    {
        announced = [.. data.Activities.Select(static activity => KeyOf(activity.ActivityId))];
        foreach (var activity in data.Activities)
        {
            var facts = (activity.ActivityId, activity.StartTime, activity.EndTime, activity.RewardEndTime, activity.ManualEnd);
            if (!models.TryGetValue(activity.ActivityType, out var model) || applied.GetValueOrDefault(activity.ActivityType) == facts)
                continue;
            if (!activity.ManualEnd)
                ActivityResHotUpdate.Instance.SetActivityRes(activity.ActivityId, activity.ResourcePath);
            if (Guard(activity.ActivityId, () => model.InitFromServerData(activity)))
                applied[activity.ActivityType] = facts;
            else
                applied.Remove(activity.ActivityType);
        }
        UpdateActivityState();
        ActivityResHotUpdate.Instance.TryPullActivityRes();
        foreach (var (kind, model) in models)
            Guard(kind, model.CheckOrDownloadOtherRes);
    }

    /// <summary>Shows what an event that is over still owes, one event at a time. Says whether there was something.</summary>
    public bool OfferRest() =>
        UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupActivityUnCollectReward) == null && models.Values.Any(static model => model.OfferRest());

    /// <summary>Under this name the save keeps what the player does in a run.</summary>
    public static string KeyOf(string activityId) => "Activity_" + activityId;

    /// <summary>Lets runs leave the save that are long over: several others have followed, nobody announces them any more, and they owe nothing.</summary>
    /// <param name="runs">All that the save has of an event, the first one first.</param>
    public void LetGo<TRun>(StorageDictionary<string, TRun> runs, Func<TRun, bool> isOwing)
    {
        foreach (var (key, _) in runs.SkipLast(KeptRuns).Where(run => !announced.Contains(run.Key) && !isOwing(run.Value)).ToList())
            runs.Remove(key);
    }

    /// <summary>The next player begins the events himself.</summary>
    internal void Forget()
    {
        applied.Clear();
        nextRequest = 0;
    }

    protected override void InitImmediately()
    {
        // Events also begin for a player who stays in the village.
        Repeat(nameof(RequestActivityInfosFromServer), SecondsBetweenRequests, SecondsBetweenRequests, () =>
        {
            if (SceneFsm.mInstance.IsHome)
                RequestActivityInfosFromServer();
        });
        Repeat(nameof(UpdateTime), SecondsBetweenLooks, SecondsBetweenLooks, UpdateTime);
    }

    /// <summary>Lets events notice that they have closed.</summary>
    void UpdateTime()
    {
        foreach (var (kind, model) in models)
            Guard(kind, model.UpdateTime);
    }

    void UpdateActivityState()
    {
        foreach (var (kind, model) in models)
            Guard(kind, model.UpdateActivityState);
    }

    static bool Guard(string what, Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"The event {what} failed", error);
            return false;
        }
    }
}
