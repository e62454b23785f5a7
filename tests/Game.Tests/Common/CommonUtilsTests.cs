namespace Willowmend.Game.Tests;

public sealed class CommonUtilsTests : RuntimeTest
{
    public CommonUtilsTests()
    {
        var texts = new MemoryAssets();
        texts.Add("Configs/LocaleConfig/locale_en", """[{"Key":"UI_common_time_d","Value":"d"},{"Key":"UI_common_time_h","Value":"h"},{"Key":"UI_common_time_m","Value":"m"}]""");
        Runtime.Assets.Add(texts);
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
    }

    [Theory]
    [InlineData(0, "00:00", "00:00:00", "00:00:00")]
    [InlineData(3599, "59:59", "00:59:59", "00:59:59")]
    [InlineData(3600, "01:00:00", "01:00:00", "01:00:00")]
    [InlineData(86400, "1d", "1d 00:00", "1d")]
    [InlineData(88200, "1d", "1d 00:30", "1d 1h")]
    [InlineData(90000, "1d 01h", "1d 01:00", "1d 1h")]
    public void Times_are_shown_as_short_as_their_length_allows(long seconds, string display, string full, string brief) =>
        Assert.Equal((display, full, brief),
            (CommonUtils.DisplayTimeStr(seconds), CommonUtils.FormatLongToTimeStr(seconds * 1000, usingFullFormat: true), CommonUtils.FormatLongToTimeStr(seconds * 1000)));

    [Theory]
    [InlineData(125, "2m", "02:05")]
    [InlineData(7200, "2h", "02:00")]
    [InlineData(90000, "1d", "01:01")]
    public void Times_fit_into_small_cells(int seconds, string brief, string numbers) =>
        Assert.Equal((brief, numbers), (TimeUtils.GetTimeString(seconds, shortStr: true), TimeUtils.GetTimeString(seconds, shortStr: false)));

    [Fact]
    public void Numbers_that_are_none_count_as_0() => Assert.Equal((1200, 0, 0, 0L), ("1,200.00".ToInt(), "12.5".ToInt(), "99999999999".ToInt(), ((string?)null).ToLong()));

    [Fact]
    public void A_day_begins_at_midnight_in_greenwich()
    {
        const long hour = 3_600_000;
        Assert.Equal(48 * hour, CommonUtils.GetTomorrow(47 * hour + 59, 1));
        Assert.Equal(29 * hour, CommonUtils.GetTomorrow(25 * hour, 0, 5));
    }

    [Theory]
    [InlineData(" robin.o-n@willow.mend.org ", true)]
    [InlineData("r@willow.org", true)]
    [InlineData("robin@w.org", false)]
    [InlineData("robin@willow.o", false)]
    [InlineData("_robin@willow.org", false)]
    [InlineData("robin.willow.org", false)]
    [InlineData("aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa!", false)]
    public void An_address_is_checked_at_once_however_long_it_is(string text, bool isAddress) => Assert.Equal(isAddress, CommonUtils.IsEmail(text));

    [Fact]
    public void Rewards_are_read_from_a_text()
    {
        Assert.Equal(new Dictionary<int, int> { [101] = 50, [102] = 20 }, CommonUtils.RewardStringToData("101,50;102,20,30;-1,7;5", ';', ','));
        Assert.Throws<FormatException>(() => CommonUtils.RewardStringToData("101,50;", ';', ','));
    }

    [Fact]
    public void Drawn_numbers_differ_and_lie_within_their_range()
    {
        Assert.Equal([5, 6, 7], CommonUtils.GenerateRandom(3, 5, 8).Order());
        Assert.Throws<ArgumentOutOfRangeException>(() => CommonUtils.GenerateRandom(4, 0, 3));
        Assert.Equal(Enumerable.Range(0, 9), CommonUtils.ListRandom([.. Enumerable.Range(0, 9)]).Order());
        Assert.Equal(3, CommonUtils.RandomPickOne([1, 2, 3], 9));
    }

    [Fact]
    public void Flights_lean_to_their_side_and_arrive_one_after_the_other()
    {
        Vector2 Control(float x, float y, TransformFly.ControlType side) => TransformFly.getControlType(default, new(x, y, 0), side);
        Assert.Equal(new(4.553f, -0.894f), Control(10, 0, TransformFly.ControlType.Left), (one, other) => Vector2.Distance(one, other) < 0.001f);
        Assert.Equal(new(5.447f, 0.894f), Control(10, 0, TransformFly.ControlType.Right), (one, other) => Vector2.Distance(one, other) < 0.001f);
        Assert.Equal(new(0.4f, -0.4f), Control(0.4f, 0.4f, TransformFly.ControlType.Left), (one, other) => Vector2.Distance(one, other) < 0.001f);

        var (sky, bird, arrived) = (new SceneObject("Sky"), new SceneObject("Bird"), new List<int>());
        Assert.Equal(0.8f, TransformFly.FlyToTargetTransform(default, bird, new SceneObject("Crumb"), sky, TransformFly.FlyData.defaultOne, arrived.Add), 3);
        Frames(32);
        Assert.Equal([0], arrived);
        Frames(20);
        Assert.Equal([0, 1, 2], arrived);
        Assert.Empty(sky.Children);

        var (leaf, goal) = (new SceneObject("Leaf", sky), new Vector3(4, 0, 0));
        Assert.Equal(0.6f, TransformFly.FlyToTargetPos(default, goal, new SceneObject("Crumb"), sky, new(1, 0.5f), arrived.Add), 3);
        Assert.Equal(0.5f, TransformFly.FlyToTargetPosByOne(default, goal, leaf, new(1, 0.5f), arrived.Add));
        Frames(29);
        Assert.All(sky.Children, flying => Assert.InRange(Vector3.Distance(goal, flying.Position), 0, 0.5f));
        Frames(3);
        Assert.Equal([0, 1, 2, 0, 0], arrived);
        Assert.Empty(sky.Children);
    }

    [Theory]
    [InlineData("1,2.5,3;0,90,0;40", true, 1, 2.5f, 40)]
    [InlineData("x;0,90,0;40", true, 0, 0, 40)]
    [InlineData("1,2,3;0,90,0", false, 1, 1, 55)]
    [InlineData("1,2,3;0,90,0;wide", false, 1, 1, 55)]
    [InlineData(null, false, 1, 1, 55)]
    public void Where_a_camera_stands_is_read_from_a_text(string? text, bool isRead, float x, float y, float width)
    {
        Assert.Equal(isRead, StringUtils.ParsePosAndRot(text, out var position, out var rotation, out var fov));
        Assert.Equal((x, y, width, isRead), (position.X, position.Y, fov, rotation != Quaternion.Identity));
        Complaints.Clear();
    }

    [Fact]
    public void Colours_are_read_with_and_without_their_sign()
    {
        Assert.Equal([Color.Parse("#FF9F3A"), Color.Parse("#FF9F3A"), Color.White], ((string[])["FF9F3A", "0xff9f3a", "orange"]).Select(StringUtils.StringToColor));
        Assert.Single(Complaints);
        Complaints.Clear();
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.5f, 5, 2)]
    [InlineData(1.5f, 10, -6)]
    public void What_is_thrown_flies_in_an_arc(float part, float x, float y) =>
        Assert.Equal(new(x, y, 0), EMath.Parabola(Vector3.Zero, new(10, 0, 0), 2, part));
}
