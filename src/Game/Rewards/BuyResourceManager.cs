using Gameplay;

/// <summary>Helps a player who lacks a resource to get more of it.</summary>
public class BuyResourceManager : Singleton<BuyResourceManager>
{
    /// <summary>Tells how to come by more gems; false when there is nothing to offer.</summary>
    /// <param name="source">Where the player was, for the reports.</param>
    /// <param name="data">What was to be bought.</param>
    /// <param name="needCount">The price that could not be paid.</param>
    public bool TryShowBuyResource(int resId, string source, string data, string storeSource, bool showRecharge, int needCount)
    {
        if (resId != (int)UserData.ResourceId.Diamond)
            return false;
        UICommonTpsController.OpenCommonTips("UI_common_not_enough_gems_desc3");
        return true;
    }
}
