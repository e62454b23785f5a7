/// <summary>Somebody who speaks in stories and tips.</summary>
[Table("configs/global/roles")]
public class TableRoles : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [Needed, TextKey] public string roleName = "";

    /// <summary>A still portrait, or what a line with a picture shows.</summary>
    [Sprite("UIStoryAtlas")] public string rolePicName = "";

    /// <summary>The template of a moving portrait; empty: the picture is used.</summary>
    public string rolePrefabName = "";
    public string roleAniName = "";
    [Refers(typeof(TableRoleColor))] public int roleColor;

    public override int GetID() => id;
}
