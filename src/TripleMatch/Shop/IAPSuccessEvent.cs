namespace TMatch;

/// <summary>Something was paid, and the player has it.</summary>
/// <param name="userData">What sold it, if that is still there.</param>
public sealed record IAPSuccessEvent(Shop shop, UIView? userData) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.IAPSuccess;
}
