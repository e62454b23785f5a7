/// <summary>The lost purse: coins that the player earns while it runs lead from level to level. It is not held yet.</summary>
public class CoinRushModel : ActivityEntityBase<CoinRushModel>, IActivity
{
    List<CoinRushTaskConfig> levels = [];
    LastRewardConfig purse = new();

    public string Guid => "OPS_EVENT_TYPE_COIN_RUSH";

    public int Level => levels.Count(level => level.Coin <= Record.CollectCoinCount);
    public int MaxLevel => levels.Count;
    public bool IsMaxLevel => Level == MaxLevel;

    /// <summary>What waits at the end.</summary>
    public List<ResData> FinialRewards => [.. purse.RewardId.Zip(purse.RewardNum, static (id, count) => new ResData(id, count))];

    StorageCoinRush Record => StorageManager.Instance.GetStorage<StorageHome>().CoinRush.GetOrAdd(StorageKey);

    /// <summary>Runs until the player has taken what waits at the end.</summary>
    public override bool IsOpened(bool hasLog = false) =>
        UnlockManager.IsOpen(UnlockManager.MergeUnlockType.CoinRush) && base.IsOpened(hasLog) && !Record.IsCollectFinalReward;

    public override void InitFromServerData(ResActivity activity)
    {
        var tables = new TableDocument(activity.Config);
        levels = tables.Rows<CoinRushTaskConfig>("coinrushtaskconfig") ?? [];
        purse = tables.Rows<LastRewardConfig>("lastrewardconfig")?.FirstOrDefault() ?? purse;
        base.InitFromServerData(activity);
    }

    /// <summary>The player has taken what waited at the end.</summary>
    public void CompletedActivity()
    {
        Record.IsCollectFinalReward = true;
        Record.UnCollectRewards.Clear();
    }

    /// <summary>Notices when the event begins and ends.</summary>
    public void UpdateTime() { }
}
