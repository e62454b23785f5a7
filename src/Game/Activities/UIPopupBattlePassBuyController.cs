/// <summary>Sells the ticket that opens the right side of the way.</summary>
public class UIPopupBattlePassBuyController : UIWindowController, ISampled
{
    readonly EventListeners events = new();

    /// <summary>
    /// Falls back to 0 while there is no season record.
    /// </summary>
    static int ShopId => BattlePassModel.Instance.storageBattlePass?.ShopId ?? 0;

    protected override void PrivateAwake()
    {
        GetItem<Label>("Root/BuyButton/Text").Text = StoreModel.Instance.GetPrice(ShopId);
        // Matches only a reward of exactly two numbers, an id and a count; with anything else the
        // group stays as it is.
        if (BattlePassConfigManager.Instance.Settings?.buyReward is [var id, var count])
            GetItem("Root/RewardGroup")!.ShowWares([id], [count]);
        BindEvent("Root/BuyButton", action: _ => StoreModel.Instance.Purchase(ShopId, "battlepass"));
        // The purchase event closes the window, not the click, so it stays open until the purchase
        // has gone through.
        events.Add(EventEnum.BATTLE_PASS_PURCHASE, _ => AnimCloseWindow());
    }

    protected override void Destroyed()
    {
        events.Clear();
        base.Destroyed();
    }

    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassBuy);
    }
}
