/// <summary>What reports call the windows that its makers ask for, and the place where the player is.</summary>
public class GameViewBIManager : Singleton<GameViewBIManager>
{
    static readonly Dictionary<string, string> biViews = new()
    {
        [UINameConst.UIStore] = "store",
        [UINameConst.UIStoreGame] = "shop",
        [UINameConst.UIDailyRV] = "tv_reward",
        [UINameConst.UIPopupBuyEnergy] = "energy",
    };

    /// <summary>The word for a window; null for one that nobody asks for.</summary>
    public static string? TagOf(string uiName) => biViews.GetValueOrDefault(uiName);

    public string GetViewTag() => SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game ? "game" : "home";
}
