/// <summary>Tells the player that a season has begun, and leads to it.</summary>
public class UIPopupBattlePassStartController : EventInvitation<BattlePassModel>, ISampled
{
    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    protected override void PrivateAwake()
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpStart);
        Model.RecordShowStart();
        // The season may have begun days before the player's level let him in.
        BattlePassTaskModel.Instance.Refresh();
        BindEvent("Root/Button", action: _ => AnimCloseWindow(static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain)));
    }

    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassStart);
    }
}
