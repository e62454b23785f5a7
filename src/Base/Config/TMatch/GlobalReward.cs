namespace Quelmar.Config.TMatch;

/// <summary>What the mode gives on an occasion: "BeginReward" on the first visit.</summary>
[Table("configs/tmatch/globalreward", Document = "Configs/TMatch/match")]
public class GlobalReward : TableBase
{
    [Needed, Unique] public string rewardType = "";
    [Refers(typeof(TMatchShop.ItemConfig))] public int[] rewardID = [];
    [SameLengthAs(nameof(rewardID)), AtLeast(1)] public int[] rewardCnt = [];
}
