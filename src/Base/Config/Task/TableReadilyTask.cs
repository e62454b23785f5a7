/// <summary>What quick orders ask for on one day.</summary>
[Table("configs/task/readilytask")]
public class TableReadilyTask : TableBase
{
    /// <summary>The day, from 1.</summary>
    [Unique, AtLeast(1)] public int id;
    public int dayNum;
    [Needed, Refers(typeof(TableMergeLine))] public int[] mergeLine = [];

    /// <summary>The lowest and highest item level of each line, "2;4"; one alone serves all lines.</summary>
    [Needed, Separator('|')] public string[] mergeLineLevel = [];

    public override int GetID() => id;
}
