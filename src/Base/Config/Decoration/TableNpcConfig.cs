namespace Decoration;

/// <summary>Where the three at home are while a place is restored.</summary>
[Table("configs/decoration/npcconfig")]
public class TableNpcConfig : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [Refers(typeof(TableNpcInfo))] public int chiefInfoId;
    [Refers(typeof(TableNpcInfo))] public int dogInfoId;
    [Refers(typeof(TableNpcInfo))] public int heroInfoId;

    public override int GetID() => id;
}
