/// <summary>Something to do for the day's or the week's score.</summary>
[Table("configs/task/dailytask")]
[Table("configs/task/weektask")]
public class TableDailyTask : TableBase
{
    [Unique, AtLeast(1)] public int id;

    /// <summary>The kind of action that counts.</summary>
    [AtLeast(1)] public int type;

    /// <summary>How often it must be done.</summary>
    [AtLeast(1)] public int customParam;

    /// <summary>Points for it.</summary>
    [AtLeast(1)] public int score;

    /// <summary>The goal in words; "{0}" is how often.</summary>
    [Needed, TextKey] public string description = "";

    public override int GetID() => id;
}
