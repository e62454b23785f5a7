/// <summary>What the player gets when so much of a room is mended.</summary>
public class TableDecoReward : TableBase
{
    public int id;
    public int Room_id;
    public int Progress;
    public int[] Reward = [];
    public int[] Reward_amount = [];

    public override int GetID() => id;
}
