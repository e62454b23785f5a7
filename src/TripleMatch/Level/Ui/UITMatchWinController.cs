namespace TMatch;

/// <summary>All wanted things were found in time: stars, and what was collected on the side.</summary>
[AssetAddress("TMatch/Prefabs/UISettlementSuccess")]
public sealed class UITMatchWinController : UIPopup
{
    const float HeightOfTwoRows = 1171;

    protected override string CloseAnimStateName => "";

    static TMatchLevelData Level => TMatchSystem.LevelController.LevelData;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        var stars = StarCurrencyModel.Instance.GetStarCnt(Level.layoutCfg.levelTimes, Level.LastTimes);
        AudioSysManager.Instance.PlaySound($"Yx_Success_{stars}");
        CommonUtils.TMatchRefreshImageByDifficulty(Object, Level.layoutCfg.difficultyMark);
        SetClickListener("Root/PlayButton", CloseOnClick, defaultAudio: false);
        SetClickListener("Root/CloseButton", CloseOnClick, defaultAudio: false);
        GetItem<Label>("Root/InsideGroup/Time/TimeText").Text = Utils.GetTimeString("%mm:%ss", (int)Level.LastTimes);
        for (var star = 2; star <= 3; star++)
            GetItem($"Root/StarsGroup/Stars{star}/Icon")!.ActiveSelf = GetItem($"Root/Icon{star}Effect")!.ActiveSelf = stars >= star;
        ShowCollected([.. TMatchRewardItemData.Collected]);
    }

    /// <summary>The level is over, and nothing can be done in it.</summary>
    protected override void OnBackButtonCallBack() => CloseOnClick();

    void ShowCollected(List<TMatchRewardItemData> collected)
    {
        if (collected.Count == 0)
            GetItem("Root/InsideGroup/Time")!.LocalPosition = Vector3.Zero;
        if (ThingRows.Show(GetItem("Root/InsideGroup")!, collected))
            GetItem("Root")!.Rect!.Height = HeightOfTwoRows;
    }

    static void CloseOnClick()
    {
        UIViewSystem.Instance.Close<UITMatchWinController>();
        TMatchModel.LeaveLevel();
    }
}
