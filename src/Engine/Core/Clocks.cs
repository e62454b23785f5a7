namespace Willowmend.Engine;

/// <summary>
/// The clocks of one runtime. All stand still between two frames and all can be set, so that an hour of play passes in
/// a test as fast as the test asks.
/// </summary>
public sealed class Clocks
{
    /// <summary>Length of a fixed step in seconds.</summary>
    public const float FixedStep = 0.02f;

    /// <summary>The longest time one frame may cover for moving things; real clocks count on in full.</summary>
    public const float LongestStep = 1f / 3;

    /// <summary>Seconds between two looks at the device's zone. After a longer sleep it is looked at at once.</summary>
    const double BetweenZones = 60;

    static readonly DateTimeOffset firstDay = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);

    Func<DateTimeOffset>? deviceSource;
    Func<double>? passedSource;
    Func<TimeZoneInfo>? zoneSource;
    double slept, nextZone;

    /// <summary>Frames since start; 0 before the first one.</summary>
    public int Frame { get; private set; }

    /// <summary>How many frames a second the window aims at.</summary>
    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Speed of the game's time: 1 is real time, 0 stands still.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Scaled seconds that the current frame covers.</summary>
    public float Delta { get; private set; }

    /// <summary>Unscaled seconds that the current frame covers, never more than <see cref="LongestStep"/>.</summary>
    public float UnscaledDelta { get; private set; }

    /// <summary>Scaled seconds since start.</summary>
    public double Seconds { get; private set; }

    /// <summary>The sum of all unscaled frame times since start.</summary>
    public double UnscaledSeconds { get; private set; }

    /// <summary>Seconds since start as a stopwatch would show them.</summary>
    public double RealSeconds { get; private set; }

    /// <summary>Seconds since some moment before the start, also those for which the machine slept. No clock that is set changes it.</summary>
    public double PassedSeconds => (passedSource?.Invoke() ?? RealSeconds) + slept;

    /// <summary>The device's zone for calendar days.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    /// <summary>What the device's clock shows. Without a source it starts at a fixed day and runs with <see cref="RealSeconds"/>.</summary>
    public DateTimeOffset DeviceTime => (deviceSource?.Invoke() ?? firstDay.AddSeconds(RealSeconds)) + DeviceShift;

    /// <summary>The device's clock as Unix milliseconds, UTC.</summary>
    public long DeviceMilliseconds => DeviceTime.ToUnixTimeMilliseconds();

    /// <summary>How far the device's clock was set forward or back by hand.</summary>
    public TimeSpan DeviceShift { get; set; }

    /// <summary>Makes the device's clock follow a real one.</summary>
    /// <param name="zone">Where the device is now: a journey may end while the program runs.</param>
    /// <param name="passed">Seconds that pass whatever that clock shows, also while the machine sleeps.</param>
    public void FollowDevice(Func<DateTimeOffset> source, Func<TimeZoneInfo> zone, Func<double> passed)
    {
        (deviceSource, zoneSource, passedSource) = (source, zone, passed);
        LookAtZone();
    }

    /// <summary>Lets time pass at once, as while the machine sleeps.</summary>
    public void Sleep(TimeSpan time)
    {
        slept += time.TotalSeconds;
        DeviceShift += time;
    }

    internal void Advance(double realSeconds)
    {
        Frame++;
        RealSeconds += realSeconds;
        UnscaledDelta = (float)Math.Min(realSeconds, LongestStep);
        UnscaledSeconds += UnscaledDelta;
        Delta = UnscaledDelta * Scale;
        Seconds += Delta;
        if (PassedSeconds >= nextZone)
            LookAtZone();
    }

    void LookAtZone()
    {
        Zone = zoneSource?.Invoke() ?? Zone;
        nextZone = PassedSeconds + BetweenZones;
    }
}

/// <summary>The clocks of the current runtime, by short names.</summary>
public static class Time
{
    static Clocks Clocks => Runtime.Current.Clocks;

    /// <inheritdoc cref="Clocks.Frame"/>
    public static int Frame => Clocks.Frame;
    /// <inheritdoc cref="Clocks.Delta"/>
    public static float Delta => Clocks.Delta;
    /// <inheritdoc cref="Clocks.UnscaledDelta"/>
    public static float UnscaledDelta => Clocks.UnscaledDelta;
    /// <inheritdoc cref="Clocks.Seconds"/>
    public static double Seconds => Clocks.Seconds;
    /// <inheritdoc cref="Clocks.RealSeconds"/>
    public static double RealSeconds => Clocks.RealSeconds;
    /// <summary>What the device's clock shows, in the device's zone.</summary>
    public static DateTimeOffset DeviceNow => TimeZoneInfo.ConvertTime(Clocks.DeviceTime, Clocks.Zone);
    /// <inheritdoc cref="Clocks.DeviceMilliseconds"/>
    public static long DeviceMilliseconds => Clocks.DeviceMilliseconds;
}
