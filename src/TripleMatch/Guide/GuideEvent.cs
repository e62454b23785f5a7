namespace OutsideGuide;

/// <summary>Something happened in a lesson.</summary>
/// <param name="GuideEventType">"GuideFinished".</param>
/// <param name="ParamId">The lesson.</param>
public sealed record GuideEvent(string GuideEventType, int ParamId) : TMatch.BaseEvent(Name), INamedEvent
{
    public static string Name => TMatch.EventEnum.GUIDE_EVENT;
}
