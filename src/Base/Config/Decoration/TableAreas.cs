namespace Decoration;

/// <summary>A part of the village that opens as a whole.</summary>
[Table("configs/decoration/areas")]
public class TableAreas : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public bool isShowArea;

    /// <summary>How bright it is while it is closed.</summary>
    public float darkColor = 1;

    /// <summary>The first one opens with the area.</summary>
    [Refers(typeof(TableStages))] public int[] stages = [];

    /// <summary>What opens when all is restored.</summary>
    [Refers(typeof(TableAreas))] public int nextAreaId;
    public int storyId;

    /// <summary>Above 0: open from the start.</summary>
    public int isDefaultUnlock;
    [TextKey] public string areaName = "";
    [TextKey] public string areaUnlockDesc = "";
    [TextKey] public string areaDesc = "";

    /// <summary>A sprite of the area's own atlas.</summary>
    public string icon = "";
    public string bigIcon = "";
    [Refers(typeof(global::TableItem), typeof(TableMergeItem))] public int[] rewardId = [];
    [SameLengthAs(nameof(rewardId))] public int[] rewardNum = [];

    /// <summary>The camera's scale at which all of it is seen.</summary>
    [AtLeast(0.1)] public float previewScale = 1;

    public override int GetID() => id;
}
