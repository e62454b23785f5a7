/// <summary>Offers coins: for gems, at a price that rises through the day, or for a film.</summary>
public class UIPopupBuyCoinController : UIWindowController, ISampled
{
    const string Place = ADConstDefine.RV_GET_COIN, Content = "Root/ContentGroup/";
    const int CoinOffer = 1;

    DailyResource offer = null!;

    /// <summary>Opens it, unless there is neither a film nor a shop yet.</summary>
    public static bool TryShow(string src, string data3)
    {
        if (!AdSubSystem.Instance.CanPlayRV(Place) && !UnlockManager.IsOpen(UnlockManager.MergeUnlockType.GameStore))
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBuyCoin, src, data3);
        return true;
    }

    protected override void PrivateAwake()
    {
        offer = DailyResource.Find(static row => row is { Type: CoinOffer, Sold: 1 });
        GetItem<Label>(Content + "FG/NumText").Text = $"+{offer.Amount}";
        var price = new GoodsPrice(GetItem(Content + "FG/BuyButton")!);
        // Another day may begin while the window is open.
        Repeat("price", 0, 1, () => price.Show(UserData.ResourceId.Diamond, offer.Price));
        GetItem<Label>(Content + "FG1/NumText").Text = FilmButton.PayOf(Place);
        BindEvent(Content + "FG/BuyButton", action: _ => Buy());
        this.PayWithFilms(GetItem(Content + "FG1/WatchButton")!, Place);
    }

    void Buy()
    {
        if (!offer.Pay(offer.Price))
            return;
        var from = Object.Position;
        StoreModel.Instance.GiveResource(UserData.ResourceId.Coin, offer.Amount, new(ItemChangeReason.ShopBuyEnergy), from);
        AnimCloseWindow();
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBuyCoin, "", "");
}
