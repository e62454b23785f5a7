namespace Quelmar.Config.TMatch;

/// <summary>A chest that stars open. After the last comes the first again.</summary>
[Table("configs/tmatch/starchest", Document = "Configs/TMatch/match")]
public class StarChest : ChestRow
{
    /// <summary>Stars to collect for it.</summary>
    [AtLeast(1)] public int star;
}
