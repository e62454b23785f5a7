/// <summary>Which chest opens.</summary>
public enum ChestType { Level, Stage }

/// <summary>A chest opens and shows what was in it. The player has it already, or gets it in the callback.</summary>
public class UIGameGetRewardController : UIWindowController, ISampled
{
    /// <summary>The arc in which prizes stand: how far apart, and how much lower the further out.</summary>
    const float PrizeGap = 184, ArcFall = 0.0018f, ArcTop = 44;

    Action? _claimBtnCallBack;
    bool IsPlayingAni = true;

    public static UIGameGetRewardController? Show(List<ResData> rewards, ChestType type, Action? callback = null) =>
        UIManager.Instance.OpenHomeWindow<UIGameGetRewardController>(UINameConst.UIGameGetReward, rewards, type, callback);

    /// <summary>Gives the rewards as well.</summary>
    public static UIGameGetRewardController? ShowAndUpdateUserData(List<ResData> rewards, ChestType type, GameBIManager.ItemChangeReasonArgs bi, Action? callback = null)
    {
        foreach (var reward in rewards)
            UserData.Instance.AddRes(reward, bi);
        return Show(rewards, type, callback);
    }

    /// <summary>A touch beside it, or the back key, takes the rewards too.</summary>
    public override void ClickUIMask() => OnClaimButton();

    protected override void PrivateAwake() => BindClick("Root/ButtonGroup/GetButton", _ => OnClaimButton());

    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [List<ResData> rewards, ChestType type, ..])
            return;
        _claimBtnCallBack = objs.ElementAtOrDefault(2) as Action;
        GetItem("Root/Box/UIGameGetRewardBox1")!.ActiveSelf = type == ChestType.Level;
        GetItem("Root/Box/UIGameGetRewardBox2")!.ActiveSelf = type == ChestType.Stage;
        GetItem("Root/RewardGroup")!.ShowRows([.. rewards.Index()], (cell, prize) =>
        {
            var side = (prize.Index - (rewards.Count - 1) / 2f) * Math.Min(PrizeGap, 3 * PrizeGap / rewards.Count);
            cell.LocalPosition = new(side, ArcTop - ArcFall * side * side, 0);
            RewardData.Of(cell).UpdateReward(prize.Item);
        });
        CommonUtils.PlayAnimation(_animator!, type == ChestType.Level ? "UIGameGetReward_OpenBox1" : "UIGameGetReward_OpenBox2", onEnd: () =>
        {
            AudioManager.Instance.PlaySound(SoundId.Reward);
            CommonUtils.PlayAnimation(_animator!, "UIGameGetReward_Ani", onEnd: () => IsPlayingAni = false);
        });
    }

    void OnClaimButton()
    {
        if (IsPlayingAni)
            return;
        CloseWindowWithinUIMgr(destroy: true);
        _claimBtnCallBack?.Invoke();
    }

    public static void OpenSample() => Show([new(101, 25), new(10201, 1), new(102, 300)], ChestType.Level);
}
