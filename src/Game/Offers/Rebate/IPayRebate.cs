/// <summary>A present for the first purchase while it is offered. There is one for new players and one that the server announces; they never run together.</summary>
public interface IPayRebate
{
    StoragePayRebate Record { get; }

    /// <summary>The window that shows it.</summary>
    string Window { get; }
    IReadOnlyList<int> Ids { get; }
    IReadOnlyList<int> Counts { get; }

    bool IsOpened();
    string GetActivityLeftTimeString();
}

/// <summary>What holds for both.</summary>
public static class PayRebate
{
    const string Cooling = "PayRebate";

    static IEnumerable<IPayRebate> All => [PayRebateModel.Instance, PayRebateLocalModel.Instance];

    /// <summary>Something was bought, and the present has not been taken yet.</summary>
    public static bool IsCanClaim(this IPayRebate rebate) => rebate.Record is { IsPurchase: true, IsCliam: false };

    /// <summary>What stands below its button: the time that is left to earn it, or that it can be taken.</summary>
    public static string Label(this IPayRebate rebate) =>
        rebate.IsCanClaim() ? LocalizationManager.Instance.GetLocalizedString("UI_button_claim_text") : rebate.GetActivityLeftTimeString();

    /// <summary>Somebody bought something.</summary>
    public static void OnPurchase()
    {
        foreach (var rebate in All.Where(static rebate => rebate.IsOpened()))
            rebate.Record.IsPurchase = true;
    }

    /// <summary>Brings the present once the player has seen what was bought.</summary>
    public static void OnPurchaseAniFinish()
    {
        if (All.FirstOrDefault(static rebate => rebate.IsOpened() && rebate.IsCanClaim()) is { } rebate)
            Open(rebate);
    }

    /// <summary>Brings a present that was earned and not taken.</summary>
    public static bool Bring() => All.FirstOrDefault(static rebate => rebate.IsCanClaim()) is { } earned && Show(earned);

    /// <summary>Shows it once a day, whichever of the two it is.</summary>
    public static bool Show(IPayRebate rebate)
    {
        if (!rebate.IsOpened() || CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.OtherDay, Cooling))
            return false;
        CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.OtherDay, Cooling, Time.DeviceMilliseconds);
        Open(rebate);
        return true;
    }

    /// <summary>Gives the present, all of it and once.</summary>
    public static bool Claim(this IPayRebate rebate, Action shown)
    {
        if (!rebate.IsCanClaim() || !StoreModel.Instance.GiveGoods(rebate.Ids, rebate.Counts, new(ItemChangeReason.RechargeReturn), MergeEventType.MergeChangeReasonRechargeReturn, shown))
            return false;
        rebate.Record.IsCliam = true;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRebateReward);
        return true;
    }

    static void Open(IPayRebate rebate)
    {
        UIManager.Instance.OpenHomeWindow(rebate.Window);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRebatePop);
    }
}
