/// <summary>The ranking of a few days against rivals. None is held yet.</summary>
public class DailyRankModel : ActivityEntityBase<DailyRankModel>
{
    /// <summary>The ranking that the player is in.</summary>
    public StorageDailyRank? _curDailyRank => null;

    public bool IsOpenActivity() => _curDailyRank != null && IsOpened();
    public string GetActiveTime() => GetActivityLeftTimeString();

    /// <summary>Tells how a ranking ended.</summary>
    public void UpdateActivity() { }

    /// <summary>Lets the rivals go on.</summary>
    public void UpdateRobotInfo() { }
}
