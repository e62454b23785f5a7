/// <summary>The village's button to the offers of the Easter event.</summary>
public class Aux_EasterPack : Aux_ItemBase
{
    public override bool IsOpen => EasterGiftModel.Instance.IsOpened() && EasterModel.Instance.IsPaintWanted;

    protected override string Label => EasterGiftModel.Instance.GetActivityRewardLeftTimeString();

    protected override void OnButtonClick()
    {
        Open(UINameConst.UIEasterPack, "Click");
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEasterPackageOpen);
    }
}
