/// <summary>This part tells how a race stands, and lets the rivals win it.</summary>
public partial class DailyRankModel
{
    /// <summary>Percent by which the first rival may end ahead of the player, and by which each further one does less.</summary>
    const int Lead = 60, Step = 20;

    /// <summary>Whether the race was looked at after its end.</summary>
    public bool IsUpdateTimeEnd() => _curDailyRank is { } race && race.UpdateTime == race.ActiveEndTime;

    /// <summary>Whether no rival has more points than the player.</summary>
    public bool IsUserWin() => _curDailyRank is { } race && race.Robots.All(robot => robot.CurScore <= race.CurScore);

    /// <summary>Lifts the rivals that are not ahead of the player past him, the first one the most.</summary>
    /// <param name="isMandatory">Also before the race is over.</param>
    public static void RootCheat(bool isMandatory, StorageDailyRank race)
    {
        if (!isMandatory && race.UpdateTime != race.ActiveEndTime)
            return;
        var sorted = race.Robots.OrderByDescending(static robot => robot.CurScore).ToList();
        for (var place = 0; place < Math.Min(DailyRankConfigManager.Rivals, sorted.Count); place++)
        {
            if (sorted[place].CurScore > race.CurScore)
                continue;
            var reached = race.CurScore > 0 ? race.CurScore : Group.DefaultValues.ElementAtOrDefault(place) / 3;
            sorted[place].CurScore = reached + (Lead - Step * place) * reached / 100;
        }
        race.Robots.Clear();
        race.Robots.AddRange(sorted);
    }
}
