/// <summary>A row of the shop was paid, and the player has its goods.</summary>
public sealed record ItemPaid(int ShopId) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.OnIAPItemPaid;
}
