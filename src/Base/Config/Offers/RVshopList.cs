/// <summary>What the shop of videos offers, one after the other.</summary>
[Table("configs/offers/rvshoplist", Document = "Configs/AdExtend/adextend")]
public class RVshopList : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int Group;

    /// <summary>The highest player level that gets the list.</summary>
    [AtLeast(1)] public int Level;
    [Needed, Refers(typeof(RVshopResource))] public int[] List = [];

    public override int GetID() => Id;
}
