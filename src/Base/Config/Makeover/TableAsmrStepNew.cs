/// <summary>A step of a gesture level: one movement of the hand, and what it does. Paths lead from the level down.</summary>
[Table("configs/makeover/asmrstepnew")]
public class TableAsmrStepNew : TableBase
{
    [Unique] public int id;

    /// <summary>1 tap, 2 drag a tool, 3 rub, 4 pull apart or together, 5 hold with two fingers.</summary>
    [AtLeast(1)] public int actionType;

    /// <summary>The way to rub or to pull, in screen widths, or the seconds to hold.</summary>
    [AtLeast(0)] public float requireValue;

    /// <summary>What the player aims at.</summary>
    [Needed] public string target = "";
    public string toolPath = "";

    /// <summary>Tools that stay where they are when the next step begins; all others go back.</summary>
    public string[] toolsKeepPos = [];

    /// <summary>The figures that move, and for each its clip.</summary>
    public string[] spinePath = [];
    [SameLengthAs(nameof(spinePath))] public string[] spineAnimName = [];

    /// <summary>What a tap sets in motion, and by which clip.</summary>
    public string animatorPath = "";
    public string animatorName = "";
    public string[] hidePaths_Enter = [];
    public string[] hidePaths_Exit = [];
    public string[] showPaths_Enter = [];

    /// <summary>Seconds, and then what is hidden so long after the figures begin to move.</summary>
    public string[] hidePaths_Player_with_Delay = [];

    /// <summary>Where the camera goes; empty: it stays.</summary>
    public float[] cameraPos = [];

    /// <summary>Half the height that the camera sees; 0: as before.</summary>
    [AtLeast(0)] public float cameraSize;

    /// <summary>Where the hand shows how to rub or pull.</summary>
    public float[] tipPos = [];

    /// <summary>While the finger is down the first one runs, and the second one says that it is done. Taps and tools have one.</summary>
    public string[] sound = [];

    /// <summary>For taps and tools the second at which the sound begins; else the second value is the part after which the second sound comes.</summary>
    [AtLeast(0)] public float[] soundDelay = [];

    /// <summary>When the tool is taken to its place, it gets its own size and stands upright.</summary>
    public bool toolResetScale;
    public bool toolResetRotation;

    /// <summary>The tool's order while it works; 0: as before.</summary>
    public int toolLayer;

    /// <summary>Where the tool works.</summary>
    public string toolAttachPath = "";

    /// <summary>The tool is there from the beginning.</summary>
    public bool autoAttachTool;
    public int vib_time_type;
    public int[] vib_Player_with_Delay = [];
    public string handTipAnim = "";

    /// <summary>What the analytics hear when it ends.</summary>
    public string tiggerBi = "";
    [TextKey] public string textGuide = "";

    public override int GetID() => id;
}
