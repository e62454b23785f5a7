namespace Quelmar.Config.TMatch;

/// <summary>A level of the triple-match mode, as a group of players gets it.</summary>
[Table("configs/tmatch/level", Document = "Configs/TMatch/match")]
public class Level : TableBase
{
    [Unique] public int id;
    [AtLeast(1)] public int levelId;
    public int levelUserGroup;
    [Refers(typeof(Layout))] public int layoutId;

    /// <summary>After so many failures the easier heap lies there.</summary>
    [AtLeast(1)] public int reduceGradeThreshold;
    [Refers(typeof(Layout))] public int easierLayoutId;

    public override int GetID() => id;
}
