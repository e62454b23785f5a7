/// <summary>A setting of the presents for many logins.</summary>
public class TableSuperLoginGiftCommon : TableBase
{
    public int id;
    public string key = "";
    public string value = "";

    public override int GetID() => id;
}
