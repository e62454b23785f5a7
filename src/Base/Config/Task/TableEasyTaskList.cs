/// <summary>An easy order for players of some level.</summary>
[Table("configs/task/easytasklist")]
public class TableEasyTaskList : WrittenOrder
{
    [AtLeast(1)] public int level;
}
