/// <summary>The village's button to the offer of the day.</summary>
public class Aux_DailyPack : Aux_ItemBase
{
    static DailyPackModel Model => DailyPackModel.Instance;

    /// <summary>They are packed when the player first looks for them: with their level, and on each new day.</summary>
    public override bool IsOpen
    {
        get
        {
            Model.RefreshPack();
            return Model.IsOpen();
        }
    }

    protected override string Label => CommonUtils.FormatLongToTimeStr(Model.GetPackCoolTime() * 1000);
    protected override bool LooksWhileHidden => true;

    protected override void Created()
    {
        base.Created();
        LookAfter(EventEnum.Daily_Pack_Begin);
    }

    protected override void OnButtonClick() => Open(UINameConst.UIDailyPack, "pack");
}
