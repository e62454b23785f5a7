/// <summary>A line of a dialogue.</summary>
[Table("configs/global/story")]
public class TableStory : TableBase
{
    [Unique, AtLeast(1)] public int id;
    [Refers(typeof(TableStory))] public int next_id;
    public bool immediatelySave;
    public bool repeatTrigger;
    public bool hideUI;
    public string desc = "";

    /// <summary>What starts the dialogue; 0: only its id does.</summary>
    public int triggerPosition;
    public string triggerParam = "";
    public string bi = "";
    [Refers(typeof(TableRoles))] public int role_id;

    /// <summary>1 speaker on the left, 2 on the right, 3 and 4 with a picture, 5 a picture that fills the screen.</summary>
    public int position;
    public bool skip;

    /// <summary>The key of the line's text, in every language.</summary>
    [Needed, TextKey] public string en = "";

    public override int GetID() => id;
}
