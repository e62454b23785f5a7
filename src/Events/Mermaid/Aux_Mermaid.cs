/// <summary>The village's button to the mermaid, also while she is only announced, and while more days can be had.</summary>
public class Aux_Mermaid : Aux_ItemBase
{
    static MermaidModel Model => MermaidModel.Instance;

    public override bool IsOpen => Model.IsOpened();

    protected override string Label => Model.IsPreheating() ? Model.GetActivityPreheatLeftTimeString()
        : Model.GetActivityLeftTime() > 0 ? Model.GetActivityLeftTimeString()
        : LocalizationManager.Instance.GetLocalizedString("ui_event_mermaid_extend_time_button2");

    protected override int News => !Model.IsPreheating() && Model.IsCanClaim() ? 1 : 0;
    protected override bool LooksWhileHidden => true;

    protected override void Created()
    {
        base.Created();
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.MermaidStart, Object);
    }

    protected override void OnButtonClick()
    {
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.MermaidStart);
        var isStarted = !Model.IsPreheating() && Model.IsShowStart();
        if (!isStarted)
            GameBIManager.Instance.SendGameEvent(Model.IsPreheating() ? GameEventType.GameEventEasterAdvance : GameEventType.GameEventEasterPop);
        Open(isStarted ? UINameConst.UIPopupMermaidMain : UINameConst.UIPopupMermaidStartPreview);
    }
}
