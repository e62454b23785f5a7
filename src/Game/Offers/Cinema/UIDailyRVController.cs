/// <summary>One picture of the film is lit: the present that comes next. The two after it wait in the dusk.</summary>
public class UIDailyRVController : CurrencyScreen, IPopsUp, ISampled
{
    /// <summary>The lit one, those in the dusk, and one that slides in while the film moves on.</summary>
    const int Shown = 4;

    MovingList film = null!;

    static DailyRVModel Model => DailyRVModel.Instance;

    public static bool CanShowUI()
    {
        Model.UpdateRVShopState();
        if (!FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.RvShop) || !Model.Time2PopUpRVShop())
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyRV);
        return true;
    }

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        film = new(GetItem("Root/Film/Content")!);
        Events.Add(EventEnum.M3_RV_SHOP_REFRESH, _ => ShowPresents());
        Events.Add(EventEnum.RV_SHOP_PURCHASE, _ => MoveOn());
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        ShowPresents();
        base.OnOpenWindow(objs);
    }

    void ShowPresents() => film.Show([.. Model.GetCurRVShopList().Skip(Model.CurRvShopElementIdx).Take(Shown)], ShowPresent);

    void ShowPresent(SceneObject row, RVshopResource present, bool isNext)
    {
        var payment = (Price)present.ConsumeType;
        GetItem("Lit", row)!.ActiveSelf = isNext;
        GetItem("Dark", row)!.ActiveSelf = !isNext;
        GetItem("RewardGroup", row)!.ShowWares(present.RewardID, present.Amount);
        GetItem("Later", row)!.ActiveSelf = !isNext;
        GetItem("WaitButton", row)!.ActiveSelf = isNext && payment == Price.Film;
        GetItem("BuyButton", row)!.ActiveSelf = isNext && payment == Price.Money;
        GetItem("ButtonBuy", row)!.ActiveSelf = isNext && payment is Price.Gems or Price.Coins or Price.Free;
        if (isNext)
        {
            ShowButton(row, present, payment);
            return;
        }
        GetItem("ButtonRv", row)!.ActiveSelf = false;
        ShowLater(GetItem("Later", row)!, present, payment);
    }

    void ShowButton(SceneObject row, RVshopResource present, Price payment)
    {
        // Behind the film's button stands a grey one, which shows while there is no film.
        BindClick("WaitButton", static _ => CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_button_loading_ADS" }), row);
        UIAdRewardButton.Create(ADConstDefine.RV_TV_REWARD, UIAdRewardButton.ButtonStyle.Hide, GetItem("ButtonRv", row)!, isWatched =>
        {
            if (isWatched)
                Take(present);
        }, isOutReward: true, () => payment == Price.Film);
        GetItem<Label>("BuyButton/Text", row).Text = StoreModel.Instance.GetPrice(present.ConsumeAmount);
        BindClick("BuyButton", _ => StoreModel.Instance.Purchase(present.ConsumeAmount), row);
        var currency = payment == Price.Coins ? UserData.ResourceId.Coin : UserData.ResourceId.Diamond;
        var price = payment == Price.Free ? 0 : present.ConsumeAmount;
        new GoodsPrice(GetItem("ButtonBuy", row)!).Show(currency, price);
        BindClick("ButtonBuy", _ => Pay(present, currency, price), row);
    }

    static void ShowLater(SceneObject tag, RVshopResource present, Price payment)
    {
        switch (payment)
        {
            case Price.Film: LaterPrice.ShowFilm(tag); break;
            case Price.Gems: LaterPrice.ShowGems(tag, present.ConsumeAmount); break;
            case Price.Coins: LaterPrice.ShowCoins(tag, present.ConsumeAmount); break;
            case Price.Money: LaterPrice.ShowMoney(tag, present.ConsumeAmount); break;
            default: LaterPrice.ShowFree(tag); break;
        }
    }

    void Pay(RVshopResource present, UserData.ResourceId currency, int price)
    {
        // The button of a present that was just taken is still there while the film moves on.
        if (!Model.IsNext(present))
            return;
        if (!UserData.Instance.CanAford((int)currency, price))
        {
            BuyResourceManager.Instance.TryShowBuyResource((int)currency, "DailyRvShop", $"{present.Id}", "DailyRvShop", showRecharge: true, price);
            return;
        }
        if (price > 0)
            UserData.Instance.CosumeRes((int)currency, price, new(currency == UserData.ResourceId.Coin ? ItemChangeReason.RvshopCoins : ItemChangeReason.RvshopGems));
        Take(present);
    }

    void Take(RVshopResource present) => Model.Take(present, ItemChangeReason.Adv, MoveOn);

    /// <summary>The film moves on by a picture. After the last one the cinema closes for today.</summary>
    void MoveOn()
    {
        // It may have closed while the present was on its way.
        if (!IsWindowOpened)
            return;
        if (Model.IsRVShopOpen())
            film.MoveOn(ShowPresents);
        else
            AnimCloseWindow(UIHomeMainController.UpdateAuixControllers);
    }

    void ShowTime()
    {
        Model.UpdateRVShopState();
        GetItem<Label>("Root/TimeGroup/TimeText").Text = Model.GetCurRVShopListRestTimeString();
    }

    public static void OpenSample()
    {
        Model.RefreshRVShopList();
        Saved.Home.AdData.CurRVShopListIndex = 3;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyRV);
    }
}
