/// <summary>A task that brings points of the season.</summary>
public class TableBattlePassTask : TableBase
{
    public int id;
    public string contentKey = "";
    public string image = "";

    /// <summary>What is counted.</summary>
    public int type;

    /// <summary>The thing or the resource that counts, where not every one does.</summary>
    public int mergeid;

    /// <summary>How often it must be done.</summary>
    public int number;

    /// <summary>1 to 3 for tasks of the day, 9 for those that follow them, 100 for the one that is always there.</summary>
    public int difficulty;
    public int reward;

    public override int GetID() => id;
}
