/// <summary>Events that run for a while.</summary>
public sealed class ActivitiesFeature : Feature
{
    public override void Load()
    {
        ActivityManager.Instance.Register(BattlePassModel.Instance);
        ActivityManager.Instance.Register(PigBankModel.Instance);
        ActivityManager.Instance.Register(GiftBagLinkModel.Instance);
        StoreModel.Instance.Deliver(StoreModel.eProductType.BattlePass, BattlePassModel.Instance.PurchaseSuccess);
        StoreModel.Instance.Deliver(StoreModel.eProductType.PigBank, PigBankModel.Instance.PurchaseSuccess);
        StoreModel.Instance.Deliver(StoreModel.eProductType.GiftBagLink, GiftBagLinkModel.Instance.PurchaseSuccess);
    }

    public override void Welcome() => ActivityManager.Instance.RequestActivityInfosFromServer();

    public override void Forget() => ActivityManager.Instance.Forget();
}
