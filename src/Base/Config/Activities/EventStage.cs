/// <summary>A stage of an event whose points fill one after the other.</summary>
public abstract class EventStage : TableBase
{
    public int Id;

    /// <summary>The points of the whole event that end the stage.</summary>
    [AtLeast(1)] public int Score;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem), typeof(Decoration.TableItem))] public int[] RewardId = [];
    [SameLengthAs(nameof(RewardId)), AtLeast(1)] public int[] RewardNum = [];

    public override int GetID() => Id;
}
