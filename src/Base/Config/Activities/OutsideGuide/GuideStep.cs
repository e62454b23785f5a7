namespace Quelmar.Config.OutsideGuide;

/// <summary>A step of a lesson of the second game.</summary>
public class GuideStep : TableBase
{
    public int stepId;
    public int groupId;
    public int dialogType;

    /// <summary>Empty for a step without words.</summary>
    public string dialogKey = "";
    public int[] dialogPos = [];
    public int character;
    public int characterType;
    public int[] characteroffset = [];
    public string voice = "";
    public int[] actionType = [];
    public string[] actionParm = [];
    public int finishType;
    public string finishParm = "";
    public bool hasMask;
    public bool isTransparentMask;
    public int[] arrowType = [];
    public int[] arrowParam = [];
    public string[] fingerPos = [];
    public bool isDrag;

    /// <summary>For each hole whether it follows its target.</summary>
    public int[] isNeedTrace = [];
    public bool hasCircle;
    public int[] holeType = [];
    public int[] targetType = [];
    public string[] targetParam = [];
    public float[] radius = [];
    public string[] holeOffset = [];
    public float fixedDuration;

    public override int GetID() => stepId;
}
