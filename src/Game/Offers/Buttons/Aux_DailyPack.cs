/// <summary>The village's button to the offer of the day.</summary>
public class Aux_DailyPack : Aux_ItemBase
{
    static DailyPackModel Model => DailyPackModel.Instance;

    public override bool IsOpen => Model.IsOpen();

    protected override string Label
    {
        get
        {
            if (Model.GetPackCoolTime() <= 0)
                Model.RefreshPack();
            return CommonUtils.FormatLongToTimeStr(Model.GetPackCoolTime() * 1000);
        }
    }

    protected override void Created()
    {
        base.Created();
        LookAfter(EventEnum.Daily_Pack_Begin);
        Model.RefreshPack();
    }

    protected override void OnButtonClick()
    {
        Model.RefreshPack();
        Open(UINameConst.UIDailyPack, "pack");
    }
}
