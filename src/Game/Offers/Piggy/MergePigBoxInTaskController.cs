/// <summary>The full piggy bank on the table over the board, with the gems that are in it.</summary>
public class MergePigBoxInTaskController : MergeEventTile
{
    static PigBankModel Model => PigBankModel.Instance;

    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI()
    {
        Part<Image>("Person").Sprite = MergePigBoxController.Picture;
        Part<Label>("Text").Text = $"{Model.GetAdPigBankTable()?.Stage_2}";
    }

    protected override void Open()
    {
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupPigBox);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPiggyBankOpen);
    }
}
