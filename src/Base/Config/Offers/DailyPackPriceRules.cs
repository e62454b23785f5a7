/// <summary>When the daily packs get dearer or cheaper.</summary>
[Table("configs/offers/dailypackpricerules", Document = "Configs/AdExtend/adextend")]
public class DailyPackPriceRules : PriceRules;
