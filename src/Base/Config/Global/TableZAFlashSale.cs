/// <summary>
/// Describes one flash sale per row, with prices as arrays; GlobalConfigManager offers the rows as
/// a list and singly by id.
/// </summary>
[Table("configs/global/zaflashsale")]
public class TableZAFlashSale : TableBase
{
    [Unique] public int id;
    public int itemId;
    public int[] price = [];
    public int[] price_idex = [];
    public int unlock;
    public int weight;
    public int ads;
    public int amount;
    public int type;
    public int isFixed;
    public int site;
    public int[] price_original = [];
    public int isSpecial;

    public override int GetID() => id;
}
