/// <summary>What can lie in a mystery gift: one thing from each of four heaps.</summary>
[Table("configs/offers/mysterygift", Document = "Configs/AdExtend/adextend")]
public class MysteryGift : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int RvGroup;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] Reward1 = [];
    [Needed, AtLeast(1)] public int[] RewardNum1 = [];
    [SameLengthAs(nameof(RewardNum1)), AtLeast(0)] public int[] Weight1 = [];
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] Reward2 = [];
    [Needed, AtLeast(1)] public int[] RewardNum2 = [];
    [SameLengthAs(nameof(RewardNum2)), AtLeast(0)] public int[] Weight2 = [];
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] Reward3 = [];
    [Needed, AtLeast(1)] public int[] RewardNum3 = [];
    [SameLengthAs(nameof(RewardNum3)), AtLeast(0)] public int[] Weight3 = [];
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] Reward4 = [];
    [Needed, AtLeast(1)] public int[] RewardNum4 = [];
    [SameLengthAs(nameof(RewardNum4)), AtLeast(0)] public int[] Weight4 = [];

    /// <summary>The coins that the player must have earned in all, from and to.</summary>
    [AtLeast(0)] public int StarMin;
    [AtLeast(0)] public int StarMax;

    public override int GetID() => Id;
}
