/// <summary>What a score of the day or the week earns.</summary>
[Table("configs/task/dailyreward")]
[Table("configs/task/weekreward")]
public class TableDailyReward : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [AtLeast(1)] public int score;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] rewardType = [];
    [SameLengthAs(nameof(rewardType)), AtLeast(1)] public int[] rewardNum = [];

    public override int GetID() => id;
}
