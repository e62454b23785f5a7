namespace Quelmar.Config.WeeklyChallenge;

/// <summary>Nothing reads it, but a schedule must have it.</summary>
[Table("configs/weeklychallenge/base", Document = "Configs/TMatch/match_weeklychallenge")]
public class Base : TableBase
{
    public int id;
}
