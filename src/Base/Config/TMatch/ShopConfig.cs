namespace Quelmar.Config.TMatch;

/// <summary>What a product of the mode's shop holds.</summary>
[Table("configs/tmatch/shopconfig", Document = "Configs/TMatch/match")]
public class ShopConfig : TableBase
{
    [Unique, Refers(typeof(TMatchShop.Shop))] public int id;

    /// <summary>1 coins, 2 a pack, 3 a pack that also takes advertisements away.</summary>
    [AtLeast(1)] public int shopType;
    [Needed, Refers(typeof(TMatchShop.ItemConfig))] public int[] itemId = [];
    [SameLengthAs(nameof(itemId)), AtLeast(1)] public int[] itemCnt = [];
    public int bgType;

    public override int GetID() => id;
}
