/*
 * Checks helpers for text, time, chance, local storage and delayed actions against fixed results.
 * Tests that depend on the calendar first set the zone or shift of Runtime.Clocks, which the
 * helpers then read through Time. Storing a protected text needs the keys of Secrets.Use
 * beforehand, and debounced actions run while the test lets frames pass.
 */
namespace Willowmend.Game.Tests.Sdk;

public sealed class UtilsTests : RuntimeTest
{
    /// <summary>
    /// The largest unit in the format takes up what larger ones would have held: 3725 seconds are 1
    /// h 2 min 5 s, but 62 minutes where no hours are asked for. Doubled letters pad to two digits.
    /// Reading %ms as %m and a letter would give "0s".
    /// </summary>
    [Theory]
    [InlineData("%hh:%mm:%ss", 3725, "01:02:05")]
    [InlineData("%mm:%ss", 3725, "62:05")]
    [InlineData("%mm:%ss", 59, "00:59")]
    [InlineData("%dd %hh", 90061, "01 01")]
    [InlineData("%dd", 864000, "10")]
    [InlineData("%dd %h:%m %s", 90061, "01 1:1 1")]
    [InlineData("%s.%ms", 7, "7.0")]
    public void Durations_fill_their_format(string format, int seconds, string expected) =>
        Assert.Equal(expected, Utils.GetTimeString(format, seconds));

    /// <summary>
    /// 50 bytes are about 0.05K, yet must show as 0.1K; zero has no decimals.
    /// </summary>
    [Theory]
    [InlineData(0, "0K")]
    [InlineData(50, "0.1K")]
    [InlineData(2048, "2.0K")]
    [InlineData(1048576, "1.0M")]
    public void Sizes_are_short(float bytes, string expected) => Assert.Equal(expected, Utils.FormatSize(bytes));

    [Fact]
    public void Stamps_are_unix_time_whatever_the_zone()
    {
        // Noon UTC is 21 o'clock in this zone, which leaves three hours until tomorrow.
        Runtime.Clocks.Zone = TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(9), "far", "far");
        Assert.Equal(Time.DeviceMilliseconds, Utils.GetTimeStamp(Time.DeviceNow.DateTime));
        Assert.Equal("21", Utils.GetTimeStampDateString(Time.DeviceMilliseconds, "HH"));
        Assert.Equal(3 * 3600, Utils.GetTomorrowTimestamp() - Utils.TotalSeconds());
    }

    /// <summary>In Havana summer time ends at one o'clock, and midnight comes again.</summary>
    [Fact]
    public void The_day_before_a_midnight_that_comes_twice_ends_with_the_first()
    {
        Runtime.Clocks.Zone = TimeZoneInfo.FindSystemTimeZoneById("America/Havana");
        // The shift puts the device at 20:00 summer time. The first midnight is four hours away,
        // the second would be five.
        Runtime.Clocks.DeviceShift = new DateTimeOffset(2026, 10, 31, 20, 0, 0, TimeSpan.FromHours(-4)) - Runtime.Clocks.DeviceTime;
        Assert.Equal((4 * 3600, 4 * 3_600_000), (Utils.GetTomorrowTimestamp() - Utils.TotalSeconds(), CommonUtils.GetMidnight(Time.DeviceMilliseconds, 1) - Time.DeviceMilliseconds));
    }

    [Fact]
    public void Weights_decide_and_nothing_weightless_is_picked()
    {
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Equal(1, Utils.RandomByWeight([0, 5, 0])));
        Assert.Equal(0, Utils.RandomByWeight(Array.Empty<int>()));
        // A dictionary yields the key, a list the index. Weights 3 and 1 make about 3000 of 4000
        // picks a 7; the range leaves room for chance.
        var picks = Enumerable.Range(0, 4000).Select(_ => Utils.RandomByWeight(new Dictionary<int, int> { [7] = 3, [9] = 1 })).ToList();
        Assert.InRange(picks.Count(pick => pick == 7), 2800, 3200);
    }

    [Theory]
    [InlineData("Zoë 山田 Иван", "Zoë 山田 Иван")]
    [InlineData("hi👋🏽 you❤️", "hi you")]
    public void Only_emoji_are_taken_out(string text, string expected) => Assert.Equal(expected, Utils.ValidateEx(text));

    [Fact]
    public void Player_ids_find_their_way_back()
    {
        // The fixed text pins the encoding itself; the round trip alone would also pass with
        // another one.
        Assert.Equal("4cc8ad", Utils.PlayerIdToString(0));
        Assert.Equal(123456789, Utils.StringToPlayerId(Utils.PlayerIdToString(123456789)));
    }

    [Fact]
    public void Queries_fall_into_names_and_values()
    {
        // A repeated name joins its values with a comma. Values split at the first equals sign,
        // and %26 is decoded after the split, or it would start a new pair.
        var query = Utils.ParseQueryString("willow://open?a=1&b&c=2=3%264&a=4");
        Assert.Equal(("1,4", "", "2=3&4"), (query["a"], query["b"], query["c"]));
    }

    [Fact]
    public void Protected_texts_come_back_only_with_the_keys()
    {
        // This must come before Secrets.Use, while there is no key yet.
        Assert.Throws<ArgumentNullException>("Key", () => Utils.SaveToLocal("a", "b"));
        Secrets.Use(null, mayMake: true);
        Utils.SaveToLocal("card", "Zwölf 十二");
        Assert.DoesNotContain("Zwölf", Runtime.Preferences.GetText("card"));
        Assert.Equal("Zwölf 十二", Utils.ReadFromLocal("card", ""));
        Assert.Equal(32, RijndaelManager.Instance.EncryptStringToBytes(new string('a', 16)).Length);
        Assert.Throws<ArgumentNullException>("plainText", () => Utils.SaveToLocal("a", ""));
    }

    [Fact]
    public void A_debounced_action_runs_once_with_its_newest_form_and_a_failing_one_only_once()
    {
        var (runs, failures) = (new List<int>(), 0);
        for (var i = 0; i < 3; i++)
        {
            // A copy for each turn; the actions would otherwise share i and see its last value.
            var number = i;
            // From any thread, also as the first to ask.
            var other = new Thread(() => DelayActionManager.Instance.DebounceInMainThread("save", 500, () => runs.Add(number)));
            other.Start();
            other.Join();
            Frames(12);
            // The delay must not hang on the device's clock: set back a day, it would never run
            // out.
            Runtime.Clocks.DeviceShift -= TimeSpan.FromDays(1);
        }
        DelayActionManager.Instance.DebounceInMainThread("bad", 1, () => { failures++; throw new InvalidOperationException("on purpose"); });
        Frames(120);
        // Twelve frames are too few for the delay, so each call replaces the action before it and
        // the third remains.
        Assert.Equal([2], runs);
        Assert.Equal(1, failures);
        Complaints.Clear();
    }
}
