/// <summary>A chain of gifts, each opened by the one before.</summary>
[Table("configs/offers/giftbaglinklist", Document = "Configs/AdExtend/adextend")]
public class GiftBagLinkList : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Needed, Refers(typeof(GiftBagLinkResource))] public int[] ListData = [];

    public override int GetID() => Id;
}
