using static CustomTaskModel;
using static TaskStatisticsModel;

/// <summary>A goal in the notebook, with a button that takes its points, or leads to where it can be reached.</summary>
public class UIPopupTaskItem : Component
{
    TaskCenterType _type;
    TableDailyTask _config = null!;
    UIPopupTaskCenterGroup _parentScript = null!;
    SceneObject _btnGo = null!, _btnGet = null!;

    public int Id => _config.id;

    static CustomTaskModel Model => CustomTaskModel.Instance;

    public void Init(TaskCenterType type, TableDailyTask row, UIPopupTaskCenterGroup page)
    {
        (_type, _config, _parentScript) = (type, row, page);
        (_btnGo, _btnGet) = (Object.Find("BlueButton")!, Object.Find("GreenButton")!);
        LocalizeText.AddBelow(Object);
        _btnGo.Get<Button>()!.Clicked += GoNow;
        _btnGet.Get<Button>()!.Clicked += GetReward;
        Text("Num").SetText($"{row.score}");
        Text("Text").SetTerm(row.description, row.customParam);
    }

    /// <summary>Shows how far the goal is. One of an event that is over shows only if something was done for it.</summary>
    public void UpdateUI()
    {
        var (count, isTaken, canTake) = (Model.GetTaskStatistics(_type, _config.type), Model.IsGetReward(_type, Id), Model.CanGetReward(_type, Id));
        Object.Find("Finish")!.ActiveSelf = isTaken;
        _btnGet.ActiveSelf = canTake;
        _btnGo.ActiveSelf = !isTaken && !canTake && GoalWays.Instance.To((CustomType)_config.type) != null;
        Object.ActiveSelf = isTaken
            || canTake
            || count > 0
            || GoalWays.Instance.IsOpen((CustomType)_config.type);
        var shown = Math.Min(count, _config.customParam);
        Text("Slider/Text").SetText($"{shown}/{_config.customParam}");
        Object.Find("Slider")!.Get<Slider>()!.Value = (float)shown / _config.customParam;
    }

    LocalizeText Text(string path) => Object.Find(path)!.GetOrAdd<LocalizeText>();

    void GetReward()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        var isTaken = Model.GetReward(_type, Id);
        UpdateUI();
        if (isTaken)
            _parentScript.GetReward(Object.Find("Icon")!, _config.score);
    }

    void GoNow()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        Object.GetAbove<UIPopupTaskCenterController>()?.AnimCloseWindow(GoalWays.Instance.To((CustomType)_config.type));
    }
}
