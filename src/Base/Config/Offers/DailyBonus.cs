/// <summary>The bonus of one of seven days; the id is the day.</summary>
[Table("configs/offers/dailybonus", Document = "Configs/AdExtend/adextend")]
public class DailyBonus : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] ItemId = [];
    [SameLengthAs(nameof(ItemId)), AtLeast(1)] public int[] ItemNum = [];

    public override int GetID() => Id;
}
