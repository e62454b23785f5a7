namespace Quelmar.Config.OutsideGuide;

/// <summary>The lessons of the second game. No server announces them: they ship with the game.</summary>
public sealed class OutsideGuideConfigManager() : EventConfigManager("",
    new TableBook().Add<GuideGroup>().Add<GuideStep>().Add<ActionType>().Add<EventType>(), "Configs/TMatch/match_guide")
{
    public static OutsideGuideConfigManager Instance => Singleton<OutsideGuideConfigManager>.Instance;

    public IReadOnlyList<GuideGroup> GuideGroupList => GetConfig<GuideGroup>();
    public IReadOnlyList<GuideStep> GuideStepList => GetConfig<GuideStep>();

    protected override bool MayBeEmpty => true;
}
