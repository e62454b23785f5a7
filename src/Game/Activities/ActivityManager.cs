/// <summary>Asks the server which events run, and hands each to its model.</summary>
public class ActivityManager : Manager<ActivityManager>
{
    const double SecondsBetweenAnswers = 300;

    readonly Dictionary<string, IActivity> models = [];

    /// <summary>What each model was given last.</summary>
    readonly Dictionary<string, (string Id, ulong Start, ulong End, ulong RewardEnd, bool ManualEnd)> applied = [];
    double nextRequest;

    public void Register(IActivity model) => models[model.Guid] = model;

    /// <summary>Asks for the events, unless an answer came a few minutes ago.</summary>
    public void RequestActivityInfosFromServer()
    {
        if (Time.RealSeconds < nextRequest)
            return;
        APIManager.Instance.Send<CGetResActivities, SGetResActivities>(new(), answer =>
        {
            nextRequest = Time.RealSeconds + SecondsBetweenAnswers;
            ParseActivityServerData(answer);
        }, static (error, text, _) => DebugUtil.Log("No events from the server: {0} {1}", error, text));
    }

    /// <summary>Hands over what is new or has changed. An event that needs files of its own stays closed. One event that fails keeps no other from it, and is tried again.</summary>
    public void ParseActivityServerData(SGetResActivities data)
    {
        foreach (var activity in data.Activities)
        {
            var facts = (activity.ActivityId, activity.StartTime, activity.EndTime, activity.RewardEndTime, activity.ManualEnd);
            if (activity.ResourcePath.Count > 0 || !models.TryGetValue(activity.ActivityType, out var model) || applied.GetValueOrDefault(activity.ActivityType) == facts)
                continue;
            try
            {
                model.InitFromServerData(activity);
                applied[activity.ActivityType] = facts;
            }
            catch (Exception error)
            {
                applied.Remove(activity.ActivityType);
                Log.Error($"The event {activity.ActivityId} could not begin", error);
            }
        }
    }

    /// <summary>The next player begins the events himself.</summary>
    internal void Forget()
    {
        applied.Clear();
        nextRequest = 0;
    }
}
