using static CustomTaskModel;
using static TaskStatisticsModel;

/// <summary>A goal in the notebook, with a button that takes its points, or leads to where it can be reached.</summary>
public class UIPopupTaskItem : Component
{
    TaskCenterType _type;
    TableDailyTask _config = null!;
    UIPopupTaskCenterGroup _parentScript = null!;

    static CustomTaskModel Model => CustomTaskModel.Instance;

    /// <summary>A goal of an event that is over shows only if something was done for it.</summary>
    public static bool IsShown(TaskCenterType type, TableDailyTask goal) => Model.IsGetReward(type, goal.id)
        || Model.CanGetReward(type, goal.id)
        || Model.GetTaskStatistics(type, goal.type) > 0
        || GoalWays.Instance.IsOpen((CustomType)goal.type);

    /// <summary>Shows a goal and how far it is.</summary>
    public void Init(TaskCenterType type, TableDailyTask row, UIPopupTaskCenterGroup page)
    {
        (_type, _config, _parentScript) = (type, row, page);
        Text("Num").SetText($"{row.score}");
        Text("Text").SetTerm(row.description, row.customParam);
        UpdateUI();
    }

    public void UpdateUI()
    {
        var (count, isTaken, canTake) = (Model.GetTaskStatistics(_type, _config.type), Model.IsGetReward(_type, _config.id), Model.CanGetReward(_type, _config.id));
        Object.Find("Finish")!.ActiveSelf = isTaken;
        _btnGet.ActiveSelf = canTake;
        _btnGo.ActiveSelf = !isTaken && !canTake && GoalWays.Instance.To((CustomType)_config.type) != null;
        var shown = Math.Min(count, _config.customParam);
        Text("Slider/Text").SetText($"{shown}/{_config.customParam}");
        Object.Find("Slider")!.Get<Slider>()!.Value = (float)shown / _config.customParam;
    }

    protected override void Created()
    {
        LocalizeText.AddBelow(Object);
        _btnGo.Get<Button>()!.Clicked += GoNow;
        _btnGet.Get<Button>()!.Clicked += GetReward;
    }

    SceneObject _btnGo => Object.Find("BlueButton")!;
    SceneObject _btnGet => Object.Find("GreenButton")!;

    LocalizeText Text(string path) => Object.Find(path)!.GetOrAdd<LocalizeText>();

    void GetReward()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        var points = _config.score;
        var isTaken = Model.GetReward(_type, _config.id);
        UpdateUI();
        if (isTaken)
            _parentScript.GetReward(Object.Find("Icon")!, points);
    }

    void GoNow()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        Object.GetAbove<UIPopupTaskCenterController>()?.AnimCloseWindow(GoalWays.Instance.To((CustomType)_config.type));
    }
}
