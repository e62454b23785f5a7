/// <summary>The village's button to the present of the day.</summary>
public class Aux_DailyBonus : Aux_ItemBase
{
    static DailyBonusModel Model => DailyBonusModel.Instance;

    public override bool IsOpen => Model.IsOpen() && FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.SignIn);

    protected override int News => Model.CheckIsHaveCanClaim() ? 1 : 0;

    protected override void OnButtonClick()
    {
        Open(UINameConst.UIDailyBouns);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDailySignInDesc,
            $"{Model.CheckConsecutiveLoginDays()}", $"{Saved.Home.DailyBonus.TotalClaimDay}");
    }
}
