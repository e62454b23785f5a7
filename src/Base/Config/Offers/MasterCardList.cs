/// <summary>A card that gives its owner something every day.</summary>
[Table("configs/offers/mastercardlist", Document = "Configs/AdExtend/adextend")]
public class MasterCardList : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Refers(typeof(TableShop))] public int Buy7_shopId;
    [Refers(typeof(TableShop))] public int Buy30_shopId;

    /// <summary>The dollars shown crossed out.</summary>
    [AtLeast(0)] public float Org7_showPrice;
    [AtLeast(0)] public float Org30_showPrice;
    [Needed, Refers(typeof(MasterCardResource))] public int[] ListData = [];

    public override int GetID() => Id;
}
