namespace Willowmend.Game.Tests.Player;

public sealed class GivenClockTests : RuntimeTest
{
    const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;

    static readonly long[] lengths = [2 * Hour, 7 * Day];

    readonly string folder;
    long[] ends = [0, 0];

    /// <summary>What time it really is, and how far ahead of that the device's clock is.</summary>
    long now = new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds(), wrong;
    Server server;
    bool isOn;

    public GivenClockTests() : this(Directory.CreateTempSubdirectory("clock").FullName)
    {
    }

    GivenClockTests(string folder) : base(folder) => this.folder = folder;

    static GivenClock Clock => GivenClock.OfCard;

    public enum Server { None, OnTheDevice, Elsewhere }

    /// <summary>(g)iven times begin, the device's clock goes (w)rong or is put (r)ight, the program ends "(" and starts ")". Something (e)lse is given meanwhile. Each takes ten minutes, a (h)oliday twelve days.</summary>
    [Theory]
    [InlineData("gwr")]
    [InlineData("wgr")]
    [InlineData("wg(r)")]
    [InlineData("gw(r)")]
    [InlineData("gw()")]
    [InlineData("wg()r")]
    [InlineData("g(w)r")]
    [InlineData("g(w)(r)")]
    [InlineData("g(w)()r")]
    [InlineData("(w)gr")]
    [InlineData("(w)g()")]
    [InlineData("g(w)er")]
    [InlineData("g(w)e(r)")]
    [InlineData("(hw)g(r)")]
    [InlineData("(hw)rgw(r)")]
    [InlineData("(h)wg(r)")]
    public void Given_times_last_as_long_as_they_should(string story)
    {
        foreach (var from in Enum.GetValues<Server>())
            // After a holiday, a clock that is a few hours behind only tells of a shorter one.
            foreach (var error in story.Contains('h') ? (long[])[22 * Day, 365 * Day] : [8 * Hour, 22 * Day, 365 * Day])
                foreach (var sign in (int[])[1, -1])
                    Play(from, story, sign * error);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(22)]
    [InlineData(400)]
    public void What_is_added_while_the_clock_is_ahead_takes_nothing_from_what_was_left(int days)
    {
        Start();
        ends = [Clock.Extend(0, 30 * Day)];
        End();
        wrong = days * Day;
        Start();
        ends = [Clock.Extend(ends[0], 30 * Day)];
        End();
        wrong = 0;
        Start();
        Assert.Equal([60 * Day], Left());
    }

    [Fact]
    public void What_is_given_after_a_clock_fell_back_ends_while_the_player_is_away()
    {
        Start();
        Clock.Extend(0, 0);
        End();
        Pass(Hour);
        Start();
        wrong = -Day;
        Pass(Minute);
        ends = [Clock.Extend(0, 7 * Day)];
        End();
        Pass(12 * Day);
        Start();
        Assert.Equal([0], Left());
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Play(Server from, string story, long error)
    {
        var what = $"{story}, {error / Hour} hours, server: {from}";
        (server, wrong) = (from, 0);
        Start();
        Saved.Home.CardClock.Clear();
        Clock.Extend(0, 0);
        var given = 0L;
        foreach (var step in story)
        {
            if (step == 'g')
                (given, ends) = (now, [.. lengths.Select(static length => Clock.Extend(0, length))]);
            else if (step == 'e')
                GivenClock.Instance.Extend(0, Hour);
            else if (step == '(')
                End();
            else if (step == ')')
                Start();
            else if (step == 'h')
                Pass(12 * Day);
            else
                wrong = step == 'w' ? error : 0;
            Pass(10 * Minute);
        }
        Assert.All(lengths.Zip(Left()), time =>
            Assert.True(time.Second >= time.First - (now - given) - Minute && time.Second <= time.First, $"{what}: {time.First / Hour} hours became {time.Second / (double)Hour}"));
        for (var visit = 0; visit < 3; visit++)
        {
            Pass(Day);
            End();
            Pass(4 * Day);
            Start();
        }
        Assert.True(Left().Sum() == 0, $"{what}: {Left()[1] / Hour} hours are left for ever");
        End();
    }

    long[] Left() => [.. ends.Select(Clock.LeftUntil)];

    void Start()
    {
        RestartRuntime();
        var assets = new MemoryAssets();
        assets.Add(ConfigurationController.ConfigurationControllerPath, "{}");
        Runtime.Assets.Add(assets);
        Secrets.Use(folder, mayMake: true);
        new StorageSubSystem().Init();
        isOn = true;
        SetClock();
    }

    void End()
    {
        StorageManager.Instance.SaveToLocal();
        Runtime.Preferences.SaveNow();
        isOn = false;
    }

    void Pass(long time)
    {
        now += time;
        if (!isOn)
            return;
        Runtime.Clocks.Sleep(TimeSpan.FromMilliseconds(time));
        SetClock();
    }

    /// <summary>It is looked at before the server has said what time it is, and afterwards.</summary>
    void SetClock()
    {
        Runtime.Clocks.DeviceShift += DateTimeOffset.FromUnixTimeMilliseconds(now + wrong) - Runtime.Clocks.DeviceTime;
        Left();
        if (server != Server.None)
            APIManager.Instance.SaveServerTime((ulong)(server == Server.Elsewhere ? now : now + wrong));
        Left();
    }
}
