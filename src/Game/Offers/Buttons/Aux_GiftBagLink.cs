/// <summary>The village's button to the chain of gifts.</summary>
public class Aux_GiftBagLink : Aux_ItemBase
{
    public override bool IsOpen => GiftBagLinkModel.Instance.IsOpened();

    protected override string Label => GiftBagLinkModel.Instance.GetActivityLeftTimeString();
    protected override bool LooksWhileHidden => true;

    protected override void Created()
    {
        base.Created();
        LookAfter(EventEnum.GIFTBAGLINK_OPEN_REFRESH);
    }

    protected override void OnButtonClick() => Open(UINameConst.UIGiftBagLink);
}
