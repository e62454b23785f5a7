/// <summary>The player did something that counts for the goals of day and week.</summary>
public sealed record ActionCounted(TaskStatisticsModel.CustomType Action, int Count) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TASK_STATISTICS;
}
