/// <summary>A piggy bank that fills with gems and is bought full.</summary>
[Table("configs/offers/pigbank", Document = "Configs/AdExtend/adextend")]
public class PigBank : TableBase
{
    [Unique, AtLeast(1)] public int Id;

    /// <summary>Gems from which it can be bought.</summary>
    [AtLeast(1)] public int Stage_1;

    /// <summary>Gems that it holds at most.</summary>
    [AtLeast(1)] public int Stage_2;

    /// <summary>Gems put in at a time.</summary>
    [AtLeast(1)] public int Value;
    [Refers(typeof(TableShop))] public int ShopId;

    public override int GetID() => Id;
}
