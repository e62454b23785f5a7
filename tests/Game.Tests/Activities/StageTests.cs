namespace Willowmend.Game.Tests.Activities;

/// <summary>Events whose points fill one stage after the other.</summary>
public sealed class StageTests : PlayerTest
{
    [Theory]
    [InlineData(new[] { 99 }, 0, 99, false)]
    [InlineData(new[] { 350 }, 2, 300, true)]
    [InlineData(new[] { 90, 120, 50 }, 2, 260, false)]
    public void Points_fill_every_stage_that_they_reach_and_none_is_lost_before_the_last_is_full(int[] points, int stage, int total, bool isFull)
    {
        Numbers(("easter_unlock", 0));
        var table = EasterModel.Instance;
        table.InitFromServerData(new()
        {
            ActivityId = "spring", StartTime = 1, EndTime = ulong.MaxValue, Config = """
                {"easterconfig":[{"Id":1,"PreheatTime":0}],"easterreward":[
                  {"Id":1,"Score":100,"RewardId":[101],"RewardNum":[1]},{"Id":2,"Score":200,"RewardId":[101],"RewardNum":[1]},{"Id":3,"Score":300,"RewardId":[101],"RewardNum":[1]}]}
                """,
        });
        foreach (var more in points)
            table.AddScore(more);
        Assert.Equal((stage, total, isFull), (table.CurIndex, table.TotalScore, table.IsMax()));
    }
}
