[Table("configs/task/adaptreward")]
public class TableAdaptReward : TableBase
{
    [Unique] public int id;
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int reward_type;
    [AtLeast(1)] public int reward_num;

    public override int GetID() => id;
}
