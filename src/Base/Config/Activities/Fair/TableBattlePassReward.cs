/// <summary>A level of a season, with what everybody gets there and what the pass adds.</summary>
public class TableBattlePassReward : TableBase
{
    public int id;
    public int[] normalRewardId = [];
    public int[] normalRewardNum = [];
    public int[] keyRewardId = [];
    public int[] keyRewardNum = [];

    /// <summary>The points of the whole season that lead here.</summary>
    public int exchangeItemNum;

    public override int GetID() => id;
}
