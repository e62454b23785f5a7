namespace Decoration;

/// <summary>One look of a place.</summary>
[Table("configs/decoration/item")]
public class TableItem : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public string comment = "";
    [TextKey] public string name = "";

    /// <summary>A sprite of the area's own atlas.</summary>
    public string buildingIcon = "";
    public int qualityLevel;
    public int openResource;

    /// <summary>Below 1 it belongs to the player as soon as it opens. Of what an event gives, gems for who has it already.</summary>
    public int price;
    public string BuildingInArea = "";

    /// <summary>Seconds between two of its pieces when it appears; 0: the usual time.</summary>
    [AtLeast(0)] public float animShowStepTime;

    /// <summary>0: figures before pieces, 1: pieces first, 2: both at once.</summary>
    [AtLeast(0)] public int animShowType;
    [AtLeast(0)] public float animCleanStepTime;

    /// <summary>A part that is there only while the rest appears or goes.</summary>
    public string activeObjName = "";

    /// <summary>1: an event gives it.</summary>
    public int source;

    /// <summary>The event's name.</summary>
    public string sourceParam = "";

    public override int GetID() => id;
}
