/// <summary>Brings the player what was left in a season that is over.</summary>
public class UIPopupBattlePassEndController : UIWindowController, IPopsUp, ISampled
{
    string season = "";

    static BattlePassModel Model => BattlePassModel.Instance;

    public static bool CanShowUI()
    {
        if (Model.GetRewardData() is not { } season)
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEnd, season);
        return true;
    }

    protected override void PrivateAwake() => BindEvent("Root/Button", action: _ => AnimCloseWindow());

    protected override void OnOpenWindow(params object?[] objs) => season = objs is [string key, ..] ? key : "";

    /// <summary>However the window goes, everything comes along.</summary>
    protected override void OnCloseWindow(bool destroy) => Model.PopCommonReward(season);

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassEnd, "");
}
