namespace Activity.BattlePass.Model;

/// <summary>The player did something that the battle pass counts, with a thing or a resource.</summary>
public sealed record BattlePassCounted(TaskType Task, int Id, int Count) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.BATTLE_PASS_TASK_REFRESH;
}
