/// <summary>Which kinds of points are multiplied, and by how much.</summary>
public class TableMultipleScore : TableBase
{
    public int id;

    /// <summary>The kinds.</summary>
    public int[] influenceFunction = [];

    /// <summary>Their factors, in the same order.</summary>
    public int[] multiple = [];

    public override int GetID() => id;
}
