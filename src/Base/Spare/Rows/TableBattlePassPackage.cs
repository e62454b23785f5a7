/// <summary>A pack of the season.</summary>
public class TableBattlePassPackage : TableBase
{
    public int id;
    public string name = "";
    public int type;
    public int consumeType;
    public int consumeAmount;
    public int discount;
    /// <summary>
    /// Starts empty rather than null, so a fresh row can be looped over without a null check.
    /// </summary>
    public int[] content = [];
    public int[] count = [];

    public override int GetID() => id;
}
