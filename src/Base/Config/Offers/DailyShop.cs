/// <summary>Something of the shop with a price that starts anew every day.</summary>
[Table("configs/offers/dailyshop", Document = "Configs/AdExtend/adextend")]
public class DailyShop : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int RvGroup;

    /// <summary>1 coins, 2 another set of flash sales, 4 energy.</summary>
    public int Type;
    [Refers(typeof(TableShop))] public int ShopItemId;
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int ItemId;
    public string Name = "";

    /// <summary>Purchases a day.</summary>
    [AtLeast(1)] public int Amount;

    /// <summary>The kind of price (1 gems, 2 coins, 3 a video, 4 free) and the first price of the day.</summary>
    [Needed] public int[] Price = [];

    /// <summary>What each purchase adds to the price.</summary>
    [AtLeast(0)] public int[] Price_idex = [];

    /// <summary>1: on sale.</summary>
    public int Sold;
    public int Refresh_time;

    /// <summary>The player level from which it is offered.</summary>
    [AtLeast(0)] public int Unlock_id;
    public int Refresh_gem_times;

    /// <summary>1 for coins or 2 for gems, and what another set of flash sales costs.</summary>
    public int[] Refresh_gem_price = [];
    public int[] Price_original = [];

    public override int GetID() => Id;
}
