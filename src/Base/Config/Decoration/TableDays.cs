namespace Decoration;

/// <summary>A good day for the village: so many places, and the thanks for them.</summary>
[Table("configs/decoration/days")]
public class TableDays : TableBase
{
    [Unique] public int id;
    [AtLeast(1)] public int nodeNumber;

    /// <summary>The places of the day, counted from 1, after which there are thanks.</summary>
    [AtLeast(1)] public int[] rewardIndex = [];

    /// <summary>For each of them the things, parted by ";".</summary>
    [Separator('|'), SameLengthAs(nameof(rewardIndex))] public string[] rewardId = [];
    [Separator('|'), SameLengthAs(nameof(rewardIndex))] public string[] rewardNum = [];

    /// <summary>What somebody gets who had the places before days were counted.</summary>
    [Refers(typeof(global::TableItem), typeof(TableMergeItem))] public int[] retrieveRewardId = [];
    [SameLengthAs(nameof(retrieveRewardId)), AtLeast(1)] public int[] retrieveRewardNum = [];

    public override int GetID() => id;
}
