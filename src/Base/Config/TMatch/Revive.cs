namespace Quelmar.Config.TMatch;

/// <summary>An offer to go on when the time or the bench has run out.</summary>
[Table("configs/tmatch/revive", Document = "Configs/TMatch/match")]
public class Revive : TableBase
{
    [Unique] public int id;

    /// <summary>1 time, 2 room on the bench.</summary>
    [AtLeast(1)] public int type;

    /// <summary>Counts from so many revives of the level on.</summary>
    public int times;

    /// <summary>Coins.</summary>
    [AtLeast(1)] public int reviveCost;

    /// <summary>Helpers that nobody has a stock of.</summary>
    [Needed, Refers(typeof(TMatchShop.ItemConfig))] public int[] rewardID = [];
    [SameLengthAs(nameof(rewardID)), AtLeast(1)] public int[] rewardCnt = [];
    public int[] adRewardID = [];
    public int[] adRewardCnt = [];

    public override int GetID() => id;
}
