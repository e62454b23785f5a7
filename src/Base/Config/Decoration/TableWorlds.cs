namespace Decoration;

/// <summary>A world of places to restore. The village is the first.</summary>
[Table("configs/decoration/worlds")]
public class TableWorlds : TableBase
{
    [Unique, AtLeast(1)] public int id;

    /// <summary>In the order in which they open.</summary>
    [Needed, Refers(typeof(TableAreas))] public int[] areaIds = [];

    public override int GetID() => id;
}
