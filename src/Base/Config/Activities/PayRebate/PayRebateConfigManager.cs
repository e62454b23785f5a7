/// <summary>The present for a purchase.</summary>
public sealed class PayRebateConfigManager() : EventConfigManager("OPS_EVENT_TYPE_PAY_REBATE", new TableBook().Add<PayRebateConfig>(), "Configs/Activity/PayRebate/payrebate")
{
    /// <summary>
    /// Singleton hands out the shared manager; callers reach the table of PayRebateConfig rows
    /// through it.
    /// </summary>
    public static PayRebateConfigManager Instance => Singleton<PayRebateConfigManager>.Instance;
}
