/// <summary>A line of items, each made by merging two of the one before.</summary>
[Table("configs/merge/mergeline")]
public class TableMergeLine : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public string name = "";
    public int type;
    public int group;
    public int amount;

    /// <summary>The items of the line from its first level.</summary>
    [Needed, Refers(typeof(TableMergeItem)), AtLeast(1)] public int[] output = [];

    /// <summary>Markers; two lines that share one are related.</summary>
    public int[] re_line = [];

    /// <summary>The first outputs of the line's producers, in order.</summary>
    [Refers(typeof(TableMergeItem)), AtLeast(1)] public int[] presetDropQueue = [];

    /// <summary>Goes on where <see cref="presetDropQueue"/> ends.</summary>
    [Refers(typeof(TableMergeItem)), AtLeast(1)] public int[] presetDropQueue1 = [];
    public bool Sales_Protect;

    public override int GetID() => id;
}
