/// <summary>Shows the next gifts on the line. Take one, and the line moves on.</summary>
public class UIGiftBagLinkController : CurrencyScreen, ISampled
{
    /// <summary>Those that can be seen, and one that slides in.</summary>
    const int Shown = 5;

    MovingList line = null!;

    static GiftBagLinkModel Model => GiftBagLinkModel.Instance;

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        Model.UpdateActivityState();
        line = new(GetItem("Root/Line/Content")!);
        Events.Add(EventEnum.GIFTBAGLINK_PURCHASE_REFRESH, _ => MoveOn());
        ShowGifts();
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    void MoveOn()
    {
        if (Model.IsOpened())
            line.MoveOn(ShowGifts);
        else
            AnimCloseWindow(static () => EventDispatcher.Instance.DispatchEvent(EventEnum.GIFTBAGLINK_OPEN_REFRESH));
    }

    void ShowGifts()
    {
        var current = Model.GetCurIndex();
        line.Show([.. Model.GetGiftBagLinkResources().Skip(current).Take(Shown)], (row, gift, isNow) =>
        {
            var isFree = gift.ConsumeType == GiftBagLinkModel.Free;
            row.Find("RewardGroup")!.ShowWares(gift.RewardID, gift.Amount);
            row.Find("Later")!.ActiveSelf = !isNow;
            if (isFree)
                LaterPrice.ShowFree(row.Find("Later")!);
            else
                LaterPrice.ShowMoney(row.Find("Later")!, gift.ConsumeAmount);
            row.Find("TakeButton")!.ActiveSelf = isNow && isFree;
            row.Find("BuyButton")!.ActiveSelf = isNow && !isFree;
            row.Find("BuyButton/Text")!.Get<Label>()!.Text = isFree ? "" : StoreModel.Instance.GetPrice(gift.ConsumeAmount);
            BindClick("TakeButton", _ => Model.GetCurGift(current), row);
            BindClick("BuyButton", _ => StoreModel.Instance.Purchase(gift.ConsumeAmount, "GiftBagLink"), row);
        });
    }

    void ShowTime()
    {
        GetItem<Label>("Root/TimeGroup/TimeText").Text = Model.GetActivityLeftTimeString();
        if (Model.GetActivityLeftTime() == 0)
            AnimCloseWindow();
    }

    public static void OpenSample()
    {
        SampleGame.FillOrders(300);
        SampleGame.Announce(Model, hours: 38);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIGiftBagLink);
    }
}
