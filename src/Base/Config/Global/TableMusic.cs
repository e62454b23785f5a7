/// <summary>What is heard in a place of the game. Of several rows that fit the first one counts.</summary>
[Table("configs/global/music")]
public class TableMusic : TableBase
{
    [Unique, AtLeast(1)] public int id;

    /// <summary>"Home" is the village, "Game" the board; else the path of a window that fills the screen.</summary>
    [Needed] public string place = "";

    /// <summary>The hours of the player's clock between which it is heard, also over midnight; alike: always.</summary>
    [AtLeast(0)] public int fromHour;
    [AtLeast(0)] public int toHour;
    [Needed, Refers(typeof(TableSound))] public int[] tunes = [];

    /// <summary>The tunes follow one another while the player stays. Otherwise each visit has one.</summary>
    public bool inTurn;

    public override int GetID() => id;
}
