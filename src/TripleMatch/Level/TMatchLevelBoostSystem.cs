namespace TMatch;

/// <summary>Lets the helpers act that were taken along, as soon as the heap has settled.</summary>
public sealed class TMatchLevelBoostSystem : GlobalSystem<TMatchLevelBoostSystem>, IInitable
{
    /// <summary>How long the player looks at the heap before something happens to it.</summary>
    public const int Wait = 1000;

    readonly EventListeners events = new(EventDispatcher.Instance);

    static StorageLevelBoost Chosen => Saved.TMatch.LevelBoost;
    static TMatchShopConfigManager Shop => TMatchShopConfigManager.Instance;

    public void Init() => events.Add(EventEnum.TMATCH_GAME_START, _ =>
    {
        Use(Chosen.UseClock, ItemType.TMClockInfinity, Shop.OuterBoostClockItemId, Shop.OuterBoostInfinityClockItemId).WrapErrors();
        Use(Chosen.UseLighting, ItemType.TMLightingInfinity, Shop.OuterBoostLightingItemId, Shop.OuterBoostInfinityLightingItemId).WrapErrors();
    });

    public void Release() => events.Clear();

    async Task Use(bool isChosen, ItemType endless, int item, int endlessItem)
    {
        // Asked before the wait: who begins the level with an endless helper pays for none, even if its time ends meanwhile.
        var isEndless = UnlimitItemModel.Instance.IsUnlimitedItem(endless);
        if ((isChosen || isEndless) && await DelayCareDestory(Wait))
            EventDispatcher.Instance.DispatchEvent(new GameItemUseEvent(isEndless ? endlessItem : item));
    }
}
