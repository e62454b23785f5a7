/// <summary>Steps of a gesture level that belong together: one mark over the level.</summary>
[Table("configs/makeover/asmrgroup")]
public class TableAsmrGroup : TableBase
{
    [Unique] public int id;
    public string icon = "";

    /// <summary>Off, the player may begin with any of them.</summary>
    public bool fixedOrder;
    [Needed, Refers(typeof(TableAsmrStepNew))] public int[] stepIds = [];

    public override int GetID() => id;
}
