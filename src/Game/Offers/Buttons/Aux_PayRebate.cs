/// <summary>The village's button to what comes back of the first purchase.</summary>
public class Aux_PayRebate : Aux_ItemBase
{
    public override bool IsOpen => PayRebateModel.Instance.IsOpened();

    protected override string Label => PayRebateModel.Instance.Label();
    protected override int News => PayRebateModel.Instance.IsCanClaim() ? 1 : 0;

    protected override void OnButtonClick()
    {
        Open(UINameConst.UIPopupPayRebate);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventRebateOpen);
    }
}
