namespace Willowmend.Stories;

/// <summary>The server's clock: it runs as any other, but begins on a day on which only the fair is in the village.</summary>
sealed class QuietDay : TimeProvider
{
    TimeSpan shift = new DateTimeOffset(2026, 1, 23, 9, 0, 0, TimeSpan.Zero) - System.GetUtcNow();

    public void Skip(TimeSpan time) => shift += time;

    public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + shift;
}
