namespace Activity.BattlePass.Model;

/// <summary>This part knows when more days are for sale, and counts for who has no pass.</summary>
public partial class BattlePassModel
{
    /// <summary>Whether it is time to sell more days of the season.</summary>
    public bool IsInBuyExtraDay()
    {
        if (Tables.Settings is not { } settings)
            return false;
        var left = TimeSpan.FromMilliseconds((double)EndTime - APIManager.Instance.GetServerTime()) - TimeSpan.FromDays(settings.extraDays);
        return left > TimeSpan.Zero && left < TimeSpan.FromDays(settings.extraShowDays);
    }

    public int GetNoProductCount() => storageBattlePass?.NoProductCount ?? 0;
    public void ReSetNoProductCount() => storageBattlePass?.NoProductCount = 0;
    public void AddNoProductCount() => storageBattlePass?.NoProductCount += 1;
}
