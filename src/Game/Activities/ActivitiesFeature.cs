/// <summary>Events that run for a while.</summary>
public sealed class ActivitiesFeature : Feature
{
    public override void Load()
    {
        ActivityManager.Instance.Register(BattlePassModel.Instance);
        ActivityManager.Instance.Register(MultipleScoreModel.Instance);
        StoreModel.Instance.Deliver(StoreModel.eProductType.BattlePass, BattlePassModel.Instance.PurchaseSuccess);
        StoreModel.Instance.ShowInStore(ObjectPoolName.ShopItemBattlePass, static _ =>
            BattlePassModel.Instance.IsOpened() && !BattlePassModel.Instance.IsPurchase() ? [static cell => cell.GetOrAdd<UIStoreItemBattlePass>()] : []);
    }

    public override void Welcome() => ActivityManager.Instance.RequestActivityInfosFromServer();

    public override void Forget() => ActivityManager.Instance.Forget();
}
