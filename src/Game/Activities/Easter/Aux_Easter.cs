/// <summary>The village's button to the Easter event, also while that is only announced.</summary>
public class Aux_Easter : Aux_ItemBase
{
    static EasterModel Model => EasterModel.Instance;

    public override bool IsOpen => Model.IsOpened();

    protected override string Label => Model.IsPreheating() ? Model.GetActivityPreheatLeftTimeString() : Model.GetActivityLeftTimeString();
    protected override bool LooksWhileHidden => true;

    protected override void TellOfEnd() => Model.UpdateActivity();

    protected override void OnButtonClick()
    {
        var isStarted = !Model.IsPreheating() && Model.IsShowStart();
        if (!isStarted)
            GameBIManager.Instance.SendGameEvent(Model.IsPreheating() ? GameEventType.GameEventEasterAdvance : GameEventType.GameEventEasterPop);
        Open(isStarted ? UINameConst.UIEasterMain : UINameConst.UIEasterStart);
    }
}
