using System.Text.Json;
using ZorvanSDK.Network.API.Protocol;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>Brings simulated players the events on the days on which the server that comes with the game sends them.</summary>
/// <param name="folder">The checkout.</param>
public sealed class EventCalendar(string folder)
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip };

    readonly Dictionary<string, EventVisit> visits = Directory.GetFiles(Path.Combine(folder, "src/GameServer/Stock/activities"), "*.json")
        .ToDictionary(file => Path.GetFileNameWithoutExtension(file), static file => JsonSerializer.Deserialize<EventVisit>(System.IO.File.ReadAllText(file), options)!);

    /// <summary>The tables of each kind that has some.</summary>
    readonly Dictionary<string, string> tables = EventKinds.All.ToDictionary(static kind => kind.Type, kind => System.IO.File.ReadAllText(Path.Combine(folder, $"content/events/{kind.FileName}.json")));

    /// <summary>Announces what runs now to a player who sees no windows. He joins in at once and hears how races went.</summary>
    public void Come()
    {
        var (now, answer) = (Runtime.Current.Clocks.DeviceTime, new SGetResActivities());
        foreach (var (name, visit) in visits.OrderBy(static visit => visit.Key))
            if (tables.TryGetValue(visit.Type, out var config) && visit.At(now, name, visits.GetValueOrDefault(visit.Unless)) is { } run)
            {
                run.Config = config;
                answer.Activities.Add(run);
            }
        ActivityManager.Instance.ParseActivityServerData(answer);
        MergeManager.Instance.TakeBackThings();
        Join();
        for (var race = DailyRankModel.Instance; race.CheckActivityEnd() is { } ended; race.Settle(ended))
            race.UpdateRobotInfo(isMandatory: true, ended);
    }

    static void Join()
    {
        if (ClimbTreeModel.Instance is var tree && tree.IsOpened())
            tree.Record.IsShowStartView = true;
        if (MermaidModel.Instance is var river && river.IsOpened())
            river.StartActivity();
        GarageCleanupModel.Instance.StartActivity();
        EasterModel.Instance.StartActivity();
        Activity.BattlePass.Model.BattlePassTaskModel.Instance.Refresh();
    }
}
