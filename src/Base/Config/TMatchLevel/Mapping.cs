namespace Quelmar.ConfigHub.TMatchLevel;

/// <summary>The variant of the levels that a user group plays.</summary>
[Table("configs/tmatchlevel/mapping", Document = "Configs/UserGroup/tmatchlevel")]
public class Mapping : TableBase
{
    [Unique] public int Id;
    public int UserGroup;

    /// <summary>Chosen among the levels' own groups.</summary>
    public int LevelUserGroup;

    public override int GetID() => Id;
}
