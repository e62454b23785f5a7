namespace Quelmar.Config.TMatchShop;

/// <summary>Things that are given together. Nothing reads them yet.</summary>
[Table("configs/tmatchshop/itemrewards", Document = "Configs/TMatch/match_shop")]
public class ItemRewards : TableBase
{
    public int id;
    public string comment = "";
    public int package;
    public int[] itemIds = [];
    public int[] itemNums = [];
    public int value;
}
