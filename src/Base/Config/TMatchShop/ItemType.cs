namespace TMatch;

/// <summary>Kinds of things that the player can have on the ferry, as tables name them.</summary>
public enum ItemType
{
    None,
    TMCoin = 1001,

    /// <summary>Hearts.</summary>
    TMEnergy,
    TMStar,
    TMMagnet,
    TMBroom,
    TMWindmill,
    TMFrozen,
    TMLighting,
    TMClock,

    /// <summary>As many hearts as one likes for a while.</summary>
    TMEnergyInfinity,
    TMLightingInfinity,
    TMClockInfinity,
    TMInfinityActivityCollect,

    /// <summary>What the week's challenge counts.</summary>
    TMWeeklyChallengeCollect,

    /// <summary>More of it in each heap for a while.</summary>
    TMWeeklyChallengeBuff,
}
