namespace Willowmend.Engine.Tests.Core;

public sealed class RuntimeTests : RuntimeTest
{
    static readonly PerRuntime<List<int>> kept = new(() => []);

    [Fact]
    public void Nothing_of_one_runtime_reaches_the_next()
    {
        var calls = 0;
        var thing = new SceneObject("thing") { Survives = true };
        thing.Add<Body>();
        thing.MoveXTo(5, 0.1f).WhenDone(() => calls++);
        new RoutineHost("host").Start(Steps());
        Runtime.Timers.After(0.1, () => calls++);
        Runtime.Timers.Repeat(0, 0.1, () => calls++);
        Runtime.EveryFrame.Add(_ => calls++);
        Runtime.MainLoop.Post(() => calls++);
        Runtime.MainLoop.AtFrameEnd(() => calls++);
        Runtime.Clocks.Scale = 0;
        Runtime.Preferences.Set("key", "value");
        kept.Value.Add(1);
        var old = Runtime;

        RestartRuntime();
        Frames(30);
        Assert.Equal(0, calls);
        Assert.False(thing.Exists());
        Assert.Null(Runtime.Scene.Find("thing"));
        Assert.Empty(kept.Value);
        Assert.Equal((30, 0.5, false), (Time.Frame, Math.Round(Time.Seconds, 3), Runtime.Preferences.Has("key")));
        old.Dispose();
        Assert.Same(Runtime, Runtime.Current);

        System.Collections.IEnumerator Steps()
        {
            yield return null;
            calls++;
        }
    }

    /// <summary>That one tells the player.</summary>
    [Fact]
    public void Where_the_player_s_files_cannot_be_read_another_runtime_can_start()
    {
        var folder = Directory.CreateTempSubdirectory("runtime").FullName;
        File.WriteAllText(Path.Combine(folder, "preferences"), "no folder");

        RestartRuntime(meanwhile: () => Assert.Throws<IOException>(() => new Runtime(folder)));

        Assert.Same(Runtime, Runtime.Current);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Somebody brought his preferences along from another device, and lost them later.</summary>
    [Fact]
    public void The_device_is_known_by_the_preferences_that_were_there_last()
    {
        var (folder, other) = (Directory.CreateTempSubdirectory("runtime").FullName, Guid.NewGuid().ToString("N"));
        RestartRuntime(meanwhile: () =>
        {
            using (var first = new Runtime(folder))
                first.Preferences.Set(Runtime.DeviceIdKey, other);
            new Runtime(folder).Dispose();
            Directory.Delete(Path.Combine(folder, "preferences"), recursive: true);
            using var last = new Runtime(folder);
            Assert.Equal(other, last.Device.Id);
        });
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Each_clock_goes_its_own_way()
    {
        var clocks = Runtime.Clocks;
        clocks.Scale = 0.5f;
        Runtime.Frame(0.2);
        Assert.Equal((0.1f, 0.2f), (Time.Delta, Time.UnscaledDelta));

        // The program stood still for a minute: things must not leap, but the minute has passed.
        var before = Time.DeviceNow;
        Runtime.Frame(60);
        Assert.Equal(Clocks.LongestStep, Time.UnscaledDelta);
        Assert.Equal((60.2, 60), (Math.Round(Time.RealSeconds, 3), (Time.DeviceNow - before).TotalSeconds));

        clocks.DeviceShift = TimeSpan.FromDays(-1);
        clocks.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(8), null, null);
        Assert.Equal((-24, 8), ((Time.DeviceNow - before).TotalHours + -60 / 3600.0, Time.DeviceNow.Offset.TotalHours));
        Assert.Equal(60.2, Time.RealSeconds, 3);
    }

    [Fact]
    public void The_zone_is_that_of_the_place_where_the_device_is_now()
    {
        var (clocks, hours) = (Runtime.Clocks, 0);
        clocks.FollowDevice(static () => DateTimeOffset.UnixEpoch, () => TimeZoneInfo.CreateCustomTimeZone($"{hours}", TimeSpan.FromHours(hours), null, null), () => clocks.RealSeconds);
        hours = 8;
        Runtime.Frame(1);
        Assert.Equal(0, Time.DeviceNow.Offset.TotalHours);
        clocks.Sleep(TimeSpan.FromHours(11));
        Runtime.Frame(1);
        Assert.Equal(8, Time.DeviceNow.Offset.TotalHours);
        hours = 9;
        Runtime.Frame(60);
        Assert.Equal(9, Time.DeviceNow.Offset.TotalHours);
    }
}
