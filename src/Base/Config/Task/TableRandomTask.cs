/// <summary>An order drawn from a group.</summary>
[Table("configs/task/randomtask")]
public class TableRandomTask : WrittenOrder
{
    public int group;
}
