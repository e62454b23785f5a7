/// <summary>A step of a guide for the second board.</summary>
public class TableZirerArGuide : TableBase
{
    public int id;
    /// <summary>
    /// A text beside the numeric id; GetID returns the number, so a lookup by one cannot take the
    /// other.
    /// </summary>
    public string guideId = "";
    public bool saveFlag;
    public int triggerPosition;
    public bool preFinish;
    public string preGuideId = "";
    public string triggerParam = "";
    /// <summary>
    /// Starts empty, not null: looping over a fresh row does nothing, but reading index 0 throws.
    /// </summary>
    public string[] saveGuideIds = [];
    public string autoGuideid = "";
    public bool autoChose;
    public int priority;
    public bool delaySkip;
    public int skip;
    public string[] skipGuides = [];
    public bool backGame;
    public string finishParam = "";
    public int targetType;
    public bool shieldDecoClose;
    public bool blockAll;
    public bool clearMask;
    public bool showMergeMask;
    public bool rayCast;
    public bool canBackHome;
    public bool canProduct;
    public bool maskEnterGame;
    /// <summary>
    /// A fresh row holds 0 here and in the other numbers, so an unfilled value cannot be told from
    /// a written 0.
    /// </summary>
    public float radius;
    public float expandMultiple;
    public bool isWorldPos;
    public bool completeAllGuide;
    public int handsGuide;
    /// <summary>
    /// Also empty at first, so check the length before taking a single offset by index.
    /// </summary>
    public int[] arrowOffset = [];
    public int arrowAngle;
    public int tipType;
    public int npcHeadId;
    public float waitTime;
    public bool isImmedShow;
    public string textGuide = "";
    public string spineAnimName = "";
    public string tiggerBi = "";
    public string finishBi = "";

    public override int GetID() => id;
}
