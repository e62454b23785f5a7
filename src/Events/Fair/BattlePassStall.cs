/// <summary>Base of the windows that sell the ticket of the running season.</summary>
public abstract class BattlePassStall : UIWindowController
{
    readonly EventListeners events = new();

    static int ShopId => BattlePassModel.Instance.storageBattlePass?.ShopId ?? 0;

    protected override void PrivateAwake()
    {
        GetItem<Label>("Root/BuyButton/Text").Text = StoreModel.Instance.GetPrice(ShopId);
        if (BattlePassConfigManager.Instance.Settings?.buyReward is [var id, var count])
            GetItem("Root/ItemGroup/RewardGroup")!.ShowWares([id], [count]);
        BindEvent("Root/BuyButton", action: static _ => StoreModel.Instance.Purchase(ShopId, "battlePass"));
        events.Add(EventEnum.BATTLE_PASS_PURCHASE, _ => AnimCloseWindow());
    }

    protected override void Destroyed() => events.Clear();
}
