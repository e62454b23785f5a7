/// <summary>A level of the tidying game. They are listed in the order of the table.</summary>
[Table("configs/makeover/molevel")]
public class TableMoLevel : TableBase
{
    /// <summary>The number that players see.</summary>
    [Unique, AtLeast(1)] public int id;

    /// <summary>The key of the progress in the save, and of a timeline level's steps. Levels with the same one share their progress.</summary>
    public int stepLevelId;

    /// <summary>The folder of its template and sounds. Levels that share one are downloaded together.</summary>
    [AtLeast(1)] public int levelId;

    /// <summary>How a gesture level is found by whoever plays it.</summary>
    [Unique] public int subID;
    [Needed, Sprite("MakeOverAtlas")] public string icon = "";

    /// <summary>So many restored places open it; below 1 it is open from the start.</summary>
    public int unlockNodeNum;
    public int[] levelRewardsPercentage = [];

    /// <summary>Given once, when it is finished for the first time. The list of levels has room for two.</summary>
    [Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] rewardID = [];
    [SameLengthAs(nameof(rewardID)), AtLeast(1)] public int[] rewardCnt = [];

    /// <summary>The name of its template.</summary>
    [Needed] public string resName = "";

    /// <summary>How large a timeline level is shown.</summary>
    public float adaptScasle;

    /// <summary>Played by gestures, else by timelines that taps start.</summary>
    public bool newLevel;

    /// <summary>The groups of a gesture level in their order.</summary>
    [Refers(typeof(TableAsmrGroup))] public int[] groupIds = [];

    /// <summary>Half the height that the camera sees when the level begins, and when the player's turn comes.</summary>
    public float[] cameraSize_Enter = [];

    /// <summary>Half the height that the camera sees in the end, and from where it goes there.</summary>
    public float[] cameraSize_Finish = [];

    /// <summary>Where the camera begins.</summary>
    public float[] cameraInitPos = [];

    public override int GetID() => id;
}
