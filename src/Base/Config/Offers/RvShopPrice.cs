/// <summary>The price levels of the shop of videos.</summary>
[Table("configs/offers/rvshopprice", Document = "Configs/AdExtend/adextend")]
public class RvShopPrice : TableBase
{
    [Unique, AtLeast(1)] public int Id;

    /// <summary>The groups of lists, the cheapest first.</summary>
    [Needed] public int[] Groupid = [];
    [AtLeast(0)] public int Start_price;

    public override int GetID() => Id;
}
