namespace Quelmar.Config.TMatch;

/// <summary>
/// How heaps are mixed for a stretch of levels that have none written down. Pairs are a least and a most, both possible;
/// normal, hard and demon are the three difficulties.
/// </summary>
[Table("configs/tmatch/layoutdesign", Document = "Configs/TMatch/match")]
public class LayoutDesign : TableBase
{
    [AtLeast(1)] public int levelMin;
    [AtLeast(1)] public int levelMax;

    /// <summary>Percent of the levels that get a special heap.</summary>
    public int specialRatio;

    /// <summary>How many normal levels come before a hard one and a very hard one.</summary>
    [Needed] public int[] difficultyValue = [];
    [AtLeast(3)] public int targetCntMin;
    [AtLeast(3)] public int targetCntMax;

    /// <summary>Kinds of wanted things beyond the first two.</summary>
    [Needed] public int[] targetTypeNormal = [];
    [Needed] public int[] targetTypeHard = [];
    [Needed] public int[] targetTypeDemon = [];

    /// <summary>Kinds of things that nobody wants.</summary>
    [Needed, AtLeast(1)] public int[] untargetTypeNormal = [];
    [Needed, AtLeast(1)] public int[] untargetTypeHard = [];
    [Needed, AtLeast(1)] public int[] untargetTypeDemon = [];

    /// <summary>How many they are together.</summary>
    [Needed] public int[] untargetCntNormal = [];
    [Needed] public int[] untargetCntHard = [];
    [Needed] public int[] untargetCntDemon = [];

    /// <summary>The part of them that is left in the easier heap.</summary>
    public float untargetNormalLower;
    public float untargetHardLower;
    public float untargetDemonLower;

    /// <summary>Seconds for each thing.</summary>
    public float timeNormal;
    public float timeHard;
    public float timeDemon;

    public override int GetID() => levelMin;
}
