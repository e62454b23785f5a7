/// <summary>A level of a season, with what everybody gets there and what the pass adds.</summary>
public class TableBattlePassReward : TableBase
{
    public int id;
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] normalRewardId = [];
    [SameLengthAs(nameof(normalRewardId)), AtLeast(1)] public int[] normalRewardNum = [];
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] keyRewardId = [];
    [SameLengthAs(nameof(keyRewardId)), AtLeast(1)] public int[] keyRewardNum = [];

    /// <summary>The points of the whole season that lead here.</summary>
    public int exchangeItemNum;

    public override int GetID() => id;
}
