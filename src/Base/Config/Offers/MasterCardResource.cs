/// <summary>What a card gives: a comfort of the kinds 1 to 9, or a resource a day.</summary>
[Table("configs/offers/mastercardresource", Document = "Configs/AdExtend/adextend")]
public class MasterCardResource : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [AtLeast(1)] public int Type;
    [AtLeast(0)] public int RewardParam;
    public int ExtraParam;
    [Needed, Sprite("ShopAtlas")] public string Icon = "";
    [TextKey] public string Description = "";

    public override int GetID() => Id;
}
