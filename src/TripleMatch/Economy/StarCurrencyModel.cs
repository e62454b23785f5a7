namespace TMatch;

/// <summary>The stars of a won level.</summary>
public sealed class StarCurrencyModel : GlobalSystem<StarCurrencyModel>
{
    /// <summary>The thing that is seen to fly. The stars themselves go into the golden chest.</summary>
    const int FlyingStar = 3;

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

    /// <summary>Flies the stars of a level to where they are counted. A lost level has none.</summary>
    /// <param name="shown">Called once, when they are there.</param>
    public void ShowStars(TMatchLevelData level, Vector3 from, SceneObject? to, Action shown)
    {
        var stars = level.win ? GetStarCnt(level.layoutCfg.levelTimes, level.LastTimes) : 0;
        FlySystem.Instance.FlyItem(FlyingStar, stars, from, to, shown);
    }
}
