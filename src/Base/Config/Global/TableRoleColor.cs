/// <summary>How a dialogue box looks for one speaker.</summary>
[Table("configs/global/rolecolor")]
public class TableRoleColor : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public string headBg = "";
    public string nameBg = "";
    public string contentBg = "";
    public string nameMaterial = "";
    public string contentMaterial = "";

    public override int GetID() => id;
}
