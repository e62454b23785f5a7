/// <summary>A window has come up, for whatever reason.</summary>
/// <param name="Window">Its path.</param>
public sealed record WindowOpened(string Window) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.WINDOW_OPENED;
}
