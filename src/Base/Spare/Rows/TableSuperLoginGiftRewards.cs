/// <summary>Presents for many logins, each with the thing and how many.</summary>
public class TableSuperLoginGiftRewards : TableBase
{
    public int id;
    public int[] r1 = [];
    public int[] r2 = [];
    public int[] r3 = [];

    public override int GetID() => id;
}
