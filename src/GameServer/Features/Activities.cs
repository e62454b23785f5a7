using System.Text.Json.Nodes;

namespace Willowmend.GameServer;

/// <summary>One timed activity as the operator writes it.</summary>
sealed record ActivityFile : EventVisit
{
    const int MostDays = 10_000;

    /// <summary>Closes the activity at once.</summary>
    public bool Ended { get; init; }

    public string SubType { get; init; } = "";

    /// <summary>Bundles that clients download first, from the activity's folder on the content server.</summary>
    public List<string> Resources { get; init; } = [];

    /// <summary>The activity's tables. Without them those of the game go out.</summary>
    public JsonObject? Config { get; init; }

    public static ActivityFile Read(string text, LiveFolders live)
    {
        var activity = LiveJson.Read<ActivityFile>(text);
        if (activity.From.Year is < 1970 or > 9000)
            throw new FormatException("\"from\" is too far away.");
        if (activity.Days is <= 0 or > MostDays)
            throw new FormatException($"\"days\" must be above 0 and at most {MostDays}.");
        if (activity.RewardDays is < 0 or > MostDays || activity.EveryDays is < 0 or > MostDays)
            throw new FormatException($"\"rewardDays\" and \"everyDays\" must be from 0 to {MostDays}.");
        if (activity.EveryDays != 0 && activity.EveryDays < activity.Days)
            throw new FormatException("\"everyDays\" must not be below \"days\".");
        if (activity.Resources.Contains(null!))
            throw new FormatException("A name in \"resources\" is missing.");
        live.CheckResources(activity.Resources);
        return activity with { Config = EventTables.Of(activity.Type, activity.Config) };
    }

    /// <summary>The tables as clients read them.</summary>
    public string Tables(DateTimeOffset start, DateTimeOffset end)
    {
        var tables = Config!.DeepClone();
        if (Type == "OPS_EVENT_TYPE_WEEKLYCHALLENGE")
            tables["eventweeklychallenge"] = new JsonArray([.. Weeks(start, end)]);
        return tables.ToJsonString();
    }

    static IEnumerable<JsonNode> Weeks(DateTimeOffset start, DateTimeOffset end)
    {
        for (var week = 1; start.AddDays(7) <= end; week++, start = start.AddDays(7))
            yield return new JsonObject
            {
                ["week"] = week,
                ["starTimeSec"] = $"{start.Milliseconds()}",
                ["endTimeSec"] = $"{start.AddDays(7).Milliseconds()}",
            };
    }
}

/// <summary>The timed activities that run now.</summary>
sealed class Activities(LiveFolders live, TimeProvider clock)
{
    readonly LiveFolder<ActivityFile> folder = live.Open("activities", text => ActivityFile.Read(text, live), file => live.DoubtActivity(file.Unless));

    public SGetResActivities List(Caller caller, CGetResActivities request)
    {
        var (now, files) = (clock.GetUtcNow(), folder.Files);
        return new SGetResActivities
        {
            Activities =
            {
                // Of a type, clients play the one that comes last: what was written for a time goes before what always runs, and
                // what is over before everything. They still hear of that, since they pay what is owed of it.
                from file in files
                let activity = Running(file.Key, file.Value, now, files.GetValueOrDefault(file.Value.Unless))
                where activity != null
                orderby !activity.ManualEnd && now.Milliseconds() < activity.EndTime, file.Value.EveryDays == 0, activity.StartTime, file.Key
                select activity,
            },
        };
    }

    static ResActivity? Running(string name, ActivityFile file, DateTimeOffset now, ActivityFile? first)
    {
        if (file.At(now, name, first) is not { } run)
            return null;
        var start = file.RunAt(now).Start;
        run.ActivitySubType = file.SubType;
        run.ManualEnd = file.Ended;
        run.Config = file.Tables(start, start.AddDays(file.Days));
        run.ResourcePath.Add(file.Resources);
        return run;
    }
}
