/// <summary>Actions of a timeline level, each at its time.</summary>
[Table("configs/makeover/customertimeline")]
public class TableCustomerTimeLine : TableBase
{
    [Unique] public int id;

    /// <summary>Milliseconds after which each action begins.</summary>
    [SameLengthAs(nameof(excuteActionId)), AtLeast(0)] public int[] excuteStartTime = [];
    [Needed, Refers(typeof(TableAction))] public int[] excuteActionId = [];

    /// <summary>1 for each action that has to end first. Without any, the first action that reports ends the timeline.</summary>
    public int[] NeedWatingActionFinished = [];

    /// <summary>Its end counts for the step.</summary>
    public bool isEndTriggerStepCount;

    /// <summary>Done at its end.</summary>
    [Refers(typeof(TableAction))] public int[] finishedExcuteActionId = [];

    public override int GetID() => id;
}
