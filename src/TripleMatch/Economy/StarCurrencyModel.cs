namespace TMatch;

/// <summary>The stars of a won level.</summary>
public sealed partial class StarCurrencyModel : GlobalSystem<StarCurrencyModel>
{
    /// <summary>One to three, by the part of the time that is left.</summary>
    public int GetStarCnt(float allTimes, float lastTimes)
    {
        var percent = Math.Min(lastTimes / allTimes * 100, 100);
        if (TMatchConfigManager.Instance.GlobalList is [var settings, ..])
            for (var i = 0; i < settings.MatchLevelWinStartRate.Length; i++)
                if (percent <= settings.MatchLevelWinStartRate[i])
                    return settings.MatchLevelWinStartCnt[i];
        return 1;
    }
}
