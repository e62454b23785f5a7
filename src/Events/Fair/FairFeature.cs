using static AutoPopUI;

/// <summary>The fair, with a ladder of rewards and the tasks that lead up.</summary>
public sealed class FairFeature : Feature
{
    static BattlePassModel Season => BattlePassModel.Instance;

    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_BattlePass>("BattlePass", "Icon_Medal", "UI_home_fair")];
    public override IEnumerable<Action> Loads => [Register];

    public override IEnumerable<AutoPopUI> PopUps =>
    [
        Of(UINameConst.UIPopupBattlePassEnd, UINameConst.UIPopupBattlePassEndBuy, UINameConst.UIPopupReward) with { BackHome = 50, FirstHome = 30, Staying = 20, IsOwed = true, TellsOfEnd = true },
        Of(UINameConst.UIPopupBattlePassRefresh, UINameConst.UIBattlePassReward) with { BackHome = 70, FirstHome = 50, Staying = 60 },
        Of(UINameConst.UIBattlePassMain, UINameConst.UIPopupBattlePassStart, UINameConst.UIPopupBattlePassRefresh) with { BackHome = 90, FirstHome = 60, IsNew = static () => Season.IsUntold },
        AtNewLevel(UINameConst.UIBattlePassMain, UINameConst.UIPopupBattlePassStart) with { LevelUp = 30, IsNew = static () => Season.IsUntold },
    ];

    public override void Listen(EventDispatcher events)
    {
        events.AddEventListener<OrderFilled>(static _ => Count(TaskType.Serve, 1, 1));
        events.AddEventListener<ThingMade>(static made => Count(TaskType.MergerItem, made.Id, 1));
        events.AddEventListener<ThingsMerged>(static _ => Count(TaskType.MergerNum, 1, 1));
        events.AddEventListener<ResourceChanged>(static change =>
        {
            if (change.Change < 0 && !change.IsUndone)
                Count(TaskType.Consume, (int)change.Resource, -change.Change);
            else
                Count(TaskType.GetRes, (int)change.Resource, change.Change);
        });
        events.AddEventListener<BattlePassCounted>(BattlePassTaskModel.Instance.TaskRefresh);
        events.AddEventListener(EventEnum.BATTLE_PASS_PURCHASE, static _ => LeaveShop());
    }

    /// <summary>Who has bought the ticket in the shop sees what it opens, and the present that came with it arrive.</summary>
    static void LeaveShop() => UIStoreController.Instance?.AnimCloseWindow(static () =>
    {
        UIManager.Instance.OpenHomeWindow<UIBattlePassMainController>(UINameConst.UIBattlePassMain)?.ShowPurse();
        // The next reward may be there already, and stays above.
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupReward) is { IsClosing: false })
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupReward);
    });

    public override void Forget() => BattlePassTaskModel.Instance.IsUntold = false;

    static void Count(TaskType task, int id, int count) => EventDispatcher.Instance.DispatchEvent(new BattlePassCounted(task, id, count));

    static void Register()
    {
        ActivityManager.Instance.Register(Season);
        TableEntries.Instance.Add("Prefabs/Merge/MergeBattlePass", static () => Season.IsOpened() && Season.IsShowStart);
        StoreModel.Instance.AddDelivery(StoreModel.eProductType.BattlePass, Season.PurchaseSuccess);
        StoreModel.Instance.ShowInStore(ObjectPoolName.ShopItemBattlePass, ShowArea.none, 10, static _ =>
            Season.IsOpened() && !Season.IsPurchase() ? [static cell => cell.GetOrAdd<UIStoreItemBattlePass>()] : []);
    }
}
