namespace TMatch;

/// <summary>What shows a resource takes another look.</summary>
/// <param name="FlyUI">Where the change flies to.</param>
/// <param name="IgnoreNumber">What is still on its way, and not yet shown.</param>
public sealed record ResChangeEvent(ResourceId CurrencyId, ResHostUI FlyUI, int IgnoreNumber, bool AnimateChange = true) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.CURRENCY_CHANGED;
}

/// <summary>Something that flew has arrived where its number stands.</summary>
public sealed record CurrencyFlyAniEnd(ItemType itemType) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.CurrencyFlyAniEnd;
}
