/// <summary>The village's button to the village card, which says how long the card is still good.</summary>
public class Aux_MasterCard : Aux_ItemBase
{
    public override bool IsOpen => MasterCardModel.Instance.IsOpen();

    protected override string? Label => MasterCardModel.Instance.IsBuyMasterCard ? MasterCardModel.Instance.GetMasterCareLeftTime() : null;
    protected override bool LooksWhileHidden => true;

    protected override void OnButtonClick() => Open(UINameConst.UIMasterCard, "Click");
}
