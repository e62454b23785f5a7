/// <summary>A chest for many days with a bonus.</summary>
[Table("configs/offers/dailybonuschest", Document = "Configs/AdExtend/adextend")]
public class DailyBonusChest : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] ItemId = [];
    [SameLengthAs(nameof(ItemId)), AtLeast(1)] public int[] ItemNum = [];

    /// <summary>The days that it takes; the last chest ends the round.</summary>
    [AtLeast(1)] public int Day;

    public override int GetID() => Id;
}
