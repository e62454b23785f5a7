/// <summary>
/// Describes one boost per row; GlobalConfigManager offers the rows both as a list and singly by
/// id.
/// </summary>
[Table("configs/global/boost")]
public class TableBoost : TableBase
{
    [Unique] public int id;
    public string name = "";
    public int duration;
    public int unlockLevel;
    public int initAmount;
    public int price;
    public int buyCount;
    public string image = "";
    public string desc = "";

    public override int GetID() => id;
}
