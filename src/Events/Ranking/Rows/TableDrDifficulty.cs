/// <summary>How strong the rivals of the race are. Who wins often meets stronger ones.</summary>
public class TableDrDifficulty : TableBase
{
    [Unique] public int id;

    /// <summary>Percent of the usual points. The last row with 100 is where everybody begins.</summary>
    [AtLeast(1)] public int defaultValue;

    /// <summary>After so many lost races this is taken from the id. With 0 and 0 nothing ever is.</summary>
    [AtLeast(0)] public int loseCount;
    public int loseChangeValue;

    /// <summary>The same for races that were won.</summary>
    [AtLeast(0)] public int winCount;
    public int winChangeValue;

    public override int GetID() => id;
}
