/// <summary>The village's button to what comes back of the first purchase, for new players.</summary>
public class Aux_PayRebateLocal : Aux_ItemBase
{
    public override bool IsOpen => PayRebateLocalModel.Instance.IsOpened();

    protected override string Label => PayRebateLocalModel.Instance.Label();
    protected override int News => PayRebateLocalModel.Instance.IsCanClaim() ? 1 : 0;

    protected override void OnButtonClick()
    {
        Open(UINameConst.UIPopupPayRebateLocal);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRebateOpen);
    }
}
