/// <summary>A player level: what it takes to leave it, and what that earns.</summary>
[Table("configs/merge/level")]
[Table("configs/merge/zalevel")]
public class TableLevel : TableBase
{
    [Unique] public int id;
    [Unique, AtLeast(1)] public int lv;
    [AtLeast(1)] public int xp;
    /// <summary>Things that go into the reward box.</summary>
    [Needed, Refers(typeof(TableMergeItem)), AtLeast(1)] public int[] reward = [];
    [SameLengthAs(nameof(reward)), AtLeast(1)] public int[] amount = [];

    public override int GetID() => id;
}
