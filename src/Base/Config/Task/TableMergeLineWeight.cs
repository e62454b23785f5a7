/// <summary>How often orders ask for a line up to some player level.</summary>
[Table("configs/task/mergelineweight")]
public class TableMergeLineWeight : TableBase
{
    [Unique] public int id;
    [AtLeast(1)] public int level_max;
    [Refers(typeof(TableMergeLine)), AtLeast(1)] public int mergeline_id;
    [AtLeast(0)] public int weight;

    /// <summary>Worth of the cheapest thing that is asked for, in hundredths.</summary>
    [AtLeast(1)] public int min_price;

    /// <summary>The highest item level that is asked for.</summary>
    [AtLeast(1)] public int max_level;

    /// <summary>Worth of the line's first item in hundredths; each level doubles it.</summary>
    [AtLeast(1)] public int lv1_price;

    /// <summary>Percent chance that an order for three things asks for the line twice.</summary>
    [AtLeast(0)] public int repetitioin_rate;

    /// <summary>How many open orders may ask for the line.</summary>
    [AtLeast(0)] public int appear_times;

    public override int GetID() => id;
}
