/// <summary>The village's button to the season's ladder. Its dot counts done tasks and rewards to take.</summary>
public class Aux_BattlePass : Aux_ItemBase
{
    static BattlePassModel Model => BattlePassModel.Instance;

    public override bool IsOpen => Model.IsOpened() && UIManager.HasWindow(UINameConst.UIBattlePassMain);

    protected override string Label => Model.GetActivityLeftTimeString();
    protected override int News => Model.GetNewsCount();
    protected override bool CountsNews => true;
    protected override bool LooksWhileHidden => true;

    protected override void OnButtonClick()
    {
        if (!Model.IsShowStart)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEasterPop);
        UIManager.Instance.OpenHomeWindow(Model.IsShowStart ? UINameConst.UIBattlePassMain : UINameConst.UIPopupBattlePassStart);
    }
}
