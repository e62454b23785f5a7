namespace Willowmend.GameServer;

/// <summary>Times as the protocol and the database have them: Unix milliseconds, and 0 for none.</summary>
static class Stamps
{
    public static ulong Milliseconds(this TimeProvider clock) => clock.GetUtcNow().Milliseconds();
    public static ulong Milliseconds(this DateTimeOffset time) => (ulong)time.ToUnixTimeMilliseconds();
    public static ulong Milliseconds(this DateTimeOffset? time) => time?.Milliseconds() ?? 0;
}
