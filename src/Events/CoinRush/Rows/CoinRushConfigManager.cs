/// <summary>The tubes of the clock that counts coins.</summary>
public sealed class CoinRushConfigManager() : EventConfigManager("OPS_EVENT_TYPE_COIN_RUSH",
    new TableBook().Add<CoinRushTaskConfig>().Add<PreheatConfig>().Add<LastRewardConfig>(), "Configs/Activity/CoinRush/coinrush")
{
    public static CoinRushConfigManager Instance => Singleton<CoinRushConfigManager>.Instance;

    protected override IEnumerable<RowFault> Misfits(TableBook tables) =>
        Gaps(tables.Rows<CoinRushTaskConfig>()!, static row => row.Level, "Level")
            .Concat(Falls(tables.Rows<CoinRushTaskConfig>()!, static row => row.Coin, "Coin"))
            .Concat(from row in tables.Rows<LastRewardConfig>()! where row.RewardId.Distinct().Count() < row.RewardId.Length select new RowFault(row, "RewardId: Each must be another one."));
}
