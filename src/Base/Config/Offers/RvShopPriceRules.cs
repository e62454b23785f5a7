/// <summary>When the shop of videos gets dearer or cheaper.</summary>
[Table("configs/offers/rvshoppricerules", Document = "Configs/AdExtend/adextend")]
public class RvShopPriceRules : PriceRules;
