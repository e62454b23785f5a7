namespace Quelmar.ConfigHub.Ad;

/// <summary>What a video earns.</summary>
[Table("configs/ads/bonus", Document = "Configs/UserGroup/ad")]
public class Bonus : TableBase
{
    [Unique, AtLeast(1)] public int Id;

    /// <summary>1: one after the other through the day; 2: one by weight; 3: first 1, then 2; else all together.</summary>
    public int RewardFormat;
    public int RewardType;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] Rewardid = [];
    [SameLengthAs(nameof(Rewardid)), AtLeast(1)] public int[] Num = [];
    [SameLengthAs(nameof(Rewardid), OrEmpty = true), AtLeast(0)] public int[] Weight = [];

    public override int GetID() => Id;
}
