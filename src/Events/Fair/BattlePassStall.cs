/// <summary>Base of the windows that sell the ticket of the running season.</summary>
public abstract class BattlePassStall : UIWindowController
{
    readonly EventListeners events = new();
    readonly string season = Model.StorageKey;

    static BattlePassModel Model => BattlePassModel.Instance;
    static int ShopId => Model.storageBattlePass?.ShopId ?? 0;

    protected override void PrivateAwake()
    {
        GetItem<Label>("Root/BuyButton/Text").Text = StoreModel.Instance.GetPrice(ShopId);
        if (BattlePassConfigManager.Instance.Settings?.buyReward is [var id, var count])
            GetItem("Root/ItemGroup/RewardGroup")!.ShowWares([id], [count]);
        BindEvent("Root/BuyButton", action: _ => StoreModel.Instance.Purchase(ShopId, "battlePass", season));
        events.Add(EventEnum.BATTLE_PASS_PURCHASE, _ => AnimCloseWindow());
        Repeat(nameof(Look), 0, 1, Look);
    }

    protected override void Destroyed() => events.Clear();

    /// <summary>The ticket goes with its season.</summary>
    void Look()
    {
        if (!Model.IsOpened() || Model.StorageKey != season)
            AnimCloseWindow();
    }
}
