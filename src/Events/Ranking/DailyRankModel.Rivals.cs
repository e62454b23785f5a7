/// <summary>This part makes the rivals and lets them catch up.</summary>
public partial class DailyRankModel
{
    const ulong StepMilliseconds = 30 * 60 * 1000, AheadMilliseconds = 15 * 1000;
    const int NameLength = 6;

    /// <summary>Below and above these parts of what a rival usually reaches, he follows the player more or less closely.</summary>
    const float Behind = 0.8f, Ahead = 1;

    const string RandomCodes = "0123456789abcdefghijklmnopqrstuvwxyz";

    /// <summary>Lets the rivals of a race go on to now, or to its end, in steps of half an hour.</summary>
    /// <param name="isMandatory">At least one step, also after the end.</param>
    /// <param name="race">Without one, the race that is on.</param>
    public void UpdateRobotInfo(bool isMandatory = false, StorageDailyRank? race = null)
    {
        if (!Unlock.IsOpen
            || race == null && !isMandatory && !IsOpenActivity())
            return;
        race ??= _curDailyRank;
        if (race == null || race.UpdateTime == race.ActiveEndTime)
            return;
        var target = Math.Min(race.ActiveEndTime, Now + AheadMilliseconds);
        var elapsed = unchecked(target - race.UpdateTime);
        // A new race, or a clock that was set back.
        if (elapsed > int.MaxValue)
            elapsed = StepMilliseconds;
        var steps = (int)(elapsed / StepMilliseconds);
        if (steps == 0 && !isMandatory)
            return;
        for (var place = 0; place < race.Robots.Count; place++)
            race.Robots[place].CurScore = Math.Max(race.Robots[place].CurScore, ScoreAt(place, race, Math.Max(1, steps)));
        race.UpdateTime = target;
        var sorted = race.Robots.OrderByDescending(static robot => robot.CurScore).ToList();
        race.Robots.Clear();
        race.Robots.AddRange(sorted);
        EventDispatcher.Instance.DispatchEvent(EventEnum.DAILY_RANK_UPDATE);
    }

    /// <summary>What the rival in a place has after so many steps; his bounds belong to the place, not to him.</summary>
    static int ScoreAt(int place, StorageDailyRank race, int steps)
    {
        var (bounds, usual, own) = (Group.BotScore[place], Group.DefaultValues.ElementAtOrDefault(place), race.CurScore);
        if (own == 0)
            return race.Robots[place].CurScore + (int)MathF.Ceiling(Between(bounds.DefaultMin, bounds.DefaultMax) / 10000f * usual * steps);
        var ratio = (float)own / usual;
        if (ratio < Behind)
            return (int)(Between(bounds.Le_Min_80, bounds.Le_Max_80) / 100f * own) + 1;
        if (ratio > Ahead)
            return (int)(Between(bounds.Gr_Min_100, bounds.Gr_Max_100) / 100f * own) + 1;
        return place == 0 ? (int)(Between((int)(ratio * 100), 100) / 100f * usual) + 1 : 0;
    }

    static int Between(int least, int most) => Chance.Range(least, most + 1);

    static void Begin(StorageDailyRank race)
    {
        ChooseDifficulty();
        Group.BotScore.Clear();
        Group.BotScore.AddRange(Tables.GetConfig<TableDrBotscore>().Select(static row => new StorageDailyRankBotscore
        {
            Le_Min_80 = row.le_Min_80, Le_Max_80 = row.le_Max_80, Gr_Min_100 = row.gr_Min_100, Gr_Max_100 = row.gr_Max_100, DefaultMin = row.defaultMin, DefaultMax = row.defaultMax,
        }));
        foreach (var row in Tables.GetConfig<TableDrReward>())
        {
            if (race.Rewards.Count < row.rank)
                race.Rewards.Add(new());
            race.Rewards[row.rank - 1].Rewards.Add(new() { Type = row.rewardType, Num = row.rewardNum });
        }
        for (var rival = 0; rival < DailyRankConfigManager.Rivals; rival++)
            race.Robots.Add(new() { RobotName = string.Concat(Enumerable.Range(0, NameLength).Select(static _ => RandomCodes[Chance.Range(0, RandomCodes.Length)])) });
    }

    /// <summary>The rivals of this race are as strong as the last results say; its own results count for the next.</summary>
    static void ChooseDifficulty()
    {
        var rows = Tables.GetConfig<TableDrDifficulty>();
        var row = rows.FirstOrDefault(static row => row.id == Group.DifficultyId) ?? Tables.DefaultData!;
        if (Group.DifficultyId != row.id)
            (Group.DifficultyId, Group.DefaultValue) = (row.id, row.defaultValue);
        Group.DefaultValues.Clear();
        Group.DefaultValues.AddRange((AdConfigHandle.Instance.GetCommon()?.DailyRank ?? [1000, 1000, 1000, 1000]).Select(value => value * row.defaultValue / 100));
        if ((Next(Group.WinCount, row.winCount, row.winChangeValue) ?? Next(Group.LostCount, row.loseCount, row.loseChangeValue)) is not { } other)
            return;
        (Group.DifficultyId, Group.WinCount, Group.LostCount) = (other, 0, 0);

        int? Next(int count, int wanted, int change)
        {
            // Two races may have ended since the last one began.
            if (count < wanted || wanted == 0 && change == 0)
                return null;
            var id = row.id - change;
            return rows.Any(other => other.id == id) ? id : change < 0 ? rows[^1].id : rows[0].id;
        }
    }
}
