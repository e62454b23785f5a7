/// <summary>The lost purse: coins that the player earns while it runs lead from level to level. It is not held yet.</summary>
public class CoinRushModel : TimedEvent<CoinRushModel, StorageCoinRush>
{
    public int Level => Levels.Count(level => level.Coin <= Record.CollectCoinCount);
    public int MaxLevel => Levels.Count;
    public bool IsMaxLevel => Level == MaxLevel;

    /// <summary>What waits at the end.</summary>
    public List<ResData> FinialRewards => [.. Config.GetConfig<LastRewardConfig>().Take(1).SelectMany(static row => ResData.ListOf(row.RewardId, row.RewardNum))];

    protected override EventConfigManager Config => CoinRushConfigManager.Instance;
    protected override UnlockManager.MergeUnlockType Unlock => UnlockManager.MergeUnlockType.CoinRush;
    protected override StorageDictionary<string, StorageCoinRush> Records => Home.CoinRush;

    IReadOnlyList<CoinRushTaskConfig> Levels => Config.GetConfig<CoinRushTaskConfig>();

    /// <summary>Runs until the player has taken what waits at the end.</summary>
    public override bool IsOpened(bool hasLog = false) => base.IsOpened(hasLog) && !Record.IsCollectFinalReward;

    /// <summary>The player has taken what waited at the end.</summary>
    public void CompletedActivity()
    {
        Record.IsCollectFinalReward = true;
        Record.UnCollectRewards.Clear();
    }
}
