namespace Quelmar.Config.TMatch;

/// <summary>A collect challenge that belongs to no week.</summary>
[Table("configs/tmatch/weeklychallengenew", Document = "Configs/TMatch/match")]
public class WeeklyChallengeNew : ChallengeRow
{
    [Unique] public int id;

    public override int GetID() => id;
}
