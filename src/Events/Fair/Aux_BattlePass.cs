/// <summary>The village's button to the season's ladder. Its dot counts done tasks and rewards to take.</summary>
public class Aux_BattlePass : Aux_ItemBase
{
    static BattlePassModel Model => BattlePassModel.Instance;
    static BattlePassTaskModel Tasks => BattlePassTaskModel.Instance;

    public override bool IsOpen => Model.IsOpened() && UIManager.HasWindow(UINameConst.UIBattlePassMain);

    protected override string Label => Model.GetActivityLeftTimeString();
    protected override int News => Model.GetNewsCount();
    protected override bool CountsNews => true;
    protected override bool LooksWhileHidden => true;

    protected override void Created()
    {
        base.Created();
        Repeat(nameof(DrawTasks), 1, 1, DrawTasks);
    }

    /// <summary>The tasks of a new day are there as soon as the player is, whether or not there is room for the window that tells of them.</summary>
    static void DrawTasks()
    {
        if (Model.IsShowStart && SceneFsm.mInstance.IsPlayerIdle && Tasks.Refresh())
            Tasks.IsUntold = true;
    }

    protected override void OnButtonClick()
    {
        if (!Model.IsShowStart)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventEasterPop);
        UIManager.Instance.OpenHomeWindow(Model.IsShowStart ? UINameConst.UIBattlePassMain : UINameConst.UIPopupBattlePassStart);
    }
}
