namespace Quelmar.Config.WeeklyChallenge;

/// <summary>The weeks of the collect challenge. The server sends them; without it there are none.</summary>
public sealed class WeeklyChallengeConfigManager : Manager<WeeklyChallengeConfigManager>
{
    readonly TableBook tables = new TableBook().Add<Base>().Add<EventWeeklyChallenge>();

    public bool ConfigFromRemote { get; private set; }
    public IReadOnlyList<Base> BaseList => GetConfig<Base>();
    public IReadOnlyList<EventWeeklyChallenge> EventWeeklyChallengeList => GetConfig<EventWeeklyChallenge>();

    public void InitConfig(string? configJson = null) => ConfigFromRemote = tables.Use(configJson, "Configs/TMatch/match_weeklychallenge");

    public IReadOnlyList<T> GetConfig<T>() where T : TableBase => tables.Rows<T>() ?? [];
}
