/// <summary>The orders that the villagers have.</summary>
public sealed class TasksFeature : Feature
{
    public override IEnumerable<(string Template, int Count)> Pools =>
        TaskConfigManager.Instance.taskHeadSpines.Select(head => (string.Format(ObjectPoolName.PortraitSpine, head.spineName), 1));

    public override void Listen(EventDispatcher events)
    {
        CustomTaskModel.Instance.RegisterEvent();
        GoalCounts.Listen(events);
    }

    public override void ReadTables() => DynamicTaskConfigManager.Instance.InitConfig();

    public override IEnumerable<Action> Loads => [TaskModuleManager.Instance.Init];

    /// <summary>A save from before orders made themselves gets its first ones.</summary>
    public override void Welcome() => TaskModuleManager.Instance.InitDynamicAlign();
}
