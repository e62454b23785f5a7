/// <summary>The village's button to the notebook. It is there once goals are open, and keeps their periods going.</summary>
public class Aux_TaskCenter : Component
{
    const float LookSeconds = 1;

    readonly EventListeners events = new();
    SceneObject redPoint = null!;

    static CustomTaskModel Model => CustomTaskModel.Instance;

    protected override void Created()
    {
        redPoint = Object.Find("RedPoint")!;
        Object.Get<Button>()!.Clicked += OnButtonClick;
        events.Add(EventEnum.TASK_STATISTICS, _ => ShowRedPoint());
        events.Add(EventEnum.TASK_STATISTICS_REFRESH, _ => ShowRedPoint());
        Model.CheckEnd();
        Model.LoginGame();
        ShowRedPoint();
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.ClickTaskCenter, Object);
        Repeat(nameof(UpdateUI), 0, LookSeconds, UpdateUI);
        UpdateUI();
    }

    protected override void Destroyed() => events.Clear();

    void ShowRedPoint() => redPoint.ActiveSelf = Model.CanShowRedPoint();

    void UpdateUI()
    {
        Object.ActiveSelf = Model.IsOpen() && FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.DailyTask);
        if (Object.ActiveSelf)
            Model.CheckEnd();
    }

    static void OnButtonClick()
    {
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.ClickTaskCenter);
        Quelmar.AudioManager.Instance.PlaySound(UISoundConst.Click);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTaskCenter);
    }
}
