namespace TMatch;

/// <summary>The level is lost. The player can try it again, with helpers, or go back to the landing.</summary>
[AssetAddress("TMatch/Prefabs/UISettlementFail")]
public sealed class UITMatchFailController : UIPopup
{
    readonly EventListeners events = new(EventDispatcher.Instance);

    [ComponentBinder("NormalLiveFailGroup")] SceneObject normalLiveFailGroup = null!;
    [ComponentBinder("InfiniteFailGroup")] SceneObject infiniteFailGroup = null!;

    protected override void OnViewOpen(UIViewParam? param)
    {
        AudioSysManager.Instance.PlaySound("Yx_Failed");
        base.OnViewOpen(param);
        CommonUtils.TMatchRefreshImageByDifficulty(Object, TMatchSystem.LevelController.LevelData.layoutCfg.difficultyMark);
        SetClickListener("Root/PlayButton", TryAgainOnClick, defaultAudio: false);
        SetClickListener("Root/CloseButton", TMatchModel.LeaveLevel, defaultAudio: false);
        GetItem("Root/InsideGroup/PropsGruop")!.Add<BoosterSlots>();
        var wasFree = EnergyModel.Instance.GetEnterGameIsUnlimitedState();
        (normalLiveFailGroup.ActiveSelf, infiniteFailGroup.ActiveSelf) = (!wasFree, wasFree);
        events.Add(EventEnum.BuyEnergyInOutLives, _ => TryAgainOnClick());
    }

    protected override Task OnViewClose()
    {
        events.Clear();
        return base.OnViewClose();
    }

    /// <summary>There is no way back to the lost level.</summary>
    protected override void OnBackButtonCallBack() => TMatchModel.LeaveLevel();

    static void TryAgainOnClick()
    {
        if (!TMatchModel.HasLife())
            return;
        UIViewSystem.Instance.Close<UITMatchFailController>();
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_TRY_AGAIN);
    }
}
