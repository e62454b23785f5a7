/// <summary>The price levels of the daily packs.</summary>
[Table("configs/offers/dailypackprice", Document = "Configs/AdExtend/adextend")]
public class DailyPackPrice : TableBase
{
    [Unique, AtLeast(1)] public int Id;

    /// <summary>The sets of packs, the cheapest first.</summary>
    [Needed] public int[] Groupid = [];
    [AtLeast(0)] public int Start_price;

    public override int GetID() => Id;
}
