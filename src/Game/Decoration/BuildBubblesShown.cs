/// <summary>The bubbles over the places that can be restored come up or go.</summary>
public sealed record BuildBubblesShown(bool AreShown) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.SHOW_BUILD_BUBBLE;
}
