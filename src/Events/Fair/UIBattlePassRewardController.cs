/// <summary>Tells how many points the player has just collected.</summary>
public class UIBattlePassRewardController : UIWindowController, ISampled
{
    int score;
    bool isRefresh;

    protected override void PrivateAwake() => BindEvent("Root/ButtonClose", action: _ => OnBack());

    /// <summary>Takes the points, and whether there are new tasks that the player has not seen yet.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        (score, isRefresh) = objs is [int points, bool hasNew] ? (points, hasNew) : (0, false);
        GetItem<Label>("Root/Reward/Text").Text = $"+{score}";
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpScorePop, $"{score}");
    }

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(() =>
    {
        if (UIManager.Instance.GetOpenedWindowByPath<UIBattlePassMainController>(UINameConst.UIBattlePassMain) is { } fair)
            fair.UpdateTaskUI();
        else if (isRefresh)
            UIPopupBattlePassRefreshController.Open(BpTaskOpenType.NewTask);
        EventDispatcher.Instance.DispatchEventImmediately(new BattlePassScored(score));
        closeCall?.Invoke();
    });

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassReward, 12, false);
}
