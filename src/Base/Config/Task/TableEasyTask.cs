/// <summary>How easy orders come.</summary>
[Table("configs/task/easytask")]
public class TableEasyTask : TableBase
{
    [Unique] public int id;

    /// <summary>No easy orders come once so many orders were filled in a day.</summary>
    public int max_task_num;

    /// <summary>Minutes between two refreshes.</summary>
    public int refresh_interval;
    public int refresh_num;

    public override int GetID() => id;
}
