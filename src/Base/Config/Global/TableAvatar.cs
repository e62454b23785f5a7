/// <summary>A portrait the player can choose.</summary>
[Table("configs/global/avatar")]
public class TableAvatar : TableBase
{
    [Unique] public int id;
    [Needed] public string headIconName = "";
    [Needed] public string headIconAtlas = "";

    public override int GetID() => id;
}
