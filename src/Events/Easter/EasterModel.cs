/// <summary>
/// The egg table. What a rabbit hides on the board brings points, points bring paint, and a painted egg can be opened once. The
/// event is announced for some hours, and begins for a player who wants it to.
/// </summary>
public class EasterModel : StageEvent<EasterModel, StorageEaster>
{
    /// <summary>What hides things, and what it hides.</summary>
    internal static readonly int[] easterLines = [22101, 22111, 22112];

    /// <summary>All eggs in their order.</summary>
    public IReadOnlyList<EasterReward> Eggs => Config.GetConfig<EasterReward>();

    /// <summary>It runs, and the player has not finished it.</summary>
    public bool IsOnTable => IsStart() && !Record.IsManualActivity;

    public override UnlockRule Unlock { get; } = new("easter_unlock", UnlockRule.Measure.Orders);
    protected override EventConfigManager Config => EasterConfigManager.Instance;
    protected override StorageDictionary<string, StorageEaster> Records => Saved.Home.Easter;
    protected override IReadOnlyList<EventStage> Stages => Eggs;
    protected override int PreheatHours => Settings?.PreheatTime ?? 0;

    EasterConfig? Settings => Config.GetConfig<EasterConfig>().FirstOrDefault();

    /// <summary>Runs until the player has heard of its end.</summary>
    public override bool IsOpened(bool hasLog = false) => base.IsOpened(hasLog) && !Record.IsShowEndView;

    /// <summary>Spring is over: what is paid for it now could not be used any more.</summary>
    public bool IsTooLate => AllRecords.Any() && IsCanClearEaster();

    public override void UpdateActivityState()
    {
        Record.EndTime = (long)EndTime;
        base.UpdateActivityState();
    }

    /// <summary>The player has begun it.</summary>
    public bool IsShowStart() => Record.IsShowStartView;
    public bool IsStart() => IsOpened() && IsShowStart();

    /// <summary>An egg is still white, so there is a use for what is sold beside the table.</summary>
    public bool IsPaintWanted => IsStart() && !IsMax();

    /// <summary>Begins, with a rabbit for the reward box. It comes once; then the answer is its number.</summary>
    public int? StartActivity()
    {
        if (!IsOpened() || IsPreheating() || IsShowStart() || Settings is not { StartBuild: var rabbit })
            return null;
        MergeManager.Instance.AddRewardItem(rabbit, 1, inFirst: true);
        Record.IsShowStartView = true;
        GameBIManager.Instance.SendMergeEvent(new() { MergeEventType = MergeEventType.MergeChangeReasonEasterBuildingGet, itemAId = rabbit, isChange = true });
        return rabbit;
    }

    /// <summary>The painted eggs of a run that nobody has opened.</summary>
    public IEnumerable<EasterReward> GetCanClaimRewards(StorageEaster run) => Eggs.Where(egg => IsPainted(run, egg) && !run.Reward.ContainsKey(egg.Id));

    /// <summary>An egg stays painted when a newer table asks for more.</summary>
    public bool IsPainted(StorageEaster run, EasterReward egg) => egg.Id <= FullStagesOf(run) || egg.Score <= run.TotalScore;

    public bool IsHaveCanClaim() => GetCanClaimRewards(Record).Any();
    public bool IsClaimed(int id) => Record.Reward.ContainsKey(id);

    /// <summary>Opens an egg. What is in it is the player's at once. False if that has happened before.</summary>
    public bool Claim(EasterReward egg)
    {
        if (!Record.Reward.TryAdd(egg.Id, true))
            return false;
        Pay(egg);
        if (IsOpened() && IsMax() && !IsHaveCanClaim())
            Record.IsManualActivity = true;
        EventDispatcher.Instance.DispatchEvent(EventEnum.EASTER_CLAIM);
        return true;
    }

    /// <summary>The latest run that is over, and of whose end the player has not heard.</summary>
    public StorageEaster? EndedRun() =>
        AllRecords.FirstOrDefault(static run => run is { IsShowStartView: true, IsShowEndView: false, EndTime: > 0 } && run.EndTime < (long)Now);

    /// <summary>The player has heard of the end of a run. What is in its painted eggs is his at once, and the answer.</summary>
    public IReadOnlyList<ResData> End(StorageEaster run)
    {
        if (run.IsShowEndView)
            return [];
        run.IsShowEndView = true;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEasterEndData, $"{run.CurIndex}");
        var given = new List<ResData>();
        foreach (var egg in GetCanClaimRewards(run).ToList())
        {
            run.Reward[egg.Id] = true;
            given.AddRange(Pay(egg));
        }
        DecoManager.Instance.ApplyItem(LooksIn(given));
        return given;
    }

    /// <summary>Whether its things have to leave the board.</summary>
    public bool IsCanClearEaster() => ActivityId == "" ? Unlock.IsOpen && AllRecords.All(static run => run.EndTime <= (long)Now) : !IsOpened();

    public override StorageList<int>? TakenBack => PaidRun?.TakenBack;

    /// <summary>What the player finds in an egg. In the place of a look that he has since another spring lies its worth.</summary>
    public static IReadOnlyList<ResData> Inside(EasterReward egg) => [.. ResData.ListOf(egg.RewardId, egg.RewardNum).Select(static reward =>
        DecoManager.Instance.FindItem(reward.id) is { IsOwned: true } look ? new((int)UserData.ResourceId.Diamond, look.Config.price) : reward)];

    /// <summary>What of it is for places of the village.</summary>
    public static IReadOnlyList<int> LooksIn(IEnumerable<ResData> rewards) => [.. rewards.Select(static reward => reward.id).Where(IsLook)];

    /// <summary>Neither a resource nor a thing of the board.</summary>
    public static bool IsLook(int id) => !UserData.Instance.IsResource(id) && GameConfigManager.Instance.GetItemConfig(id) == null;

    protected override void GoOn()
    {
        Record.IsShowEndView = false;
        // Older programs note things before the player has let them go.
        if (Record.TakenBack.Count > 0 && easterLines.Any(MergeManager.Instance.HaveItemByLine))
            Record.TakenBack.Clear();
    }

    protected override bool IsOwing(StorageEaster run) => !run.IsShowEndView && GetCanClaimRewards(run).Any();

    static IReadOnlyList<ResData> Pay(EasterReward egg)
    {
        var inside = Inside(egg);
        foreach (var look in LooksIn(inside))
            DecoManager.Instance.UnlockDecoBuilding(look);
        UserData.Instance.Give(inside.Where(static reward => !IsLook(reward.id)), new(ItemChangeReason.EasterGet), MergeEventType.MergeChangeReasonEasterReward);
        return inside;
    }
}
