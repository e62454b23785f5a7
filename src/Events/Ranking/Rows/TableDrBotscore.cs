/// <summary>How the rival in this place keeps up with the player, the strongest first.</summary>
public class TableDrBotscore : TableBase
{
    [Unique] public int id;

    /// <summary>Percent of the player's points while he has less than 80 % of what the rival usually reaches.</summary>
    public int le_Min_80;
    public int le_Max_80;

    /// <summary>Percent of the player's points once he has more than that.</summary>
    public int gr_Min_100;
    public int gr_Max_100;

    /// <summary>Ten-thousandths of the usual points that come in half an hour while the player has none.</summary>
    public int defaultMin;
    public int defaultMax;

    public override int GetID() => id;
}
