namespace TMatch;

/// <summary>The things with a number that the code names.</summary>
public enum ResourceId
{
    None,
    TMCoin = 100001,

    /// <summary>Hearts.</summary>
    TMEnergy = 100002,
    TMStar = 100003,
    TMMagnet = 100010,
    TMBroom = 100011,
    TMWindmill = 100012,
    TMFrozen = 100013,
    TMLighting = 100014,
    TMClock = 100015,
}
