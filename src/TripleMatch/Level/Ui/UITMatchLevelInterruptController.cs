namespace TMatch;

/// <summary>Asks whether the player means to leave the level, and shows what that costs.</summary>
[AssetAddress("TMatch/Prefabs/UISettlementInterrupt")]
public sealed class UITMatchLevelInterruptController : UIPopup
{
    const float HeightOfTwoRows = 857;

    protected override Action EmptyCloseAction => CloseOnClick;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        CommonUtils.TMatchRefreshImageByDifficulty(Object, TMatchSystem.LevelController.LevelData.layoutCfg.difficultyMark);
        SetClickListener("Root/CloseButton", CloseOnClick);
        SetClickListener("Root/StayButton", CloseOnClick);
        SetClickListener("Root/QuitButton", QuitOnClick);
        if (ThingRows.Show(GetItem("Root/InsideGroup")!, TMatchRewardItemData.AtStake()))
            GetItem("Root")!.Rect!.Height = HeightOfTwoRows;
    }

    static void CloseOnClick() => UIViewSystem.Instance.Close<UITMatchLevelInterruptController>();

    static void QuitOnClick()
    {
        CloseOnClick();
        TMatchSystem.LevelController.OnFail(TMatchNormalLevelController.Quit);
    }
}
