namespace TMatch;

/// <summary>A thing went to the bench (-1), or was thrown back among the others (+1).</summary>
public sealed record TMatchTripleEvent(int id, int deltaCnt) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TMATCH_GAME_TRIPLE;
}

/// <summary>A helper that lay among the things leaves the bench.</summary>
public sealed record TMatchTripleBoostEvent(int id, int collectorPosIndex) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TMATCH_GAME_TRIPLE_BOOST;
}

/// <summary>Things count as collected that never were on the bench.</summary>
public sealed record TMatchTripleBoostHandleEvent(int id, int cnt) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TMATCH_GAME_TRIPLE_BOOST_HANDLE;
}

/// <summary>So many places of the bench are taken now.</summary>
public sealed record TMatchCollectorItemChange(int cnt) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TMATCH_COLLECTOR_ITEMS_CHANGE;
}

/// <summary>Things of this kind are counted beside the wanted ones.</summary>
public sealed record TMatchNeedCollectItemEvent(int itemId) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TMATCH_NEED_COLLECT_ITEM;
}

/// <summary>Somebody holds the level's time, or lets it go on. It stands until everybody has let go.</summary>
public sealed record TMatchGameTimePauseEvent(string name, bool pause) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TMATCH_GAME_TIME_PAUSE;
}
