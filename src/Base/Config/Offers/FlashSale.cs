/// <summary>How a set of flash sales is drawn.</summary>
[Table("configs/offers/flashsale", Document = "Configs/AdExtend/adextend")]
public class FlashSale : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    public int GroupId;

    /// <summary>0 for all sets; the player's first two sets are the rows 0 and 1 as they stand.</summary>
    public int Type;

    /// <summary>For players who have earned no more coins than this.</summary>
    [AtLeast(0)] public int StarNum;
    public int[] CoinItem = [];
    public int[] CionWighht = [];
    public int[] CoinPrice = [];
    public int[] CoinIncrease = [];
    public int CoinTimes;
    public int[] CoinLocality = [];
    [Needed, Refers(typeof(TableMergeItem))] public int[] GemItem = [];
    [SameLengthAs(nameof(GemItem)), AtLeast(0)] public int[] GmeWighht = [];
    [SameLengthAs(nameof(GemItem)), AtLeast(1)] public int[] GemPrice = [];
    [AtLeast(0)] public int[] GemIncrease = [];

    /// <summary>Purchases of each thing.</summary>
    [AtLeast(1)] public int GemTimes;

    /// <summary>The places to fill.</summary>
    [Needed] public int[] GemLocality = [];

    /// <summary>Lines of producers, with limits of their own.</summary>
    [Refers(typeof(TableMergeLine))] public int[] BuildingMergeline = [];
    [AtLeast(0)] public int MaxLocality;
    [AtLeast(0)] public int MaxTimes;

    public override int GetID() => Id;
}
