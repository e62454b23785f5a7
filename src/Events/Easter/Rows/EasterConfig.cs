/// <summary>The settings of the table with painted eggs.</summary>
public class EasterConfig : TableBase
{
    public int Id;

    /// <summary>Hours from its start in which it is only announced.</summary>
    [AtLeast(0)] public int PreheatTime;

    /// <summary>The thing of the board that the player begins with.</summary>
    [Refers(typeof(TableMergeItem))] public int StartBuild;

    public override int GetID() => Id;
}
