using static TaskStatisticsModel;

/// <summary>Where the player can do what a goal counts.</summary>
static class GoalWays
{
    /// <summary>The way there; null when there is none now.</summary>
    public static Action? To(CustomType kind) => kind switch
    {
        CustomType.consumeEnergy or CustomType.completeTask or CustomType.updateBildCD or CustomType.mergeNum or CustomType.timeAcceleration or CustomType.consumeDiamond => ToBoard,
        CustomType.buyNormalNode => ToPlace(static cost => cost != UserData.ResourceId.RareDecoCoin),
        CustomType.buyspecialNode => ToPlace(static cost => cost == UserData.ResourceId.RareDecoCoin),
        CustomType.buyFlashSale => ToShop(ShowArea.flash_sale),
        CustomType.buyEnergy => ToShop(ShowArea.daily_deals),
        CustomType.getShopEnergyBox => ToShop(ShowArea.none),
        CustomType.purchase => ToShop(ShowArea.gem_shop),
        CustomType.dogReward when IsOpen(kind) => ToWindow(UINameConst.UIDogMain),
        _ => null,
    };

    /// <summary>Whether it can be done at all now. Events come and go, and some day there is nothing left to mend.</summary>
    public static bool IsOpen(CustomType kind) => kind switch
    {
        CustomType.dogReward => DogHopModel.Instance.IsOpenActivity(),
        CustomType.buyNormalNode or CustomType.buyspecialNode => To(kind) != null,
        CustomType.joinRank or CustomType.joinCleanGame => false,
        _ => true,
    };

    /// <summary>The first place that is paid for like this and can be mended now.</summary>
    static Action? ToPlace(Func<UserData.ResourceId, bool> isWanted) =>
        DecoManager.Instance.CurrentWorld?.GetUnlockAndNotOwnedNodes().Values.SelectMany(static places => places)
            .FirstOrDefault(place => isWanted((UserData.ResourceId)place.Config.costId)) is { } found ? () => UIPopupTaskController.WayTo(found) : null;

    static Action? ToWindow(string path) => UIManager.HasWindow(path) ? () => UIManager.Instance.OpenHomeWindow(path) : null;

    static Action ToShop(ShowArea area) => () => UIStoreController.OpenUI("taskCenter", area);

    static void ToBoard()
    {
        if (SceneFsm.mInstance.GetCurrSceneType() != StatusType.Game)
            SceneFsm.mInstance.TransitionGame();
    }
}
