/// <summary>What players who run out can buy, step by step.</summary>
[Table("configs/offers/buyresource", Document = "Configs/AdExtend/adextend")]
public class BuyResource : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    /// <summary>
    /// The three coin arrays run in parallel: entry i of each belongs to the same step, so a third
    /// shop row here needs a third reward and a third icon.
    /// </summary>
    [Refers(typeof(TableShop))] public int[] CoinGroup = [];
    [SameLengthAs(nameof(CoinGroup)), AtLeast(1)] public int[] CoinReward = [];
    [SameLengthAs(nameof(CoinGroup)), Sprite("CoomonAtlas")] public string[] CoinIcons = [];
    /// <summary>
    /// Tied in length only to its own reward and icon arrays; the number of steps may differ from
    /// that for coins or energy.
    /// </summary>
    [Refers(typeof(TableShop))] public int[] DiamondGroup = [];
    [SameLengthAs(nameof(DiamondGroup)), AtLeast(1)] public int[] DiamondRward = [];
    [SameLengthAs(nameof(DiamondGroup)), Sprite("CoomonAtlas")] public string[] DiamondIcons = [];
    [Refers(typeof(TableShop))] public int[] EnergyGroup = [];
    [SameLengthAs(nameof(EnergyGroup)), AtLeast(1)] public int[] EnergyReward = [];
    [SameLengthAs(nameof(EnergyGroup)), Sprite("CoomonAtlas")] public string[] EnergyIcons = [];

    public override int GetID() => Id;
}
