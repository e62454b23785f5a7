namespace Decoration;

/// <summary>A thing of the village that changes when a place is restored.</summary>
[Table("configs/decoration/interactelement")]
public class TableInteractElement : TableBase
{
    [Unique, AtLeast(1)] public int id;

    /// <summary>Where it stands below the map's content.</summary>
    [Needed] public string path = "";

    /// <summary>What it plays before anything has changed it.</summary>
    public string defaultAnim = "";

    public override int GetID() => id;
}
