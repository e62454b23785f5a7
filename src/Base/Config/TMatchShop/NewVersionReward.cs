namespace Quelmar.Config.TMatchShop;

/// <summary>What a new version of the program brings along. Nothing reads it yet.</summary>
[Table("configs/tmatchshop/newversionreward", Document = "Configs/TMatch/match_shop")]
public class NewVersionReward : TableBase
{
    public int bundleId;
    public int[] bundleItemList = [];
    public int[] bundleItemCountList = [];
    public int androidVersion;
    public int iosVersion;
    public string content = "";
}
