namespace Willowmend.Stories;

/// <summary>The server's clock: it runs as any other, but begins on a day on which only the fair is in the village.</summary>
sealed class QuietDay : TimeProvider
{
    Clocks? followed;
    TimeSpan shift = new DateTimeOffset(2026, 1, 23, 9, 0, 0, TimeSpan.Zero) - System.GetUtcNow();

    public void Skip(TimeSpan time) => shift += time;

    /// <summary>It shows what the device shows.</summary>
    public bool IsDevices => followed != null;

    /// <summary>Shows from now on what the device shows, however fast its time passes.</summary>
    public void Follow(Clocks device) => followed = device;

    public override DateTimeOffset GetUtcNow() => followed?.DeviceTime ?? System.GetUtcNow() + shift;
}
