/// <summary>The fair, with a ladder of rewards and the tasks that lead up.</summary>
public sealed class FairFeature : Feature
{
    static BattlePassModel Season => BattlePassModel.Instance;

    public override IEnumerable<Action> Loads => [Register];

    static void Register()
    {
        ActivityManager.Instance.Register(Season);
        // Both conditions are asked anew at each call, so the entry depends on an open season
        // whose IsShowStart is set.
        TableEntries.Instance.Add("Prefabs/Merge/MergeBattlePass", static () => Season.IsOpened() && Season.IsShowStart);
        StoreModel.Instance.Deliver(StoreModel.eProductType.BattlePass, Season.PurchaseSuccess);
        // Yields one cell builder while the season is open and the ticket unsold, otherwise an
        // empty list.
        StoreModel.Instance.ShowInStore(ObjectPoolName.ShopItemBattlePass, static _ =>
            Season.IsOpened() && !Season.IsPurchase() ? [static cell => cell.GetOrAdd<UIStoreItemBattlePass>()] : []);
    }
}
