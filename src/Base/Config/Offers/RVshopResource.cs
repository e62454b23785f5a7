/// <summary>One offer of the shop of videos.</summary>
[Table("configs/offers/rvshopresource", Document = "Configs/AdExtend/adextend")]
public class RVshopResource : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int RewardType;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] RewardID = [];
    [SameLengthAs(nameof(RewardID)), AtLeast(1)] public int[] Amount = [];

    /// <summary>1 a video, 2 gems, 3 free, 4 money, 5 coins.</summary>
    [AtLeast(1)] public int ConsumeType;

    /// <summary>Gems, coins or the row of the shop.</summary>
    [AtLeast(0)] public int ConsumeAmount;
    [Sprite("CoomonAtlas")] public string Icon = "";

    public override int GetID() => Id;
}
