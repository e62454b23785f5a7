/// <summary>The price of something that a video gives too, and how often it can be had.</summary>
[Table("configs/offers/consumeextend", Document = "Configs/AdExtend/adextend")]
public class ConsumeExtend : TableBase
{
    [Unique, AtLeast(1)] public int Id;
    [Refers(typeof(TableItem))] public int ConsumeType;
    [AtLeast(1)] public int ConsumeValue;

    /// <summary>Rows with the same place share their times and their limit.</summary>
    [Needed, OneOf(typeof(ADConstDefine))] public string PlaceId = "";

    /// <summary>Seconds until it shows again.</summary>
    [AtLeast(0)] public int ShowInterval;
    [AtLeast(1)] public int LimitPerDay;

    public override int GetID() => Id;
}
