namespace Quelmar.Config.TMatch;

/// <summary>The settings of the triple-match mode: its first row.</summary>
[Table("configs/tmatch/global", Document = "Configs/TMatch/match")]
public class Global : TableBase
{
    public int NameLength;

    /// <summary>Percent of the time that are left, rising, and the stars for them.</summary>
    [Needed] public int[] MatchLevelWinStartRate = [];
    [SameLengthAs(nameof(MatchLevelWinStartRate)), AtLeast(1)] public int[] MatchLevelWinStartCnt = [];

    /// <summary>Seconds that are left when the clock begins to warn.</summary>
    public int MatchLevelWarningTime;

    /// <summary>The levels from which things are there: what helps before a level, the streak, then magnet, broom, windmill and snowflake.</summary>
    public int MatchLevelBoosterLightningUnlock;
    public int MatchLevelBoosterClockUnlock;
    public int MatchLevelGoldenHatterUnlock;
    public int MatchLevelBoosterUnlock1;
    public int MatchLevelBoosterUnlock2;
    public int MatchLevelBoosterUnlock3;
    public int MatchLevelBoosterUnlock4;

    /// <summary>Failures after which a mixed level gets its easier heap.</summary>
    [AtLeast(1)] public int MatchLeveReduceGradeThreshold;

    /// <summary>How many of a helper are bought at once.</summary>
    [AtLeast(1)] public int BoosterBuyLimit;
    public int StarChestUnlcok;
    public int WeeklyChallengeUnlcok;
    public int LevelChestUnlock;
}
