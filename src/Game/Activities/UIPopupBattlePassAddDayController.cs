/// <summary>Sells the same ticket in the last light of the fair.</summary>
public class UIPopupBattlePassAddDayController : BattlePassStall, ISampled
{
    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassAddDay);
    }
}
