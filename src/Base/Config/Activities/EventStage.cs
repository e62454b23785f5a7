/// <summary>A stage of an event whose points fill one after the other.</summary>
public class EventStage : TableBase
{
    public int Id;

    /// <summary>The points of the whole event that end the stage.</summary>
    public int Score;
    public int[] RewardId = [];
    public int[] RewardNum = [];

    public override int GetID() => Id;
}
