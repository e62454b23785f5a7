/// <summary>A named condition.</summary>
public class TableControlCondition : TableBase
{
    public int id;
    public string key = "";
    /// <summary>
    /// Kept as text, so whoever needs a number must parse it.
    /// </summary>
    public string value = "";
    public string desc = "";

    public override int GetID() => id;
}
