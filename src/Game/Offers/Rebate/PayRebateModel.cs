/// <summary>The present that the server announces now and then, each time anew. One that was earned waits until it is taken.</summary>
public class PayRebateModel : ActivityEntityBase<PayRebateModel>, IActivity, IPayRebate
{
    public string Guid => PayRebateConfigManager.Instance.Type;
    public string Window => UINameConst.UIPopupPayRebate;
    public StoragePayRebate Record => Records.Values.FirstOrDefault(IsOwing) ?? Records.GetOrAdd(StorageKey);
    public IReadOnlyList<int> Ids => GetPayRebateConfig()?.RewardID ?? [];
    public IReadOnlyList<int> Counts => GetPayRebateConfig()?.RewardNum ?? [];

    static StorageDictionary<string, StoragePayRebate> Records => Saved.Home.PayRebate;

    public PayRebateConfig? GetPayRebateConfig() => PayRebateConfigManager.Instance.GetConfig<PayRebateConfig>().FirstOrDefault();

    /// <summary>The event may bring a present of its own.</summary>
    public override void InitFromServerData(ResActivity activity)
    {
        base.InitFromServerData(activity);
        PayRebateConfigManager.Instance.InitConfig(activity.Config);
        ActivityManager.Instance.LetGo(Records, IsOwing);
    }

    public override bool IsOpened(bool hasLog = false) => this.IsCanClaim()
        || UnlockManager.IsOpen(UnlockManager.MergeUnlockType.PayRebate) && !PayRebateLocalModel.Instance.IsOpened() && base.IsOpened(hasLog) && !Record.IsCliam;

    bool IPayRebate.IsOpened() => IsOpened();

    static bool IsOwing(StoragePayRebate run) => run is { IsPurchase: true, IsCliam: false };
}
