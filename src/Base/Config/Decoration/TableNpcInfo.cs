namespace Decoration;

/// <summary>Where somebody stands and what he does: as a rule, while something is built, and after that. Points and angles are up to three numbers.</summary>
[Table("configs/decoration/npcinfo")]
public class TableNpcInfo : TableBase
{
    [Unique, AtLeast(1)] public int id;
    public bool isShow;
    public float[] position = [];
    public float[] rotation = [];
    public string animName = "";
    public float[] decoPosition = [];
    public float[] decoRotation = [];
    public string decoAnimName = "";

    /// <summary>How often he does it.</summary>
    [AtLeast(0)] public int playAnimNum;

    /// <summary>Seconds until the new look appears; the chief's row counts.</summary>
    [AtLeast(0)] public float waitHeroTime;
    public float[] finishPosition = [];
    public float[] finishRotation = [];
    public string finishAnimName = "";

    /// <summary>The thing below the map's content that he goes with.</summary>
    public string linkPath = "";

    public override int GetID() => id;
}
