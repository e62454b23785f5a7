/// <summary>The present for new players. Its time begins when it is first asked for.</summary>
public class PayRebateLocalModel : Singleton<PayRebateLocalModel>, IPayRebate
{
    const long Hour = 3_600_000;

    public StoragePayRebate Record => Saved.Home.PayRebateLocal;
    public string Window => UINameConst.UIPopupPayRebateLocal;
    public IReadOnlyList<int> Ids => GetPayRebateConfig()?.rewardID ?? [];
    public IReadOnlyList<int> Counts => GetPayRebateConfig()?.rewardNum ?? [];

    static long Now => (long)APIManager.Instance.GetServerTime();

    public TablePayRebateLocal? GetPayRebateConfig() => GlobalConfigManager.Instance.tablePayRebateLocals.FirstOrDefault();

    public bool IsOpened() => this.IsCanClaim()
        || UnlockManager.IsOpen(UnlockManager.MergeUnlockType.PayRebateLocal) && !Record.IsCliam && GetActivityLeftTime() > 0;

    /// <summary>Milliseconds.</summary>
    public long GetActivityLeftTime()
    {
        var latest = (ulong)(Now + GlobalConfigManager.Instance.GetNumValue("payrebate_continuousTime") * Hour);
        // A later end is from a clock that was ahead.
        if (Record.EndTime == 0 || Record.EndTime > latest)
            Record.EndTime = latest;
        return Math.Max(0, (long)Record.EndTime - Now);
    }

    public string GetActivityLeftTimeString() => CommonUtils.FormatLongToTimeStr(GetActivityLeftTime());
}
