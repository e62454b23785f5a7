/// <summary>What is given when the last tube is full.</summary>
public class LastRewardConfig : TableBase
{
    public int Id;
    public string Name = "";
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] RewardId = [];
    [SameLengthAs(nameof(RewardId)), AtLeast(1)] public int[] RewardNum = [];

    public override int GetID() => Id;
}
