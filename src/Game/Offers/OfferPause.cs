using static CoolingTimeManager;

/// <summary>
/// The pause that all windows share which ask for money and come up by themselves: the player meets one of them a day. The same
/// one comes less and less often.
/// </summary>
public static class OfferPause
{
    const string Cooling = "Offer";

    static readonly long shortest = (long)TimeSpan.FromDays(3).TotalMilliseconds, longest = (long)TimeSpan.FromDays(24).TotalMilliseconds;

    public static bool IsOver => !CoolingTimeManager.Instance.IsCooling(CDType.OtherDay, Cooling);

    public static void Begin() => CoolingTimeManager.Instance.UpdateCoolTime(CDType.OtherDay, Cooling, Time.DeviceMilliseconds);

    /// <summary>The player has bought what is offered there: the next time it comes as if for the first time.</summary>
    /// <param name="name">As for <see cref="Show"/>.</param>
    public static void Forget(string name) => CoolingTimeManager.Instance.UpdateCoolTime(CDType.LossTime, $"{Cooling} {name}", Time.DeviceMilliseconds);

    /// <summary>Lets an offer come up if none has today, and this one not for some days. Says whether it did.</summary>
    /// <param name="name">The same for all ways to the offer.</param>
    /// <param name="offer">Opens its window if there is reason to.</param>
    public static bool Show(string name, Func<bool> offer)
    {
        var (coolings, key) = (CoolingTimeManager.Instance, $"{Cooling} {name}");
        if (!IsOver || coolings.IsCooling(CDType.LossTime, key) || !offer())
            return false;
        Begin();
        coolings.UpdateCoolTime(CDType.LossTime, key, Time.DeviceMilliseconds, Math.Clamp(2 * coolings.GetIntervalTime(key), shortest, longest));
        return true;
    }
}
