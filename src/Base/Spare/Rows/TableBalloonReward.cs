/// <summary>What a film in the balloon may bring.</summary>
public class TableBalloonReward : TableBase
{
    public int id;
    public int[] rvRewardID = [];
    public int[] rvRewardNum = [];
    public int[] weight = [];

    public override int GetID() => id;
}
