/// <summary>What lies in the purse itself.</summary>
public class LastRewardConfig : TableBase
{
    public int Id;
    public int[] RewardId = [];
    public int[] RewardNum = [];

    public override int GetID() => Id;
}
