/// <summary>A level of the tree that the monkey climbs.</summary>
public class TableClimbTreeConfig : TableBase
{
    public int id;
    public int level;

    /// <summary>The points of the whole event that lead here.</summary>
    public int score;
    public int[] rewardId = [];
    public int[] rewardNum = [];

    public override int GetID() => id;
}
