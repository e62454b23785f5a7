/// <summary>A step of the tutorial.</summary>
[Table("configs/global/guide")]
public class TableGuide : TableBase
{
    /// <summary>Steps of one trigger position are tried in this order.</summary>
    [Unique, AtLeast(1)] public int id;

    /// <summary>The step does not count as a guide that is showing.</summary>
    public bool isWeak;

    /// <summary>Finishing the step is remembered.</summary>
    public bool saveFlag;
    public int triggerPosition;

    /// <summary>The kind of thing the step points at, and that the player must use to finish it.</summary>
    public int targetType;

    /// <summary>A merge step looks for its two cells by itself.</summary>
    public bool autoSetIndex;
    public int mergeStartIndex;
    public int mergeEndIndex;

    /// <summary>As a next step it starts only when the board has room.</summary>
    public bool checkEmptyGrid;

    /// <summary>What the trigger must carry; empty: anything.</summary>
    public string triggerParam = "";

    /// <summary>What the finishing action must carry; empty: anything.</summary>
    public string finishParam = "";

    /// <summary>Steps remembered as finished together with this one.</summary>
    [Refers(typeof(TableGuide))] public int[] saveGuideIds = [];
    [Refers(typeof(TableGuide))] public int nextGuideid;

    /// <summary>Waits until the row above is finished.</summary>
    public bool preFinish;

    /// <summary>Waits until this step is finished.</summary>
    [Refers(typeof(TableGuide))] public int preGuideId;

    /// <summary>The choice it points at is made for the player.</summary>
    public bool autoChose;

    /// <summary>The skip button comes late.</summary>
    public bool delaySkip;

    /// <summary>Not 0: the step can be skipped.</summary>
    public int skip;

    /// <summary>Steps that are finished too when this one is skipped.</summary>
    [Refers(typeof(TableGuide))] public int[] skipGuides = [];
    public bool backGame;
    public bool shieldDecoClose;
    public bool isWorldPos;
    public bool blockAll;
    public bool rayCast;
    public bool clearMask;

    /// <summary>Radius of the hole in the mask through which the player can touch.</summary>
    public float radius;
    public bool showMergeMask;
    public bool canBackHome;
    public bool canProduct;
    public bool maskEnterGame;
    public float expandMultiple;

    /// <summary>1 shows the pointing hand.</summary>
    public int handsGuide;
    public int[] arrowOffset = [];
    public int arrowAngle;

    /// <summary>0 shows a character with the text.</summary>
    public int tipType;
    [Refers(typeof(TableRoles))] public int npcHeadId;

    /// <summary>Seconds between the finishing action and the end of the step.</summary>
    public float lockTime;
    public float waitTime;
    public bool isImmedShow;
    [TextKey] public string textGuide = "";
    public string spineAnimName = "";

    /// <summary>The event reported when the step starts.</summary>
    public string tiggerBi = "";

    /// <summary>The event reported when the step is finished.</summary>
    public string finishBi = "";

    public override int GetID() => id;
}
