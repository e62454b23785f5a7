/// <summary>A named setting of the whole game.</summary>
[Table("configs/global/globalconfignumber")]
public class TableGlobalConfigNumber : TableBase
{
    [Unique] public int id;
    [Needed, Unique] public string key = "";
    public string value = "";
    public string desc = "";

    public override int GetID() => id;
}
