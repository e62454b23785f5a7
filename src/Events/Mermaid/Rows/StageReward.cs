/// <summary>A chest that opens when so many places of the river are mended.</summary>
public class StageReward : TableBase
{
    [Unique] public int Id;
    [AtLeast(1)] public int ExchangeTimes;

    /// <summary>A thing of the board, or a look for the village.</summary>
    [Refers(typeof(TableMergeItem), typeof(Decoration.TableItem))] public int RewardId;
    [AtLeast(1)] public int RewardNum;

    public override int GetID() => Id;
}
