/*
 * Checks the reward for players who update: the number 1_0_10_reward names it, it is given once,
 * and the save remembers that.
 */
namespace Willowmend.Game.Tests.Rewards;

public sealed class UpdateRewardTests : PlayerTest
{
    /// <summary>
    /// 102 is a resource and 1001 a row of the item table below; 0 and 7 are neither, so nothing is
    /// offered for them.
    /// </summary>
    [Theory]
    [InlineData(102, 1, 0)]
    [InlineData(1001, 0, 1)]
    [InlineData(0, 0, 0)]
    [InlineData(7, 0, 0)]
    public void Players_of_an_earlier_version_are_thanked_once_with_something_that_exists(int id, int coins, int things)
    {
        Numbers(("1_0_10_reward", id));
        Table("merge/mergeitem", """[{"id":1001}]""");
        GameConfigManager.Instance.InitConfigs();
        // This marks the save as an earlier player's, before Init looks at it; the test for new
        // players leaves it unset.
        Saved.Home.HasBeenHome = true;
        UpdateRewardManager.Instance.Init();

        Assert.Equal(coins + things > 0, UpdateRewardManager.CanShow());
        Assert.Equal(coins + things > 0, UpdateRewardManager.Instance.IsGetUpdateReward());
        // Reading the save again shows that both the reward and the fact that it was given were
        // kept.
        Restart();
        Assert.False(UpdateRewardManager.CanShow());
        Assert.Equal((coins, things), (Wallet.GetRes(102), MergeManager.Instance.GetRewardCount()));
        Complaints.Clear();
    }

    [Fact]
    public void New_players_are_not_thanked()
    {
        Numbers(("1_0_10_reward", 102));
        UpdateRewardManager.Instance.Init();
        Assert.False(UpdateRewardManager.CanShow());
    }
}
