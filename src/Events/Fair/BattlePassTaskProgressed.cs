namespace Activity.BattlePass.Model;

/// <summary>A task of the season has come further.</summary>
public sealed record BattlePassTaskProgressed(TableBattlePassTask Task, int Count) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.BATTLE_PASS_TASK_COMPLETE;
}
