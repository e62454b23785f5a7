using Willowmend.Game.Tests;

namespace TMatch.Tests.Common;

public sealed class CommonUtilsTests : PlayerTest
{
    public CommonUtilsTests()
    {
        var texts = new MemoryAssets();
        texts.Add("Configs/LocaleConfig/locale_en", "[" + string.Join(",", "dhms".Select(unit => $$"""{"Key":"UI_common_time_{{unit}}","Value":"{{unit}}"}""")) + "]");
        Runtime.Assets.Add(texts);
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
    }

    [Theory]
    [InlineData(45_000, "0m 45s")]
    [InlineData(300_000, "5m")]
    [InlineData(7_503_000, "2h 5m")]
    [InlineData(93_784_000, "1d 2h")]
    [InlineData(88_800_000, "1d 1h")]
    public void Times_are_told_in_their_two_largest_units(long milliseconds, string text) => Assert.Equal(text, CommonUtils.FormatPropItemTime(milliseconds));

    [Theory]
    [InlineData(3_599_999, "59:59")]
    [InlineData(5_400_000, "2h")]
    [InlineData(9_000_000, "2h")]
    [InlineData(129_600_000, "2d")]
    public void What_is_left_of_endless_times_is_rounded(long milliseconds, string text) => Assert.Equal(text, CommonUtils.GetUnlimiteLeftTimeString(milliseconds));

    [Fact]
    public void Server_times_that_no_server_can_mean_are_none()
    {
        Assert.Equal([0, 1_577_808_000_000, 2_208_960_000_000, 0], new ulong[] { 1_577_807_999_999, 1_577_808_000_000, 2_208_960_000_000, 2_208_960_000_001 }.Select(CommonUtils.ProcessServerTimeValidate));
    }

    [Fact]
    public void Texts_are_measured_and_cut_by_their_width()
    {
        Assert.Equal((2, 4, 3), (CommonUtils.GetStringLength("ab"), CommonUtils.GetStringLength("渡し"), CommonUtils.GetStringLength("a?")));
        Assert.Equal("し船b", CommonUtils.GetSubString("渡し船ba", 3, 5));
        Assert.True(CommonUtils.ContainsEmoji("a \U0001F34E") && CommonUtils.ContainsEmoji("\u2603") && !CommonUtils.ContainsEmoji("渡し1/g"));
        Assert.Equal(new Color(240 / 255f, 0, 0), CommonUtils.HexToColor("F"));
        Assert.Equal([100001, 100002], CommonUtils.RewardStringToData("100001,5;0,9;100002,10,3;100003", ';', ',').Keys.Select(id => (int)id));
    }

    [Theory]
    [InlineData("anna.b@mill.example.org", true)]
    [InlineData("@mill.org", false)]
    [InlineData("anna b@mill.org", false)]
    [InlineData("aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa@mill.org", false)]
    public void Addresses_have_a_name_and_a_domain(string text, bool isEmail) => Assert.Equal(isEmail, CommonUtils.IsEmail(text));

    [Fact]
    public void Weighted_draws_never_fall_on_what_weighs_nothing()
    {
        Assert.Equal([1, 2], Draws(() => CommonUtils.RandomIndexByWeight([0, 1, 3, 0])));
        Assert.Equal([0, 1, 2], Draws(() => CommonUtils.GetRandomWeightResult([30, 30])));
        Assert.Equal(-1, CommonUtils.RandomWeightIndex([0, 0]));
        Assert.Equal([0, 0, 3, 3, 3, 6], Enumerable.Range(0, 6).Select(CommonUtils.UpToMultipleOf3));
    }

    [Fact]
    public void Conditions_name_all_that_fails()
    {
        Saved.Common.InstalledAt = (ulong)(Time.DeviceMilliseconds - 60_000);

        Assert.True(GameUtils.CheckOpenType("", "3", out _));
        Assert.False(GameUtils.CheckOpenType("1,6", "3,0", out var message));
        Assert.Equal("不满足开启条件: 未满足最大关卡不满足开启条件: 小于某一关卡", message);
        Assert.Equal([false, true, true, true, false], new[] { (3, 1), (3, 2), (3, 7), (4, 60), (5, 30) }.Select(one => GameUtils.CheckOpenType(one.Item1, one.Item2)));
    }

    [Fact]
    public void What_pops_up_calls_back_when_it_is_largest()
    {
        var thing = new SceneObject("thing") { LocalScale = new(2) };
        var largest = 0f;
        CommonUtils.TweenOpen(thing, () => largest = thing.LocalScale.X);
        Assert.Equal(0, thing.LocalScale.X);
        Frames(20);
        Assert.Equal((2.2f, 2f), (largest, thing.LocalScale.X));
    }

    static List<int> Draws(Func<int> draw) => [.. Enumerable.Range(0, 200).Select(_ => draw()).Distinct().Order()];
}
