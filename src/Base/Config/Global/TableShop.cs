/// <summary>A product of the store.</summary>
[Table("configs/global/shop")]
public class TableShop : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [TextKey] public string name = "";
    [TextKey] public string description = "";

    /// <summary>US dollars; shown when the store names no price of its own.</summary>
    [AtLeast(0)] public float price;

    /// <summary>The product's name at the platform's store; empty: not sold there.</summary>
    [Unique] public string product_id = "";
    public string product_id_ios = "";
    [Sprite("CoomonAtlas")] public string image = "";
    public string background = "";

    /// <summary>Gems of a gem pack.</summary>
    [AtLeast(0)] public int amount;

    /// <summary>Gems asked for it when it is not sold for money.</summary>
    [AtLeast(0)] public int diamondPrice;
    public float discount;

    /// <summary>The part of the store that shows it.</summary>
    public int area;
    public bool onSale;
    public bool onMainPage;

    /// <summary>2 marks it as the best deal.</summary>
    public int best_deal;

    /// <summary>What a purchase delivers.</summary>
    public int productType;

    /// <summary>How often it can be bought; 0: any number of times.</summary>
    [AtLeast(0)] public int lmtNum;

    /// <summary>The part of the old price that is still paid, e.g. 0.7; 0 shows no discount.</summary>
    [AtLeast(0)] public float showDiscount;

    /// <summary>0 consumable, 1 bought once for ever, else a subscription.</summary>
    public int purchaseType;
    public string icon = "";

    public override int GetID() => id;
}
