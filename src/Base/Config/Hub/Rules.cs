namespace Quelmar.ConfigHub;

/// <summary>A user group that ships with the game. The server decides who belongs to it.</summary>
[Table("configs/ads/rules", Document = "Configs/UserGroup/ad")]
[Table("configs/tmatchlevel/rules", Document = "Configs/UserGroup/tmatchlevel")]
public class Rules : TableBase
{
    public string GroupName = "";
    [Unique] public int GroupId;
    public string DataKey = "";
    public string Operator = "";
    public string DataType = "";
    public string DataValue = "";
    public string Desc = "";

    public override int GetID() => GroupId;
}
