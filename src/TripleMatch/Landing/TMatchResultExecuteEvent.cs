namespace TMatch;

/// <summary>What the landing does with the result of a level, a step after the other.</summary>
public enum TMatchResultExecuteType
{
    Star,
    /// <summary>The things of the week are counted.</summary>
    WeeklyChallenge,
    /// <summary>The chests move on.</summary>
    Last,
}

/// <summary>It is the turn of whoever does this with the result. What it changes is saved before the next one.</summary>
public sealed record TMatchResultExecuteEvent(TMatchLevelData LevelData, TMatchResultExecuteType ExecuteType) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TMatchResultExecute;
}
