namespace Quelmar.Config.TMatch;

/// <summary>What is collected in a week's levels, and how many of it lie in each heap: one of the counts is drawn.</summary>
public abstract class ChallengeRow : TableBase
{
    [TextKey] public string weekName = "";
    public string weekPicture = "";

    /// <summary>The rewards with this group are the week's.</summary>
    public int rewardGroup;
    [Refers(typeof(TMatchShop.ItemConfig))] public int collectItemId;
    [Needed, AtLeast(1)] public int[] collectItemRandomCnt = [];

    /// <summary>The counts while there are more.</summary>
    [Needed, AtLeast(1)] public int[] collectItemRandomCntBuff = [];
}
