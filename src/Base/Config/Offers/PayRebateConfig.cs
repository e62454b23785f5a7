/// <summary>The present for the first purchase during an event. The event may bring its own.</summary>
[Table("configs/offers/payrebateconfig", Document = "Configs/Activity/PayRebate/payrebate")]
public class PayRebateConfig : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] RewardID = [];
    [SameLengthAs(nameof(RewardID)), AtLeast(1)] public int[] RewardNum = [];

    public override int GetID() => Id;
}
