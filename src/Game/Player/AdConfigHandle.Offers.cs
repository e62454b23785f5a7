namespace Quelmar.ConfigHub.Ad;

/// <summary>This part looks up what is offered to the player. Where the settings choose a set of rows, nobody without settings gets any.</summary>
public partial class AdConfigHandle
{
    static AdConfigExtendConfigManager Tables => AdConfigExtendConfigManager.Instance;

    /// <summary>What something costs that a video gives too.</summary>
    public ConsumeExtend? GetConsumeExtendID(int id)
    {
        if (GetCommon() == null)
            return null;
        var rows = Rows<ConsumeExtend>();
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].Id == id)
                return rows[i];
        return null;
    }

    /// <summary>What the player can buy at prices that start anew every day.</summary>
    public IReadOnlyList<DailyShop> GetDailyShops() => Offers<DailyShop>((row, mine) => row.RvGroup == mine.DilayShop);

    /// <summary>How the player's flash sales are drawn.</summary>
    public IReadOnlyList<FlashSale> GetFlashSales() => Offers<FlashSale>((row, mine) => row.GroupId == mine.FlashSale);

    /// <summary>What the boxes of the shop can hold for the player.</summary>
    public IReadOnlyList<FlashSaleBox> GetFlashSaleBoxs() => Offers<FlashSaleBox>((row, mine) => row.RvGroup == mine.FlashSaleBox);

    /// <summary>What is drawn for who buys the shop's trolley now.</summary>
    public FlashSaleBox? GetTrolley()
    {
        var stars = UserData.Instance.GetTotalDecoCoin();
        return GetFlashSaleBoxs().FirstOrDefault(box => stars >= box.StarMin && stars <= box.StarMax);
    }

    /// <summary>The small list of every day, for what the player has earned so far.</summary>
    public IReadOnlyList<PigSale> GetPigSale()
    {
        var rows = Offers<PigSale>((row, mine) => row.GroupId == mine.FlashSaleBox);
        var stars = rows.FirstOrDefault(row => row.StarNum > UserData.Instance.GetTotalDecoCoin())?.StarNum ?? 0;
        return [.. rows.Where(row => row.StarNum == stars)];
    }

    /// <summary>What can lie in the player's mystery gifts.</summary>
    public IReadOnlyList<MysteryGift> GetMysteryGifts() => Offers<MysteryGift>((row, mine) => row.RvGroup == mine.MysteryGift);

    /// <summary>The packs that help this player with orders.</summary>
    public IReadOnlyList<TaskAssist> GetTaskAssistPacks() => Offers<TaskAssist>((row, mine) => row.RvGroup == mine.TaskAssist);

    /// <summary>A pack that helps with an order, whoever it is offered to now.</summary>
    public TaskAssist? GetTaskAssistPackById(int id) => Row<TaskAssist>(id);

    /// <summary>The packs of a first purchase. An offer that has begun keeps its own, whatever the player's settings say later.</summary>
    public IReadOnlyList<IceBreakPack> GetIceBreakPacks(StorageIceBreakPack offer)
    {
        var all = Rows<IceBreakPack>();
        if (GetCommon() is { } mine && (offer.StartTime == 0 || all.All(pack => pack.RvGroup != offer.CurConfigGroup)))
            offer.CurConfigGroup = mine.PackData;
        return [.. all.Where(pack => pack.RvGroup == offer.CurConfigGroup)];
    }

    /// <summary>What a first purchase holds: as it was offered to the player, else as it is to anybody.</summary>
    public IceBreakPack? GetIceBreakPackByShopID(int shopID, StorageIceBreakPack offer) =>
        GetIceBreakPacks(offer).Concat(Rows<IceBreakPack>()).FirstOrDefault(pack => pack.ShopItem == shopID);

    /// <summary>The price levels of the cinema.</summary>
    public RvShopPrice? GetRvShopPrice() => GetCommon() is { } mine ? Row<RvShopPrice>(mine.RvshopList) : null;
    public IReadOnlyList<RvShopPriceRules> GetRvShopPriceRules() => Rows<RvShopPriceRules>();
    public IReadOnlyList<RVshopList> GetRvShopListByGroup(int group) => [.. Rows<RVshopList>().Where(row => row.Group == group)];
    public RVshopList? GetRvShopListByID(int id) => Row<RVshopList>(id);

    /// <summary>The presents of a row of the cinema, in their order.</summary>
    public IReadOnlyList<RVshopResource> GetRVshopResources(RVshopList? row) => Listed<RVshopResource>(row?.List);

    /// <summary>What the cinema gives for a row of the shop, whoever it is offered to now.</summary>
    public RVshopResource? GetRVshopResourceByShopID(int shopID) =>
        Rows<RVshopResource>().FirstOrDefault(present => present.ConsumeType == (int)Price.Money && present.ConsumeAmount == shopID);

    /// <summary>The price levels of the packs of a day.</summary>
    public DailyPackPrice? GetDailyPackPrice() => GetCommon() is { } mine ? Row<DailyPackPrice>(mine.DailyPackContain) : null;
    public IReadOnlyList<DailyPackPriceRules> GetDailyPackPriceRules() => Rows<DailyPackPriceRules>();
    public DailyPackInfo? GetDailyPackInfoById(int id) => Row<DailyPackInfo>(id);

    /// <summary>The packs of a price level; the first ones of all if the level has none.</summary>
    public DailyPack? GetDailyPack(int group)
    {
        var packs = Rows<DailyPack>();
        if (packs.FirstOrDefault(row => row.Groupid == group) is { } found)
            return found;
        Log.Error($"No row of DailyPack has the group {group}.");
        return packs.FirstOrDefault();
    }

    /// <summary>What a pack of a day holds, whichever day it was sold on.</summary>
    public DailyPackInfo? GetDailyPackInfoByShopID(int shopID) =>
        Rows<DailyPack>().FirstOrDefault(row => row.Shopid.Contains(shopID)) is { } set ? GetDailyPackInfoById(set.Contain[Array.IndexOf(set.Shopid, shopID)]) : null;

    /// <summary>The village card that is offered to the player; -1 for none.</summary>
    public int GetMasterCardId() => GetCommon()?.MasterCardId ?? -1;
    public MasterCardList? GetMasterCardList(int id) => Row<MasterCardList>(id);
    public MasterCardList? GetMasterCardByShopID(int shopID) => Rows<MasterCardList>().FirstOrDefault(card => card.Buy7_shopId == shopID || card.Buy30_shopId == shopID);

    /// <summary>The comforts and daily presents of a card, in their order.</summary>
    public IReadOnlyList<MasterCardResource> GetMasterCardDatas(int id) => Listed<MasterCardResource>(GetMasterCardList(id)?.ListData);

    /// <summary>The gifts of a line, the first one first.</summary>
    public IReadOnlyList<GiftBagLinkResource> GetGiftBagLinkDatas(int id) => Listed<GiftBagLinkResource>(Row<GiftBagLinkList>(id)?.ListData);

    public PigBank? GetPigBank(int id) => Row<PigBank>(id);
    public BuyResource? GetBuyResource(int id) => Row<BuyResource>(id);
    public DailyBonus? GetDailyBonus(int day) => Row<DailyBonus>(day);
    public IReadOnlyList<DailyBonusChest> GetDailyBonusChest() => Rows<DailyBonusChest>();

    /// <summary>All rows of an offer; none before the tables were read.</summary>
    public static IReadOnlyList<T> Rows<T>() where T : TableBase => Tables.GetConfig<T>() ?? [];

    static T? Row<T>(int id) where T : TableBase => Rows<T>().FirstOrDefault(row => row.GetID() == id);

    /// <summary>The rows with these ids, in their order.</summary>
    static IReadOnlyList<T> Listed<T>(int[]? ids) where T : TableBase => [.. (ids ?? []).Select(Row<T>).OfType<T>()];

    /// <summary>The rows that the player's settings choose.</summary>
    IReadOnlyList<T> Offers<T>(Func<T, Common, bool> isMine) where T : TableBase => GetCommon() is { } mine ? [.. Rows<T>().Where(row => isMine(row, mine))] : [];
}
