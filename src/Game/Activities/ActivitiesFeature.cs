/// <summary>Events that run for a while.</summary>
public sealed class ActivitiesFeature : Feature
{
    public override void Load()
    {
        ActivityManager.Instance.Register(BattlePassModel.Instance);
        StoreModel.Instance.Deliver(StoreModel.eProductType.BattlePass, BattlePassModel.Instance.PurchaseSuccess);
    }

    public override void Welcome() => ActivityManager.Instance.RequestActivityInfosFromServer();

    public override void Forget() => ActivityManager.Instance.Forget();
}
