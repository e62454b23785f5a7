/// <summary>When a kind of offer gets dearer or cheaper; the first row that fits counts.</summary>
public abstract class PriceRules : TableBase
{
    [Unique, AtLeast(1)] public int Id;

    /// <summary>What the rule before changed.</summary>
    public int Last_price_change;

    /// <summary>1: something of the last set was bought.</summary>
    public int Is_pay_last_show;

    /// <summary>0: any number.</summary>
    public int Pay_times;
    [AtLeast(0)] public int Unpay_show_days;

    /// <summary>Steps by which the price level moves.</summary>
    public int Price_change;

    public override int GetID() => Id;
}
