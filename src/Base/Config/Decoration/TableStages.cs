/*
 * Holds one stage as a row: the nodes that belong to it and, by id, another row of this same table
 * as the next stage.
 */
namespace Decoration;

/// <summary>Places of an area that are open together.</summary>
[Table("configs/decoration/stages")]
public class TableStages : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public string beizhu = "";
    [Refers(typeof(TableStages))] public int nextStageId;
    public int npcCheckCD;
    public int[] npcCountMax = [];
    public int[] npcPoints = [];
    [Refers(typeof(TableNodes))] public int[] nodes = [];

    public override int GetID() => id;
}
