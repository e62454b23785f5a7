/// <summary>The village's button to the Easter event, also while that is only announced.</summary>
public class Aux_Easter : Aux_ItemBase
{
    static EasterModel Model => EasterModel.Instance;

    public override bool IsOpen => Model.IsOpened();

    protected override string Label => Model.IsPreheating() ? Model.GetActivityPreheatLeftTimeString() : Model.GetActivityLeftTimeString();
    protected override bool LooksWhileHidden => true;

    protected override void OnButtonClick()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        UIEasterMainController.OpenUI();
    }
}
