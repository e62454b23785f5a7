namespace Activity.BattlePass.Model;

/// <summary>The player has collected points of the season. They count already.</summary>
public sealed record BattlePassScored(int Score) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.BATTLE_PASS_STORE_REFRESH;
}
