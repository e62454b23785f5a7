/// <summary>How many orders are open up to some player level.</summary>
[Table("configs/task/tasknum")]
public class TableTaskNum : TableBase
{
    [Unique] public int id;
    [AtLeast(1)] public int level_max;
    [AtLeast(0)] public int normal_task_num;
    [AtLeast(0)] public int special_task_num;
    [AtLeast(0)] public int hard_task_max_num;

    /// <summary>Orders for three things that may be open at once.</summary>
    [AtLeast(0)] public int tritask_max_num;
    [AtLeast(0)] public int hardTask_Refresh_Weight;

    public override int GetID() => id;
}
