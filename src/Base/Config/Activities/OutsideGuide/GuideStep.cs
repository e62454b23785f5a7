namespace Quelmar.Config.OutsideGuide;

/// <summary>A step of a lesson. What is said for each target stands in the order of the targets.</summary>
[Table("configs/tmatchguide/guidestep", Document = "Configs/TMatch/match_guide")]
public class GuideStep : TableBase
{
    /// <summary>The lesson's number, and two digits more.</summary>
    [Unique, AtLeast(1)] public int stepId;
    [Refers(typeof(GuideGroup))] public int groupId;

    /// <summary>0 words without a bubble, 1 a bubble from the left, 2 from the right.</summary>
    public int dialogType;
    [TextKey] public string dialogKey = "";

    /// <summary>Where the words stand: x and y.</summary>
    public int[] dialogPos = [];

    /// <summary>Who speaks: a place among the characters of the template; -1 for nobody.</summary>
    public int character;

    /// <summary>0 on the left, 1 on the right.</summary>
    public int characterType;
    public int[] characteroffset = [];
    public string voice = "";
    public int[] actionType = [];
    public string[] actionParm = [];

    /// <summary>0: any touch ends the step, 1: one on a target.</summary>
    public int finishType;
    public string finishParm = "";

    /// <summary>Darkens the screen but for the targets.</summary>
    public bool hasMask;

    /// <summary>The darkness takes touches, but is not seen.</summary>
    public bool isTransparentMask;

    /// <summary>What points at each target: 1 and 2 an arrow above or below, 3 to 6 a finger.</summary>
    public int[] arrowType = [];

    /// <summary>Not 0: the finger holds something down.</summary>
    public int[] arrowParam = [];

    /// <summary>How far from its target it points, "40|0".</summary>
    public string[] fingerPos = [];

    /// <summary>One finger drags from the first target to the second.</summary>
    public bool isDrag;

    /// <summary>Not 1: the hole stays where it was made.</summary>
    public int[] isNeedTrace = [];
    public bool hasCircle;

    /// <summary>The hole over each target: 0 round, 1 a rectangle, 2 none, as the target is lifted over the darkness.</summary>
    public int[] holeType = [];

    /// <summary>Where the targets come from: 6 for those that the code names for a step.</summary>
    public int[] targetType = [];
    public string[] targetParam = [];

    /// <summary>The size of each hole, in parts of its target.</summary>
    public float[] radius = [];
    public string[] holeOffset = [];
    public float fixedDuration;

    public override int GetID() => stepId;
}
