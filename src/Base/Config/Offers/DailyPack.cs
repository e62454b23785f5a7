/// <summary>The packs of one day.</summary>
[Table("configs/offers/dailypack", Document = "Configs/AdExtend/adextend")]
public class DailyPack : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int Groupid;
    [Needed, Refers(typeof(TableShop))] public int[] Shopid = [];
    /// <summary>
    /// Entry i names the contents of the pack sold as Shopid[i], so both arrays must be reordered
    /// or extended together.
    /// </summary>
    [SameLengthAs(nameof(Shopid)), Refers(typeof(DailyPackInfo))] public int[] Contain = [];

    public override int GetID() => Id;
}
