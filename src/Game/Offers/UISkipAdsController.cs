/// <summary>Puts the television to sleep for good.</summary>
public class UISkipAdsController : UIWindowController, ISampled
{
    const int RemoveAdShopId = 99;

    readonly EventListeners events = new();

    protected override void PrivateAwake()
    {
        BindEvent("Root/BuyButton", action: static _ => StoreModel.Instance.Purchase(RemoveAdShopId));
        BindEvent("Root/ButtonObtained", action: _ => AnimCloseWindow());
        events.Add<ItemPaid>(_ =>
        {
            RefreshPurchaseState();
            AnimCloseWindow();
        });
        GetItem<Label>("Root/BuyButton/Text").Text = StoreModel.Instance.GetPrice(RemoveAdShopId);
        RefreshPurchaseState();
    }

    protected override void Destroyed() => events.Clear();

    void RefreshPurchaseState()
    {
        var isBought = Saved.Home.ShopData.GotNoAds;
        GetItem("Root/ButtonObtained")!.ActiveSelf = GetItem("Root/Cat")!.ActiveSelf = isBought;
        GetItem("Root/BuyButton")!.ActiveSelf = GetItem("Root/Bubble")!.ActiveSelf = !isBought;
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UISKIPADS);
}
