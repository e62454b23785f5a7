/// <summary>The present for the first purchase during an event.</summary>
public class PayRebateConfig : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] RewardID = [];
    [SameLengthAs(nameof(RewardID)), AtLeast(1)] public int[] RewardNum = [];

    public override int GetID() => Id;
}
