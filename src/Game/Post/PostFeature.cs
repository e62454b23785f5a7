/// <summary>Letters to the player, and what he writes to the village.</summary>
public sealed class PostFeature : Feature
{
    public override void ReadTables() => ContactUsConfigManager.Instance.InitConfigs();
    public override IEnumerable<Action> Loads => [ContactUsConfigManager.Instance.GetServerConfig];
    public override void Welcome() => NotificationManager.Instance.ClearNotifications();
    public override void Forget() => MailDataModel.Instance.Forget();

    public override void ComeHome(bool isFirst)
    {
        MailDataModel.Instance.RequestMailList();
        DeepLinkModel.TryClaimCoupon();
    }
}
