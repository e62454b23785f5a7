/// <summary>The moving portrait of somebody who orders.</summary>
[Table("configs/task/taskheadspine")]
public class TableTaskHeadSpine : TableBase
{
    [Unique] public int id;
    [Needed] public string spineName = "";
    [Needed] public string normalAnim = "";
    [Needed] public string happyAnim = "";

    public override int GetID() => id;
}
