/// <summary>
/// The race of the paper boats. Every merge is a point for the player; his four rivals are made here, and catch up whenever
/// somebody looks. How strong they are follows how he did in earlier races.
/// </summary>
public partial class DailyRankModel : TimedEvent<DailyRankModel, StorageDailyRank>
{
    /// <summary>Places with a prize.</summary>
    public const int Winners = 3;

    /// <summary>Who won these medals shall not win more by merging them.</summary>
    const int FirstMedal = 3000011, LastMedal = 3000014;

    const string PointPath = "Prefabs/Activity/LevelRanking/PopRewardTips";

    /// <summary>The race that the player is in; null before the first one.</summary>
    public StorageDailyRank? _curDailyRank => ActivityId == "" ? null : Record;

    /// <summary>The player's points when he last looked at the race.</summary>
    public int SeenScore { get; set; }

    public override UnlockRule Unlock { get; } = new("daily_rank_unlock", UnlockRule.Measure.Orders);
    protected override EventConfigManager Config => Tables;
    protected override StorageDictionary<string, StorageDailyRank> Records => Group.DailyRanks;

    static StorageDailyRankGroup Group => Saved.Home.DailyRankGroup;
    static DailyRankConfigManager Tables => DailyRankConfigManager.Instance;

    public bool IsOpenActivity() => _curDailyRank != null && IsOpened();

    /// <summary>Begins a race that is new, and follows its end if the server moves that. Nobody takes part in one that he first hears of when it is over.</summary>
    public override void UpdateActivityState()
    {
        if (_curDailyRank is not { } race || race.Robots.Count == 0 && EndTime <= Now)
            return;
        if (race.Robots.Count == 0)
        {
            Begin(race);
            SeenScore = 0;
        }
        race.ActiveEndTime = EndTime;
        base.UpdateActivityState();
        UpdateRobotInfo();
    }

    /// <summary>A merge is a point, which is seen where it was earned.</summary>
    public void AddScore(ThingsMerged merged)
    {
        if (!IsOpenActivity() || merged.Old is >= FirstMedal and <= LastMedal)
            return;
        Record.CurScore++;
        if (MergeMainController.Instance is { IsActive: true } board)
            ShowPoint(board, board.MergeBoard.IndexToPosition(merged.Cell));
    }

    /// <summary>Lets it float up from its place on the board.</summary>
    static void ShowPoint(MergeMainController board, Vector3 position)
    {
        if (ResourcesManager.Instance.LoadResource<Template>(PointPath)?.Make(UIRoot.Instance.mUIRoot) is not { } made)
            return;
        made.Position = position;
        var point = made.GetOrAdd<MergeBoardFullController>();
        point.Canvas.Order = board.Canvas.Order + 1;
        point.PlayAnim("+1", made.Destroy);
    }

    public bool IsActiveTimeEnd(StorageDailyRank race) => Unlock.IsOpen && race.ActiveEndTime > 0 && race.ActiveEndTime < Now;

    /// <summary>The race is on, and the player has not been told of it.</summary>
    public bool CheckActivityStart() => IsOpenActivity() && !Record.IsShowStartView;

    /// <summary>The latest race in which the player has rowed, that is over, and of which he has not seen the end.</summary>
    public StorageDailyRank? CheckActivityEnd() =>
        AllRecords.FirstOrDefault(race => IsActiveTimeEnd(race) && !race.IsShowEndView && race.CurScore > 0);

    protected override bool IsOwing(StorageDailyRank run) => run is { IsShowEndView: false, CurScore: > 0 };

    public string GetActiveTime() => IsOpenActivity() ? GetActivityLeftTimeString() : "00:00";

    /// <summary>What a place wins; nothing for one without a prize.</summary>
    public static List<ResData> GetRankReward(int place, StorageDailyRank race) =>
        [.. race.Rewards.ElementAtOrDefault(place - 1)?.Rewards.Select(static reward => new ResData(reward.Type, reward.Num)) ?? []];

    /// <summary>Shows the end of a race, unless that of another one is on the screen.</summary>
    public bool ShowEnd()
    {
        if (CheckActivityEnd() is not { } race || UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupLevelRankingMain) != null)
            return false;
        UpdateRobotInfo(isMandatory: true, race);
        return UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingMain, race) != null;
    }

    /// <summary>The rivals go on from now, too.</summary>
    protected override void GoOn() => (Record.IsShowEndView, Record.UpdateTime) = (false, Math.Min(Record.UpdateTime, Now + AheadMilliseconds));

    /// <summary>What the player wins in a race as it stands. If it was ended before, only a better place than then has a prize.</summary>
    public static List<ResData> GetPrize(StorageDailyRank race) => PlaceIn(race) is var place && (race.PaidPlace == 0 || place < race.PaidPlace) ? GetRankReward(place, race) : [];

    /// <summary>Counts a race that is over, once, and pays what the player has won. Answers his place.</summary>
    public int Settle(StorageDailyRank race)
    {
        var (place, prize) = (PlaceIn(race), GetPrize(race));
        if (race.IsShowEndView)
            return place;
        race.IsShowEndView = true;
        if (place == 1)
            Group.WinCount++;
        else if (place > Winners)
            Group.LostCount++;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDailyRankDesc, $"{race.CurScore}", $"{place}");
        if (prize.Count > 0)
            race.PaidPlace = place;
        UserData.Instance.Give(prize, new(ItemChangeReason.DailyRank) { data1 = "rank" }, MergeEventType.MergeChangeReasonDailyRank);
        return place;
    }

    static int PlaceIn(StorageDailyRank race) => 1 + race.Robots.Count(robot => robot.CurScore > race.CurScore);
}
