using TMatch;

namespace Quelmar.Config.TMatchShop;

/// <summary>What the player can have and buy in this game.</summary>
public sealed class TMatchShopConfigManager : Manager<TMatchShopConfigManager>
{
    readonly TableBook tables = new TableBook()
        .Add<Global>().Add<ItemRewards>().Add<ItemConfig>().Add<Shop>().Add<IAPAmountBI>().Add<PushNotification>().Add<GlobalString>()
        .Add<GlobalNumber>().Add<NewVersionReward>().Add<DecoWorld>().Add<CountryToContinent>().Add<Guide>().Add<PlayerHead>()
        .Add<LoadingTransition>().Add<StoryRole>().Add<Story>();

    /// <inheritdoc cref="TMatch.TMatchConfigManager.ConfigFromRemote"/>
    public bool ConfigFromRemote { get; private set; }

    public IReadOnlyList<ItemConfig> ItemConfigList => GetConfig<ItemConfig>();
    public IReadOnlyList<Shop> ShopList => GetConfig<Shop>();

    /// <summary>The helpers of a level, and 0 for those that the tables lack.</summary>
    public int InnerBoostMagnetItemId { get; private set; }
    public int InnerBoostBroomItemId { get; private set; }
    public int InnerBoostWindmillItemId { get; private set; }
    public int InnerBoostFrozenItemId { get; private set; }

    /// <summary>The helpers that are chosen before a level, and what makes them endless for a while.</summary>
    public int OuterBoostLightingItemId { get; private set; }
    public int OuterBoostClockItemId { get; private set; }
    public int OuterBoostInfinityLightingItemId { get; private set; }
    public int OuterBoostInfinityClockItemId { get; private set; }

    /// <summary>Reads all tables from a document that holds every one of them, else from the one that ships with the game.</summary>
    public void InitConfig(string? configJson = null) => ConfigFromRemote = tables.Use(configJson, "Configs/TMatch/match_shop");

    public bool CheckTable(TableDocument table) => tables.IsIn(table);

    public IReadOnlyList<T> GetConfig<T>() where T : TableBase => tables.Rows<T>() ?? [];

    public ItemConfig? GetItem(int id) => ItemConfigList.FirstOrDefault(row => row.id == id);

    /// <summary>Finds the helpers among the things.</summary>
    public void InitBoost()
    {
        InnerBoostMagnetItemId = Find(ResourceId.TMMagnet);
        InnerBoostBroomItemId = Find(ResourceId.TMBroom);
        InnerBoostWindmillItemId = Find(ResourceId.TMWindmill);
        InnerBoostFrozenItemId = Find(ResourceId.TMFrozen);
        OuterBoostLightingItemId = Find(ResourceId.TMLighting);
        OuterBoostClockItemId = Find(ResourceId.TMClock);
        OuterBoostInfinityLightingItemId = Find(ItemType.TMLightingInfinity);
        OuterBoostInfinityClockItemId = Find(ItemType.TMClockInfinity);
    }

    int Find(ResourceId id) => GetItem((int)id)?.id ?? 0;

    int Find(ItemType type) => ItemConfigList.LastOrDefault(row => row.type == (int)type)?.id ?? 0;
}
