using static CustomTaskModel;

/// <summary>One page of the notebook: the goals, their points on a bar, and the chests that stand on it.</summary>
public class UIPopupTaskCenterGroup : Component
{
    const string RowPath = "Prefabs/Home/TaskCenterCell", TrailPath = "Prefabs/Effects/vfx_TaskCenter_trail";
    const float FlightSeconds = 0.5f, CountSeconds = 0.5f, TrailSeconds = 0.8f, BubbleSeconds = 3;

    readonly EventListeners events = new();
    readonly List<TaskCenterRewardData> _taskCenterRewards = [];
    TaskCenterType _type;
    LocalizeText _countdownText = null!, _scoreText = null!;
    Slider _slider = null!;
    Puppet star = null!;
    SceneObject _vfxHint = null!;
    Routine _coroutine = Routine.Ended;
    Tween? _tween;

    static CustomTaskModel Model => CustomTaskModel.Instance;

    /// <summary>Fills the page. It may be hidden still.</summary>
    public void Init(TaskCenterType type)
    {
        _type = type;
        (_countdownText, _scoreText) = (Part("TimeText").Get<LocalizeText>()!, Part("Slider/Num").Get<LocalizeText>()!);
        (_slider, star, _vfxHint) = (Part("Slider").Get<Slider>()!, Part("Slider/ImageSpine").Get<Puppet>()!, Part("Slider/ImageSpine/vfx_hint"));
        foreach (var (i, slot) in Part("RewardGroup").Children.Index())
        {
            slot.ActiveSelf = i < Model.Boxes(type).Count;
            if (slot.ActiveSelf)
                _taskCenterRewards.Add(new(slot, Model.Boxes(type)[i], ClickGetReward));
        }
        var (row, content) = (ResourcesManager.Instance.LoadResource<Template>(RowPath)!, Part("ScrollView/Viewport/Content"));
        Part("ScrollView").Get<LongList>()!.Make = () => row.Make(content);
        Repeat(nameof(UpdateCountDown), 1, 1, UpdateCountDown);
        UpdateCountDown();
        Refresh();
        Rest();
    }

    /// <summary>Lets the points of a goal fly to the star, which counts them.</summary>
    public void GetReward(SceneObject from, int points)
    {
        var (goal, trail) = (star.Object, ResourcesManager.Instance.LoadResource<Template>(TrailPath)!.Make(Object));
        trail.Position = from.Position;
        trail.FlyTo(goal, new(TransformFly.getControlType(from.Position, goal.Position, TransformFly.ControlType.Left), 0), FlightSeconds).Ease(Ease.Linear).WhenDone(() =>
        {
            trail.Find("Star")!.ActiveSelf = false;
            trail.DestroyAfter(TrailSeconds);
            ShakeManager.Instance.ShakeLight();
            CountUp(points);
        });
    }

    /// <summary>A page that is never turned to hears nothing.</summary>
    protected override void Created() => events.Add(EventEnum.TASK_STATISTICS_REFRESH, _ => Refresh());

    protected override void Activated()
    {
        if (star == null)
            return;
        Refresh();
        Rest();
    }

    protected override void Destroyed() => events.Clear();

    /// <summary>Shows the page as it is, without anything that was under way when it was left.</summary>
    void Rest()
    {
        _taskCenterRewards.ForEach(static box => box.ShowBubble(false));
        _vfxHint.ActiveSelf = false;
        star.Play("noraml", loops: true);
        UpdateRewards();
    }

    SceneObject Part(string path) => Object.NeededPart(path, nameof(UIPopupTaskCenterGroup))!;

    void UpdateCountDown() => _countdownText.SetText(Model.GetTime(_type));

    /// <summary>Goals that bring points now stand first, those that have brought them last.</summary>
    void Refresh()
    {
        UpdateRewards();
        var goals = Model.Tasks(_type).Where(goal => UIPopupTaskItem.IsShown(_type, goal))
            .OrderBy(goal => Model.IsGetReward(_type, goal.id) ? 2 : Model.CanGetReward(_type, goal.id) ? 0 : 1).ToList();
        Part("ScrollView").ShowRows(goals, (row, goal) => row.GetOrAdd<UIPopupTaskItem>().Init(_type, goal, this));
        if (_tween is not { IsRunning: true })
            ShowScore(Model.GetTaskData(_type).Score);
    }

    void UpdateRewards(int? score = null) => _taskCenterRewards.ForEach(box => box.Show(_type, score ?? Model.GetTaskData(_type).Score));

    void ShowScore(long score)
    {
        _scoreText.SetText($"{score}");
        _slider.Value = Model.Boxes(_type) is [.., var last] ? (float)score / last.score : 0;
    }

    void CountUp(int points)
    {
        var score = Model.GetTaskData(_type).Score;
        _slider.Object.Get<Animator>()!.Play("appear");
        _vfxHint.ActiveSelf = false;
        _vfxHint.ActiveSelf = true;
        star.Play("animation");
        star.Queue("noraml", loops: true);
        _tween?.Kill();
        _tween = Tweens.Count(Math.Max(0, score - points), score, CountSeconds, now =>
        {
            ShowScore(now);
            UpdateRewards((int)now);
        }).Of(this).WhenDone(static () => EventDispatcher.Instance.DispatchEvent(EventEnum.TASK_STATISTICS_REFRESH));
    }

    /// <summary>Opens a chest, or tells for a moment what is in it.</summary>
    void ClickGetReward(TaskCenterRewardData clicked)
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        if (Model.GetBoxReward(_type, clicked.Id))
            return;
        _coroutine.Stop();
        _taskCenterRewards.ForEach(box => box.ShowBubble(box == clicked));
        _coroutine = StartRoutine(AutoCloseBubble(clicked));
    }

    static IEnumerator AutoCloseBubble(TaskCenterRewardData shown)
    {
        yield return Wait.Seconds(BubbleSeconds);
        shown.ShowBubble(false);
    }
}
