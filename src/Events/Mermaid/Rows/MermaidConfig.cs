/// <summary>The times of the mermaid's event.</summary>
public class MermaidConfig : TableBase
{
    public int Id;

    /// <summary>Hours from its start in which she is only announced.</summary>
    [AtLeast(0)] public int PreheatTime;

    /// <summary>Hours after its end in which more time can be bought.</summary>
    [AtLeast(0)] public int ExtendBuyWaitTime;

    /// <summary>The hours that are bought then.</summary>
    [AtLeast(0)] public int ExtendBuyTime;
    [Refers(typeof(TableShop))] public int ExtendBuyShopId;

    public override int GetID() => Id;
}
