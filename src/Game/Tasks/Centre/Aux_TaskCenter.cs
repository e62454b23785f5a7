/// <summary>The village's button to the notebook. It is there once goals are open, and keeps their periods going.</summary>
public class Aux_TaskCenter : Aux_ItemBase
{
    static CustomTaskModel Model => CustomTaskModel.Instance;

    public override bool IsOpen
    {
        get
        {
            if (!Model.IsOpen() || !FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.DailyTask))
                return false;
            Model.CheckEnd();
            Model.LoginGame();
            return true;
        }
    }

    protected override int News => Model.CanShowRedPoint() ? 1 : 0;
    protected override bool LooksWhileHidden => true;

    protected override void Created()
    {
        base.Created();
        LookAfter(EventEnum.TASK_STATISTICS);
        LookAfter(EventEnum.TASK_STATISTICS_REFRESH);
        Model.CheckEnd();
        Model.LoginGame();
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.ClickTaskCenter, Object, topLayer: Object);
    }

    protected override void OnButtonClick()
    {
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.ClickTaskCenter);
        Open(UINameConst.UIPopupTaskCenter);
    }
}
