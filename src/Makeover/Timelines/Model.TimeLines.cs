namespace ASMR;

/// <summary>Timeline levels: a tap starts a timeline, and so many ends of timelines finish a step.</summary>
public partial class Model
{
    /// <summary>A timeline on its way. It ends once, whatever its actions report afterwards.</summary>
    sealed class Run(TableCustomerTimeLine row, Action? finished)
    {
        public readonly List<TimerHandle> Actions = [];
        public int Reports;
        public bool IsOver;

        public TableCustomerTimeLine Row => row;
        public Action? Finished => finished;

        /// <summary>Without an action to wait for, the first one that reports ends it.</summary>
        public bool IsDone => Reports >= row.NeedWatingActionFinished.Count(static waits => waits == 1);
    }

    List<TableStep> _current_Level_Steps = [];
    SceneObject? _level_obj;
    int _stepIndex, _currentStepCount;
    Run? run;

    /// <summary>A tap is at work, and further ones do nothing.</summary>
    public bool TaskRuning { get; private set; }

    static MakeoverConfigManager Tables => MakeoverConfigManager.Instance;

    /// <summary>Starts a timeline in the place of the one that runs, whose actions to come are dropped.</summary>
    public void ExcuteTimeLine(int timeLineId, Action? finished_cb = null)
    {
        StopTimeLine();
        if (_level_obj == null || Tables.timeLineList.FirstOrDefault(row => row.id == timeLineId) is not { } line)
            return;
        TaskRuning = true;
        var begun = run = new(line, finished_cb);
        foreach (var (delay, id) in line.excuteStartTime.Zip(line.excuteActionId))
            if (FindAction(id) is { } action)
                begun.Actions.Add(After(delay / 1000f, () => ExcuteAction(action, action.finishedTrigger == 1 ? () => OnTimeLineCheckEnd(begun) : null)));
    }

    /// <summary>Begins the step after the last one that was finished; after all of them the level is finished.</summary>
    public void StartNextStep()
    {
        if (_stepIndex >= _current_Level_Steps.Count)
        {
            FinishedLevel();
            UIGameMainController.Opened?.SetFinishLevel();
            return;
        }
        _currentStepCount = 0;
        if (_current_Level_Steps[_stepIndex].startTrigger is > 0 and var begin)
            ExcuteTimeLine(begin);
        // What the step begins with keeps nobody from tapping.
        TaskRuning = false;
    }

    void BeginSteps(TableMoLevel level, SceneObject thing)
    {
        thing.LocalScale = new(level.adaptScasle, level.adaptScasle, 1);
        _level_obj = thing;
        _current_Level_Steps = Tables.GetStepsByLevelId(level.stepLevelId);
        _stepIndex = 0;
        if (_current_Level_Steps.Count == 0)
            throw new InvalidDataException("no row of the table \"step\" belongs to it.");
        StartNextStep();
    }

    void StopTimeLine()
    {
        run?.Actions.ForEach(static action => action.Cancel());
        if (run != null)
            run.IsOver = true;
        (run, TaskRuning) = (null, false);
    }

    void OnTimeLineCheckEnd(Run reported)
    {
        reported.Reports++;
        if (reported.IsOver || !reported.IsDone)
            return;
        StopTimeLine();
        foreach (var action in reported.Row.finishedExcuteActionId.Select(FindAction).OfType<TableAction>())
            ExcuteAction(action, done: null);
        reported.Finished?.Invoke();
        if (reported.Row.isEndTriggerStepCount && _stepIndex < _current_Level_Steps.Count && ++_currentStepCount >= _current_Level_Steps[_stepIndex].finishedCount)
            FinishedStep(_current_Level_Steps[_stepIndex]);
    }

    void FinishedStep(TableStep step)
    {
        _stepIndex++;
        if (_stepIndex == _current_Level_Steps.Count)
        {
            FinishedLevel();
            UIGameMainController.Opened?.SetFinishLevel();
        }
        else if (step.finishedTrigger > 0)
            ExcuteTimeLine(step.finishedTrigger, () => UIGameMainController.Opened?.GoToNextStep(_stepIndex));
        else
            UIGameMainController.Opened?.GoToNextStep(_stepIndex);
    }

    static TableAction? FindAction(int id) => Tables.actionList.FirstOrDefault(action => action.id == id);
}
