/// <summary>A step of a timeline level: done when so many timelines that count have ended.</summary>
[Table("configs/makeover/step")]
public class TableStep : TableBase
{
    [Unique] public int id;

    /// <summary>The level's <see cref="TableMoLevel.stepLevelId"/>.</summary>
    public int levelId;
    [AtLeast(1)] public int finishedCount;

    /// <summary>The timeline that begins the step.</summary>
    [Refers(typeof(TableCustomerTimeLine))] public int startTrigger;

    /// <summary>The timeline between this step and the next; it does not run after the last one.</summary>
    [Refers(typeof(TableCustomerTimeLine))] public int finishedTrigger;
    public string icon = "";

    public override int GetID() => id;
}
