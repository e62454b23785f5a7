using static CoolingTimeManager;

/// <summary>The pause that all windows share which ask for money and come up by themselves: the player meets one of them a day.</summary>
public static class OfferPause
{
    const string Cooling = "Offer";

    public static bool IsOver => !CoolingTimeManager.Instance.IsCooling(CDType.OtherDay, Cooling);

    public static void Begin() => CoolingTimeManager.Instance.UpdateCoolTime(CDType.OtherDay, Cooling, CommonUtils.GetTimeStamp());

    /// <summary>Lets an offer come up if none has today, and says whether it did.</summary>
    /// <param name="offer">Opens its window if there is reason to.</param>
    public static bool Show(Func<bool> offer)
    {
        if (!IsOver || !offer())
            return false;
        Begin();
        return true;
    }
}
