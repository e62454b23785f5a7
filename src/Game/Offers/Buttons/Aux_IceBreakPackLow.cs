/// <summary>The village's button to the second, smaller first offer, while that lasts.</summary>
public class Aux_IceBreakPackLow : Aux_ItemBase
{
    public override bool IsOpen => IcebreakingPackSecondModel.Instance.IsOpen() && SecondsLeft > 0;

    protected override string Label => CommonUtils.FormatLongToTimeStr(SecondsLeft * 1000);

    static long SecondsLeft => IcebreakingPackSecondModel.Instance.GetPackCoolTime();

    protected override void Created()
    {
        base.Created();
        LookAfter(EventEnum.IceBreak_Pack_Begin);
    }

    protected override void OnButtonClick() => Open(UINameConst.UIPopupIcebreakingPackLow, "Click");
}
