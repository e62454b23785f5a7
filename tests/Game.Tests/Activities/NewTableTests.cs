namespace Willowmend.Game.Tests.Activities;

/// <summary>The tables of an event change while the player is in it: what he has reached stays his, and comes once.</summary>
public sealed class NewTableTests : PlayerTest
{
    const int Gems = 101;

    [Theory]
    [InlineData(90)]
    [InlineData(200)]
    public void Each_stump_pays_once(int last)
    {
        Numbers(("dogHope_unlock", 0));
        var nose = DogHopModel.Instance;
        Announce(nose, Stumps(100));
        nose.Harvest(new() { value = 95 });
        Assert.Equal((1, false), (Wallet.GetRes(Gems), nose.IsMax()));

        Announce(nose, Stumps(last));
        Assert.False(nose.IsMax());
        nose.Harvest(new() { value = 105 });
        Announce(nose, Stumps(300));
        Assert.Equal((11, true), (Wallet.GetRes(Gems), nose.IsMax()));

        static string Stumps(int last) => $$"""{"doghopereward":[{"Id":1,"Score":10,"RewardId":[101],"RewardNum":[1]},{"Id":2,"Score":{{last}},"RewardId":[101],"RewardNum":[10]}]}""";
    }

    [Fact]
    public void A_painted_egg_stays_painted()
    {
        Numbers(("easter_unlock", 0));
        var table = EasterModel.Instance;
        Announce(table, Eggs(100));
        table.AddScore(100);
        Announce(table, Eggs(300));
        Assert.Equal(2, table.GetCanClaimRewards(table.Record).Count());

        static string Eggs(int last) => $$"""{"easterconfig":[{"Id":1}],"easterreward":[{"Id":1,"Score":10,"RewardId":[101],"RewardNum":[1]},{"Id":2,"Score":{{last}},"RewardId":[101],"RewardNum":[10]}]}""";
    }

    [Theory]
    [InlineData(90)]
    [InlineData(120)]
    public void The_monkey_throws_down_each_level_once(int second)
    {
        Numbers(("climbTree_unlock", 0));
        var tree = ClimbTreeModel.Instance;
        Announce(tree, Levels(100));
        tree.AddScore(95);
        tree.Climb(95);
        Assert.Equal(1, Wallet.GetRes(Gems));

        Announce(tree, Levels(second));
        tree.AddScore(30);
        Announce(tree, Levels(130));
        tree.AddScore(10);
        tree.Climb(40);
        Assert.Equal((11, false), (Wallet.GetRes(Gems), tree.GetCurrentUnCollectRewards().Count > 0));
    }

    /// <summary>An older program did not note how many levels it had counted.</summary>
    [Fact]
    public void The_top_that_comes_down_to_the_monkey_pays()
    {
        Numbers(("climbTree_unlock", 0));
        var tree = ClimbTreeModel.Instance;
        Announce(tree, Levels(50, top: 100));
        (tree.Record.TotalScore, tree.Record.LastScore) = (95, 95);
        Announce(tree, Levels(50, top: 90));
        tree.Climb(0);
        Assert.Equal((100, false), (Wallet.GetRes(Gems), tree.IsOpened()));
    }

    /// <summary>An older program has paid it when it was over, and the server still names it.</summary>
    [Theory]
    [InlineData(100, 100)]
    [InlineData(95, 90)]
    public void A_visit_that_is_over_and_paid_pays_nothing_more(int points, int top)
    {
        Numbers(("climbTree_unlock", 0));
        Saved.Home.ClimbTree["Activity_spring"] = new() { TotalScore = points, LastScore = points, ActivityEndTime = 1000 };
        Announce(ClimbTreeModel.Instance, Levels(50, top), end: 1000);
        Assert.Empty(ClimbTreeModel.Instance.GetCurrentUnCollectRewards());
    }

    static string Levels(int second, int top = 900) => $$"""
        {"climbtreeconfig":[{"id":1,"level":1,"score":10,"rewardId":[101],"rewardNum":[1]},{"id":2,"level":2,"score":{{second}},"rewardId":[101],"rewardNum":[10]},
          {"id":3,"level":3,"score":{{top}},"rewardId":[101],"rewardNum":[100]}],"bananaitemconfig":[{"id":1,"name":"appear_rate"}]}
        """;

    static void Announce(IActivity happening, string tables, ulong end = ulong.MaxValue) =>
        happening.InitFromServerData(new() { ActivityId = "spring", StartTime = 1, EndTime = end, Config = tables });
}
