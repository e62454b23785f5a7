/// <summary>The rooster sells himself while there are eggs to paint, once in each run.</summary>
public class EasterPackModel : GuestPackModel<EasterPackModel>
{
    const long LastDay = 86_400_000;

    protected override string Window => UINameConst.UIEasterShop;
    protected override string Cooling => "easterPack";
    protected override MergeEventType Told => MergeEventType.MergeChangeReasonEasterBuildingBuy;
    protected override ItemChangeReason Reason => ItemChangeReason.Iap;

    /// <summary>On the last day he would find little more.</summary>
    protected override bool IsHere => Table.IsPaintWanted && Table.GetActivityLeftTime() > LastDay;

    protected override long End => (long)Table.EndTime;

    /// <summary>A payment may be completed before the event is announced again. Then it belongs to the latest run.</summary>
    public override IGuestPack Record => Table.ActivityId == "" ? Records.Values.LastOrDefault() ?? new() : Records.GetOrAdd(Table.StorageKey);
    public override int ShopId => 6001;
    public override GameEventType? PurchaseEvent => GameEventType.GameEventEasterPackagePurchase;

    static EasterModel Table => EasterModel.Instance;
    static StorageDictionary<string, StorageEasterPack> Records => Saved.Home.EasterPack;

    /// <summary>Who looked at it from the egg table finds it there again.</summary>
    public override bool PutIntoStore() => UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIEasterMain) == null && base.PutIntoStore();
}
