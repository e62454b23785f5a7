namespace Quelmar.Config.WeeklyChallenge;

/// <summary>The weeks of the collect challenge. The server writes them; without it there are none.</summary>
public sealed class WeeklyChallengeConfigManager() : EventConfigManager("OPS_EVENT_TYPE_WEEKLYCHALLENGE",
    new TableBook().Add<Base>().Add<EventWeeklyChallenge>(), "Configs/TMatch/match_weeklychallenge")
{
    public static WeeklyChallengeConfigManager Instance => Singleton<WeeklyChallengeConfigManager>.Instance;

    public IReadOnlyList<EventWeeklyChallenge> EventWeeklyChallengeList => GetConfig<EventWeeklyChallenge>();

    protected override bool MayBeEmpty => true;
}
