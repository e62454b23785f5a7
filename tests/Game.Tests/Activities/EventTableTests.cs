namespace Willowmend.Game.Tests.Activities;

public sealed class EventTableTests : TableTest
{
    const string Good = """{"doghopereward":[{"Id":1,"Score":2,"RewardId":[101],"RewardNum":[5]}]}""";

    static DogHopeConfigManager Stumps => DogHopeConfigManager.Instance;

    /// <summary>What comes with the announcement counts as a whole or not at all.</summary>
    [Theory]
    [InlineData(Good, 2, false)]
    [InlineData("", 9, false)]
    [InlineData("""{"DogHopeReward":[{"Id":1,"Score":2,"RewardId":[101],"RewardNum":[5]}]}""", 9, false)]
    [InlineData("""{"doghopereward":[{"Id":1,"Score":2,"RewardId":[101],"RewardNum":[]}]}""", 9, true)]
    [InlineData("""{"doghopereward":[{"Id":1,"Score":2,"RewardId":[101],"RewardNum":[5]},{"Id":2,"Score":2,"RewardId":[101],"RewardNum":[5]}]}""", 9, true)]
    [InlineData("""{"doghopereward":[""", 9, true)]
    public void Tables_that_cannot_be_used_give_way_to_those_of_the_game(string given, int score, bool isTold)
    {
        Table("Activity/DogHope/doghope", """{"doghopereward":[{"Id":1,"Score":9,"RewardId":[101],"RewardNum":[5]}]}""");

        Stumps.InitConfig(given);

        Assert.Equal(score, Assert.Single(Stumps.GetConfig<DogHopeReward>()).Score);
        Assert.Equal(isTold, Complaints.Count == 1);
        Complaints.Clear();
        Assert.Equal("subModule", Assert.Throws<ArgumentOutOfRangeException>(static () => Stumps.GetConfig<EasterReward>()).ParamName);
    }

    [Fact]
    public void The_tree_has_no_tables_but_its_own()
    {
        var tree = ClimbTreeConfigManager.Instance;
        tree.InitConfig("""{"climbtreeconfig":[{"id":1,"level":1,"score":10,"rewardId":[101],"rewardNum":[1]},{"id":2,"level":2,"score":30,"rewardId":[101],"rewardNum":[1]}],"bananaitemconfig":[{"id":1,"name":"other","value":7}]}""");

        Assert.Equal([0, 1, 1, 2, 2], new[] { 9, 10, 29, 30, 99 }.Select(tree.GetLevelByScore));
        Assert.Equal((0, 20, int.MaxValue, 0), (tree.GetLevelBaseScore(0), tree.GetLevelStageScore(1), tree.GetLevelBaseScore(3), tree.GetCreateBananaRate()));
        Assert.ThrowsAny<FormatException>(() => tree.InitConfig(""));
        Assert.Equal(2, tree.MaxLevel);
    }
}
