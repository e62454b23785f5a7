/// <summary>The village's button to the piggy bank, which shows when that is full.</summary>
public class Aux_PigBank : Aux_ItemBase
{
    static PigBankModel Model => PigBankModel.Instance;

    public override bool IsOpen => Model.IsOpened();

    protected override string Label
    {
        get
        {
            Object.Find("Full")!.ActiveSelf = Model.IsFull();
            return Model.GetActivityLeftTimeString();
        }
    }

    protected override int News => Model.IsCanBuy() ? 1 : 0;

    protected override void OnButtonClick()
    {
        Open(UINameConst.UIPopupPigBox);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPiggyBankOpen);
    }
}
