/// <summary>A level of the second board, and what it brings.</summary>
public class TableZaLevel : TableBase
{
    public int id;
    public int lv;
    public int xp;
    public int[] reward = [];
    public int[] amount = [];

    public override int GetID() => id;
}
