/// <summary>
/// The coin clock. It counts all coins that the player earns while it runs, and gives something back whenever a tube is full. What
/// waits below its glass dome after the last one is taken at the board, or offered when the clock has stopped.
/// </summary>
public class CoinRushModel : TimedEvent<CoinRushModel, StorageCoinRush>
{
    /// <summary>How many tubes are full.</summary>
    public int Level => Tubes.Count(IsFull);
    public int MaxLevel => Tubes.Count;
    public bool IsMaxLevel => Level == MaxLevel;

    /// <summary>The coins of this run.</summary>
    public int CollectCoinCount => Record.CollectCoinCount;

    /// <summary>A tube that has given something stays full, also when coins are taken back or a newer table asks for more.</summary>
    public bool IsFull(CoinRushTaskConfig tube) => Record.AlreadyCollectLevels.Contains(tube.Level);

    /// <summary>All tubes in their order.</summary>
    public IReadOnlyList<CoinRushTaskConfig> Tubes => Config.GetConfig<CoinRushTaskConfig>();

    /// <summary>What waits at the end.</summary>
    public List<ResData> FinialRewards => [.. Config.GetConfig<LastRewardConfig>().Take(1).SelectMany(static row => ResData.ListOf(row.RewardId, row.RewardNum))];

    public override UnlockRule Unlock { get; } = new("coin_rush_unlock", UnlockRule.Measure.Level);
    protected override EventConfigManager Config => CoinRushConfigManager.Instance;
    protected override StorageDictionary<string, StorageCoinRush> Records => Saved.Home.CoinRush;
    protected override int PreheatHours => Config.GetConfig<PreheatConfig>()[0].PreheatTime;

    /// <summary>Runs until the player has taken what waits at the end.</summary>
    public override bool IsOpened(bool hasLog = false) => base.IsOpened(hasLog) && !IsPreheating() && !Record.IsCollectFinalReward;

    public override void UpdateActivityState() => (Record.StartActivityTime, Record.ActivityEndTime) = ((long)PlayTime, (long)EndTime);

    /// <summary>The player has taken what waited at the end.</summary>
    public void CompletedActivity() => Settle(Record);

    public override bool OfferRest() => OfferRest(static run => run.ActivityEndTime <= (long)Now, Owed, ItemChangeReason.CoinrushMission, static run =>
    {
        foreach (var reward in Owed(run).Where(static reward => !UserData.Instance.IsResource(reward.id)))
            GameBIManager.Instance.SendMergeEvent(new() { MergeEventType = MergeEventType.MergeChangeReasonCoinrushMission, itemAId = reward.id });
        Settle(run);
    });

    /// <summary>Counts coins, wherever they come from, and pays for each tube that they fill.</summary>
    public void OnCollectCoin(CoinsAdded coins)
    {
        if (!IsOpened())
            return;
        var run = Record;
        run.CollectCoinCount = Math.Max(0, run.CollectCoinCount + coins.Count);
        // Noted before it is paid: a tube that gives coins comes back in here.
        while (Tubes.FirstOrDefault(tube => tube.Coin <= run.CollectCoinCount && !IsFull(tube)) is { } tube)
        {
            run.AlreadyCollectLevels.Add(tube.Level);
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventCoinrushMission, $"{tube.Id}");
            UICoinRushTaskCompletedController.PushCompletedTask(tube);
            UserData.Instance.Give(ResData.ListOf(tube.RewardId, tube.RewardNum), new(ItemChangeReason.CoinrushMission), MergeEventType.MergeChangeReasonCoinrushMission);
        }
        if (IsMaxLevel && run.UnCollectRewards.Count == 0)
            foreach (var reward in FinialRewards)
                run.UnCollectRewards[reward.id] = reward.count;
    }

    protected override bool IsOwing(StorageCoinRush run) => run.UnCollectRewards.Count > 0;

    static IEnumerable<ResData> Owed(StorageCoinRush run) => run.UnCollectRewards.Select(static one => new ResData(one.Key, one.Value));

    static void Settle(StorageCoinRush run)
    {
        run.IsCollectFinalReward = true;
        run.UnCollectRewards.Clear();
    }
}
