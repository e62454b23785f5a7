/// <summary>What the player earns, and how it is shown.</summary>
public sealed class RewardsFeature : Feature
{
    public override IEnumerable<Action> Loads =>
    [
        UpdateRewardManager.Instance.Init,
        () => StoreModel.Instance.AddDelivery(StoreModel.eProductType.BuyResources, BuyResourceManager.Instance.PurchaseSuccess, "buyResources"),
    ];

    public override void Forget() => CommonRewardManager.Instance.Forget();
}
