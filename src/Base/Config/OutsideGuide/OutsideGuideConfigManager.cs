namespace Quelmar.Config.OutsideGuide;

/// <summary>The lessons of the triple-match mode.</summary>
public sealed class OutsideGuideConfigManager : Manager<OutsideGuideConfigManager>
{
    readonly TableBook tables = new TableBook().Add<GuideGroup>().Add<GuideStep>().Add<ActionType>().Add<EventType>();

    public bool ConfigFromRemote { get; private set; }
    public IReadOnlyList<GuideGroup> GuideGroupList => GetConfig<GuideGroup>();
    public IReadOnlyList<GuideStep> GuideStepList => GetConfig<GuideStep>();

    /// <summary>Reads all tables from a document that holds every one of them, else from the one that ships with the game.</summary>
    public void InitConfig(string? configJson = null) => ConfigFromRemote = tables.Use(configJson, "Configs/TMatch/match_guide");

    public IReadOnlyList<T> GetConfig<T>() where T : TableBase => tables.Rows<T>() ?? [];
}
