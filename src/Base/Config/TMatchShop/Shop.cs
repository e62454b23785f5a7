namespace Quelmar.Config.TMatchShop;

/// <summary>A product of the mode's shop. The store knows it by the same id.</summary>
[Table("configs/tmatchshop/shop", Document = "Configs/TMatch/match_shop")]
public class Shop : TableBase
{
    [Unique, Refers(typeof(TableShop))] public int id;

    /// <summary>US dollars.</summary>
    [AtLeast(0)] public float price;
    public int productType;
    public int purchaseType;
    [Needed, Unique] public string product_id = "";
    public string product_id_ios = "";
    [Needed, TextKey] public string name = "";
    [TextKey] public string description = "";
    public string image = "";
    public int amount;
    public float discount;
    public bool onSale;
    public bool onMainPage;
    public int best_deal;

    /// <summary>How often it can be bought; 0: any number of times.</summary>
    [AtLeast(0)] public int lmtNum;

    /// <summary>Percent that the player saves.</summary>
    [AtLeast(0)] public float showDiscount;
    [Sprite("TMatchAtlas")] public string icon = "";
    public int targetAvgCost;
    public string buyBI = "";

    public override int GetID() => id;
}
