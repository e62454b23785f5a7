namespace Quelmar.Config.TMatch;

/// <summary>The heap of a level: what lies in it, and what of it is wanted. Counts are multiples of three.</summary>
[Table("configs/tmatch/layout", Document = "Configs/TMatch/match")]
public class Layout : TableBase
{
    [Unique] public int id;

    /// <summary>1, or 2 for a heap that also draws some of its random things.</summary>
    [AtLeast(1)] public int levelType;

    /// <summary>Seconds.</summary>
    [AtLeast(1)] public int levelTimes;
    public int designDifficulty;

    /// <summary>1 normal, 2 hard, 3 very hard.</summary>
    [AtLeast(1)] public int difficultyMark;

    /// <summary>1: may stand in for a level that would be mixed anew.</summary>
    public int specialType;
    public int[]? specialUserGroup;
    public int specialEasierLayoutId;

    [Needed] public int[] targetItemId = [];
    public int[] targetItemCnt = [];

    public int[]? normalItemId;
    public int[]? normalItemCnt;

    public int[]? randomItemId;
    public int[]? randomItemCnt;

    /// <summary>How much may be added to each count.</summary>
    public int[]? randomItemCntRange;

    /// <summary>1: always among those that are drawn.</summary>
    public int[]? randomItemMustHold;
    public int randomItemIdCntMin;
    public int randomItemIdCntMax;

    public override int GetID() => id;
}
