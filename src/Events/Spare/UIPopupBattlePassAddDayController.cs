/// <summary>Sells the same ticket in the last light of the fair.</summary>
public class UIPopupBattlePassAddDayController : BattlePassStall, ISampled
{
    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        BindEvent("Root/NoButton", action: _ => AnimCloseWindow());
    }

    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassAddDay);
    }
}
