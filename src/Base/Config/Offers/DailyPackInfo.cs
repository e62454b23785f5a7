/// <summary>What a daily pack holds.</summary>
[Table("configs/offers/dailypackinfo", Document = "Configs/AdExtend/adextend")]
public class DailyPackInfo : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Needed, Refers(typeof(TableItem), typeof(TableMergeItem))] public int[] Contain = [];
    [SameLengthAs(nameof(Contain)), AtLeast(1)] public int[] Contain_num = [];
    public string Imag = "";
    [TextKey] public string Name = "";

    /// <summary>2 marks it as the best.</summary>
    public int Best_deal;

    public bool IsBest => Best_deal == 2;

    public override int GetID() => Id;
}
