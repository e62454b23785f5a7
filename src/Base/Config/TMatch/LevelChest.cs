namespace Quelmar.Config.TMatch;

/// <summary>A chest that won levels open. After the last comes the first again.</summary>
[Table("configs/tmatch/levelchest", Document = "Configs/TMatch/match")]
public class LevelChest : ChestRow
{
    /// <summary>Levels to win for it.</summary>
    [AtLeast(1)] public int level;
}
