using static TaskStatisticsModel;

/// <summary>Where the player can do what a goal counts. An event adds the way to its own when it loads.</summary>
public sealed class GoalWays : Singleton<GoalWays>
{
    const int KitchenTimer = 40001;

    readonly Dictionary<CustomType, (Func<bool> IsOpen, Action Go)> ways = [];

    /// <param name="isOpen">Whether it can be done at all now.</param>
    /// <param name="go">Leads there.</param>
    public void Add(CustomType goal, Func<bool> isOpen, Action go) => ways[goal] = (isOpen, go);

    /// <summary>The way there; null when there is none now.</summary>
    public Action? To(CustomType kind) => kind switch
    {
        CustomType.consumeEnergy or CustomType.completeTask or CustomType.updateBildCD or CustomType.mergeNum or CustomType.consumeDiamond => ToBoard,
        CustomType.timeAcceleration => ExplainTimer,
        CustomType.buyNormalNode => ToPlace(UserData.ResourceId.Coin),
        CustomType.buyspecialNode => ToPlace(UserData.ResourceId.RareDecoCoin),
        CustomType.buyFlashSale => ToShop(ShowArea.flash_sale),
        CustomType.buyEnergy => ToShop(ShowArea.daily_deals),
        CustomType.getShopEnergyBox => ToShop(ShowArea.none),
        CustomType.purchase => ToShop(ShowArea.gem_shop),
        _ => ways.TryGetValue(kind, out var way) && way.IsOpen() ? way.Go : null,
    };

    /// <summary>Whether it can be done at all now. Events come and go, and some day there is nothing left to mend.</summary>
    public bool IsOpen(CustomType kind) => kind is CustomType.login or CustomType.continuousLogin || To(kind) != null;

    /// <summary>The first place that costs this and can be mended now.</summary>
    static Action? ToPlace(UserData.ResourceId cost) =>
        DecoManager.Instance.CurrentWorld?.GetUnlockAndNotOwnedNodes().Values.SelectMany(static places => places)
            .FirstOrDefault(place => place.Config.costId == (int)cost) is { } found ? () => UIPopupTaskController.WayTo(found) : null;

    static Action ToShop(ShowArea area) => () => UIStoreController.OpenUI("taskCenter", area);

    /// <summary>Shows what turns the clocks ahead, for not everybody has met it.</summary>
    static void ExplainTimer() => MergeInfoView.Instance.OpenMergeInfo(KitchenTimer);

    static void ToBoard()
    {
        if (SceneFsm.mInstance.GetCurrSceneType() != StatusType.Game)
            SceneFsm.mInstance.TransitionGame();
    }
}
