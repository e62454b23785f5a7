namespace Quelmar.Config.AdConfigExtend;

/// <summary>The tables of all offers. Which rows a player sees, the ad configuration says.</summary>
public class AdConfigExtendConfigManager : Manager<AdConfigExtendConfigManager>
{
    readonly TableBook tables = new TableBook()
        .Add<ConsumeExtend>().Add<DailyShop>().Add<MysteryGift>().Add<PigSale>().Add<TaskAssist>().Add<IceBreakPack>()
        .Add<FlashSaleBox>().Add<FlashSale>().Add<BuyResource>().Add<GiftBagLinkList>().Add<GiftBagLinkResource>()
        .Add<MasterCardList>().Add<PigBank>().Add<MasterCardResource>().Add<DailyPackPriceRules>().Add<DailyPackPrice>()
        .Add<DailyPack>().Add<DailyPackInfo>().Add<RvShopPriceRules>().Add<RvShopPrice>().Add<RVshopList>()
        .Add<RVshopResource>().Add<DailyBonusChest>().Add<DailyBonus>();

    /// <summary>Reads all tables from a document that holds every one of them, else from the one that ships with the game.</summary>
    public void InitConfig(string? configJson = null) => tables.Use(configJson, "Configs/AdExtend/adextend");

    /// <summary>The rows of a class; null before the first reading.</summary>
    public IReadOnlyList<T>? GetConfig<T>() where T : TableBase => tables.Rows<T>();
}
