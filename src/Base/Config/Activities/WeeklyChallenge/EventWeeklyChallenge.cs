namespace Quelmar.Config.WeeklyChallenge;

/// <summary>When a week of the collect challenge runs. Both times are Unix milliseconds, whatever their names say.</summary>
public class EventWeeklyChallenge : TableBase
{
    [Unique, AtLeast(1)] public int week;
    [Needed] public string starTimeSec = "";
    [Needed] public string endTimeSec = "";

    public override int GetID() => week;
}
