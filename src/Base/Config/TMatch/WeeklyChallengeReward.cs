namespace Quelmar.Config.TMatch;

/// <summary>A step of a week's challenge.</summary>
[Table("configs/tmatch/weeklychallengereward", Document = "Configs/TMatch/match")]
public class WeeklyChallengeReward : TableBase
{
    public int RewardGroup;
    [Unique] public int id;

    /// <summary>What is to be collected for this step alone.</summary>
    [AtLeast(1)] public int collectNum;
    [Refers(typeof(TMatchShop.ItemConfig))] public int rewardId;
    [AtLeast(1)] public int rewardCnt;

    /// <summary>1: the great reward, in sight from the beginning.</summary>
    public int rewardHugeShow;

    public override int GetID() => id;
}
