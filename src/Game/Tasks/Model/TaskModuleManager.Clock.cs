/// <summary>What time does to the orders: a new day, and every few seconds of play a look at what should come.</summary>
public partial class TaskModuleManager
{
    const int _repeatRate = 5;

    bool _isActive = true;

    static TableAttenuation? Pace => Rules._attenuations.FirstOrDefault();

    /// <summary>Begins counting anew every day.</summary>
    public void UpdateTaskCurrentDayTime()
    {
        if (Utils.IsSameDay(StorageTaskGroup.CurrentDayTime, ServerSeconds))
            return;
        (StorageTaskGroup.CurrentDayTime, StorageTaskGroup.CompleteTaskNum, StorageTaskGroup.DailyCompleteNum) = (ServerSeconds, 0, 0);
    }

    protected override void Paused(bool paused) => _isActive = !paused;

    /// <summary>
    /// Brings easy and quick orders, and gives the eager player a rest: after a long stretch of play fewer orders replace the
    /// filled ones, until some time has passed.
    /// </summary>
    public void InvokeUpdate()
    {
        if (!_isActive)
            return;
        CreateEasyTask();
        CreateReadilyTask();
        if (Pace is not { } pace || !IsOpenDynamicTask() || Level < pace.unlock_level)
            return;
        StorageTaskGroup.PlayGameTime += _repeatRate;
        if (StorageTaskGroup.IsAttenuation)
        {
            // A clock that was set back does not make the rest longer.
            StorageTaskGroup.ReplenishTime += Math.Max(0, ServerSeconds - StorageTaskGroup.AlignTime);
            StorageTaskGroup.AlignTime = ServerSeconds;
        }
        if (StorageTaskGroup.ReplenishTime >= pace.replenish_time * 60L)
            DynamicAlign();
        var isTired = StorageTaskGroup.PlayGameTime >= pace.attenuation_time * 60L || StorageTaskGroup.DailyCompleteNum >= pace.attenuation_task;
        if (isTired && !StorageTaskGroup.IsAttenuation)
            (StorageTaskGroup.IsAttenuation, StorageTaskGroup.AttenuationNum, StorageTaskGroup.AlignTime) = (true, 0, ServerSeconds);
    }

    /// <summary>Ends the rest and begins counting anew.</summary>
    void InitAttenuationData()
    {
        (StorageTaskGroup.PlayGameTime, StorageTaskGroup.ReplenishTime, StorageTaskGroup.AlignTime) = (0, 0, 0);
        (StorageTaskGroup.AttenuationNum, StorageTaskGroup.DailyCompleteNum, StorageTaskGroup.IsAttenuation) = (0, 0, false);
    }
}
