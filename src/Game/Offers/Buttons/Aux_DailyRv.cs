/// <summary>The village's button to the shelf that is paid for with films.</summary>
public class Aux_DailyRv : Aux_ItemBase
{
    static DailyRVModel Model => DailyRVModel.Instance;

    public override bool IsOpen
    {
        get
        {
            Model.UpdateRVShopState();
            return Model.IsRVShopOpen() && FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.RvShop);
        }
    }

    protected override bool LooksWhileHidden => true;

    protected override void OnButtonClick()
    {
        if (Model.IsRVShopOpen())
            Open(UINameConst.UIDailyRV);
        else
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_tv_reward_over", HasCloseButton = false });
    }
}
