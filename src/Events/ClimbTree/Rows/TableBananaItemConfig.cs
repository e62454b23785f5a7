/// <summary>A number that says how bananas are found.</summary>
public class TableBananaItemConfig : TableBase
{
    [Unique] public int id;
    [Needed, Unique] public string name = "";
    [AtLeast(0)] public int value;

    public override int GetID() => id;
}
