/// <summary>A gift of a chain.</summary>
[Table("configs/offers/giftbaglinkresource", Document = "Configs/AdExtend/adextend")]
public class GiftBagLinkResource : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] RewardID = [];
    [SameLengthAs(nameof(RewardID)), AtLeast(1)] public int[] Amount = [];

    /// <summary>1 free, 2 sold by the shop.</summary>
    [AtLeast(1)] public int ConsumeType;
    [Refers(typeof(TableShop))] public int ConsumeAmount;

    public override int GetID() => Id;
}
