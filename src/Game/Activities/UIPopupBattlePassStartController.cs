/// <summary>Tells the player that a season has begun, and leads to it.</summary>
public class UIPopupBattlePassStartController : UIWindowController, IPopsUp, ISampled
{
    static BattlePassModel Model => BattlePassModel.Instance;

    public static bool CanShowUI()
    {
        if (!Model.IsOpened() || Model.IsShowStart)
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassStart);
        return true;
    }

    protected override void PrivateAwake()
    {
        // Marked as the window wakes, not in CanShowUI, so one opened through OpenSample counts as
        // shown too. Without a stored battle pass nothing is written.
        Model.storageBattlePass?.IsShowStart = true;
        // The main window is opened by the callback of the closing animation, not beside it.
        BindEvent("Root/Button", action: _ => AnimCloseWindow(static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain)));
    }

    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassStart);
    }
}
