/// <summary>Helps a player who lacks a resource to get more of it.</summary>
public class BuyResourceManager : Singleton<BuyResourceManager>
{
    /// <summary>Opens the window that leads to more of a resource. Coins are earned on the board alone. False for what nobody sells.</summary>
    /// <param name="source">Where the player was, for the reports.</param>
    /// <param name="data">What was to be bought.</param>
    /// <param name="needCount">The price that could not be paid.</param>
    public bool TryShowBuyResource(int resId, string source, string data, string storeSource, bool showRecharge, int needCount)
    {
        switch ((UserData.ResourceId)resId)
        {
            case UserData.ResourceId.Energy:
                UIPopupBuyEnergyController.OpenUI(source);
                return true;
            case UserData.ResourceId.Diamond:
                Action? shop = UIManager.HasWindow(UINameConst.UIStore) ? static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIStore) : null;
                UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupDiamondLnsufficient, shop, needCount);
                return true;
            default:
                return resId == (int)UserData.ResourceId.Coin;
        }
    }
}
