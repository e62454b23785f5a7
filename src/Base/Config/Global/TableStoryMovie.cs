/// <summary>An action of a scripted scene.</summary>
[Table("configs/global/storymovie")]
public class TableStoryMovie : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [Refers(typeof(TableStoryMovie))] public int next_id;
    public string desc = "";

    /// <summary>What starts the scene; 0: only its id does.</summary>
    public int triggerPosition;

    /// <summary>The scene starts for each of these; absent: for the trigger without one.</summary>
    public string[]? triggerParam;

    /// <summary>The parameters are places that the player must have restored.</summary>
    public bool checkDecoNode;
    public bool autoSave;
    [Refers(typeof(TableStoryMovie))] public int[] saveIds = [];
    public bool stopStatus;
    public bool restoreStatus;
    public string bi = "";

    /// <summary>Seconds before the action starts.</summary>
    [AtLeast(0)] public float timeLine;

    /// <summary>Seconds that the action takes.</summary>
    [AtLeast(0)] public float movieTime;

    /// <summary>1 hides and 2 shows the windows; a second value other than 0 does so without a fade.</summary>
    public int[] uiLogic = [];
    public bool restoreUI;

    /// <summary>What moves: 1, 2, 4 the characters, 3 the camera, 10 the object named below.</summary>
    public int controlType;
    public string controlNames = "";
    public string linkPath = "";
    public bool isLoop;
    public string animationName = "";
    public int actionType;
    public int easeType;
    public float[] position = [];
    public float[] rotation = [];
    public string actionParam = "";

    public override int GetID() => id;
}
