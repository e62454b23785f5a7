/*
 * Adds a unique week number, from 1 up, to the shared challenge fields and uses it as row id.
 */
namespace Quelmar.Config.TMatch;

/// <summary>A week of the collect challenge.</summary>
[Table("configs/tmatch/weeklychallenge", Document = "Configs/TMatch/match")]
public class WeeklyChallenge : ChallengeRow
{
    [Unique, AtLeast(1)] public int week;
    public string starTimeSec = "";
    public string endTimeSec = "";

    public override int GetID() => week;
}
