/// <summary>An order that a table holds as it stands: what it asks for, what it pays, and who orders.</summary>
public abstract class WrittenOrder : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [Needed, Refers(typeof(TableMergeItem))] public int[] itemId = [];
    [SameLengthAs(nameof(itemId)), AtLeast(1)] public int[] itemNum = [];
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] rewardType = [];
    [SameLengthAs(nameof(rewardType)), AtLeast(1)] public int[] rewardNum = [];
    public int dogCookiesNum;
    public bool assist;
    [Refers(typeof(TableTaskHeadSpine))] public int headId;

    public override int GetID() => id;
}
