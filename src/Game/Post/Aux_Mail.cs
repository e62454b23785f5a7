/// <summary>The village's button to the letters.</summary>
public class Aux_Mail : Aux_ItemBase
{
    public override bool IsOpen => UIManager.HasWindow(UINameConst.UIPopupMailList);

    protected override int News => MailDataModel.Instance.HasNoReadMails() ? 1 : 0;

    protected override void Created()
    {
        base.Created();
        LookAfter(EventEnum.GLOBAL_MAIL_UPDATED);
    }

    protected override void OnButtonClick() => Open(UINameConst.UIPopupMailList);
}
