/// <summary>What the boxes of the flash sale can hold.</summary>
[Table("configs/offers/flashsalebox", Document = "Configs/AdExtend/adextend")]
public class FlashSaleBox : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int RvGroup;
    [Needed, Refers(typeof(TableMergeItem))] public int[] Reward = [];
    [SameLengthAs(nameof(Reward)), AtLeast(0)] public int[] Weight = [];

    /// <summary>The coins that the player must have earned in all, from and to.</summary>
    [AtLeast(0)] public int StarMin;
    [AtLeast(0)] public int StarMax;

    public override int GetID() => Id;
}
