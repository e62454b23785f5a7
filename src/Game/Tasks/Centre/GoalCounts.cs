using static TaskStatisticsModel;

/// <summary>What the goals of day and week count of all that happens.</summary>
static class GoalCounts
{
    public static void Listen(EventDispatcher events)
    {
        events.AddEventListener<ThingsMerged>(static _ => Count(CustomType.mergeNum));
        events.AddEventListener<OrderFilled>(static _ => Count(CustomType.completeTask));
        events.AddEventListener<ItemPaid>(static _ => Count(CustomType.purchase));
        events.AddEventListener<PlaceRestored>(static restored =>
        {
            if (PlaceSales.Instance.Of(restored.Place) == null)
                Count(restored.Place.Config.costId == (int)UserData.ResourceId.Coin ? CustomType.buyNormalNode : CustomType.buyspecialNode);
        });
        events.AddEventListener<ResourceChanged>(static spent =>
        {
            if (spent.IsUndone)
                return;
            if (spent is { Change: < 0, Resource: UserData.ResourceId.Diamond })
                Count(CustomType.consumeDiamond, -spent.Change);
            if (spent is { Change: < 0, Resource: UserData.ResourceId.Energy })
                Count(CustomType.consumeEnergy, -spent.Change);
        });
    }

    static void Count(CustomType action, int count = 1) => EventDispatcher.Instance.DispatchEvent(new ActionCounted(action, count));
}
