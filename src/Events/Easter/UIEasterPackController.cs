/// <summary>Three parcels that a rabbit has packed. Each can be bought once; with the last one the window goes.</summary>
public class UIEasterPackController : EventWindow, IPopsUp, ISampled
{
    readonly EventListeners events = new();

    static EasterGiftModel Model => EasterGiftModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    /// <summary>For players who have begun the event and not finished it.</summary>
    public static bool CanShowUI()
    {
        if (!EasterModel.Instance.IsPaintWanted || !Model.IsOpened())
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEasterPackagePointPop);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterPack);
        return true;
    }

    protected override void PrivateAwake()
    {
        CountDown("Root/TopGroup/TimeGroup/TimeText", Model.GetActivityRewardLeftTimeString, static () => Model.Record.IsFinish || Model.GetActivityLeftTime() == 0, () => AnimCloseWindow());
        events.Add<ItemPaid>(_ => ShowParcels());
    }

    protected override void OnOpenWindow(params object?[] objs) => ShowParcels();

    protected override void Destroyed() => events.Clear();

    void ShowParcels() => GetItem("Root/MiddleGroup/Scroll View/Viewport/Content")!.ShowRows(Model.Parcels, (row, parcel) =>
    {
        GetItem<LocalizeText>("TitleText", row).SetTerm(parcel.Name);
        GetItem("RewardGroup", row)!.ShowWares(parcel.BundleItemList, parcel.BundleItemCountList);
        GetItem<Label>("BuyButton/Text", row).Text = StoreModel.Instance.GetPrice(parcel.ShopItemId);
        BindClick("BuyButton", _ => Buy(parcel), row);
        GetItem<Button>("BuyButton", row).Interactable = Model.IsCanBuyItem(parcel.ShopItemId);
    });

    static void Buy(EasterBundle parcel)
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEasterPackageBuy);
        StoreModel.Instance.Purchase(parcel.ShopItemId);
    }

    public static void OpenSample()
    {
        EasterSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterPack);
    }
}
