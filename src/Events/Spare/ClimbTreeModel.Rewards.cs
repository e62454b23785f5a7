/// <summary>This part lets the monkey say goodbye, and knows which of a level's rewards stands for it.</summary>
public partial class ClimbTreeModel
{
    /// <summary>Offers what runs that are over still owe, and says whether there was something. So far the postwoman brings it.</summary>
    public bool SayGoodbye() => OfferRest(IsClimbTreeStorageEnd, Owed, ItemChangeReason.MonkeyReward, Settle, UINameConst.UIPopupClimbTreeEnd);

    /// <summary>The place of the reward that stands for a level, beginning with 0.</summary>
    public int GetLevelRewardsShowId(int level) => Levels.ClimbTreeList[level - 1].rewardShowIndex;
}
