/// <summary>A chest from which the player takes one of three things.</summary>
[Table("configs/merge/choicechest")]
public class TableChoiceChest : TableBase
{
    [Unique, Refers(typeof(TableMergeItem))] public int id;
    [Needed, Refers(typeof(TableMergeItem)), AtLeast(1)] public int[] item = [];

    public override int GetID() => id;
}
