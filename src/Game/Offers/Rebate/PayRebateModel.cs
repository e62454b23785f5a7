/// <summary>The present that the server announces now and then, each time anew.</summary>
public class PayRebateModel : ActivityEntityBase<PayRebateModel>, IActivity, IPayRebate
{
    readonly TableBook tables = new TableBook().Add<PayRebateConfig>();

    public string Guid => "OPS_EVENT_TYPE_PAY_REBATE";
    public string Window => UINameConst.UIPopupPayRebate;
    public StoragePayRebate Record => StorageManager.Instance.GetStorage<StorageHome>().PayRebate.GetOrAdd(StorageKey);
    public IReadOnlyList<int> Ids => GetPayRebateConfig()?.RewardID ?? [];
    public IReadOnlyList<int> Counts => GetPayRebateConfig()?.RewardNum ?? [];

    public PayRebateConfig? GetPayRebateConfig() => tables.Rows<PayRebateConfig>()?.FirstOrDefault();

    /// <summary>The event may bring a present of its own.</summary>
    public override void InitFromServerData(ResActivity activity)
    {
        base.InitFromServerData(activity);
        tables.Use(activity.Config, "Configs/Activity/PayRebate/payrebate");
    }

    public override bool IsOpened(bool hasLog = false) =>
        UnlockManager.IsOpen(UnlockManager.MergeUnlockType.PayRebate) && !PayRebateLocalModel.Instance.IsOpened() && base.IsOpened(hasLog) && !Record.IsCliam;

    bool IPayRebate.IsOpened() => IsOpened();
}
