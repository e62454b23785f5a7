/// <summary>What comes on top of a purchase while the rebate is open.</summary>
[Table("configs/global/payrebatelocal")]
public class TablePayRebateLocal : TableBase
{
    [Unique] public int id;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] rewardID = [];
    [SameLengthAs(nameof(rewardID)), AtLeast(1)] public int[] rewardNum = [];

    public override int GetID() => id;
}
