namespace Willowmend.Game.Tests.Activities;

public sealed class SeasonTests : PlayerTest
{
    const ulong Day = 86_400_000;

    /// <summary>They are for sale for three days, up to two days before the end.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(3, true)]
    [InlineData(4, true)]
    [InlineData(6, false)]
    public void More_days_can_be_bought_towards_the_end(ulong daysLeft, bool isTime)
    {
        var season = BattlePassModel.Instance;
        Assert.False(season.IsInBuyExtraDay());
        season.InitFromServerData(new()
        {
            ActivityId = "spring", StartTime = 1, EndTime = APIManager.Instance.GetServerTime() + daysLeft * Day,
            Config = """
                {"battlepassconfig":[{"id":1,"shopItemId":7011,"buyReward":[101,7],"extraDays":2,"extraShowDays":3}],
                 "battlepassreward":[{"id":1,"normalRewardId":[102],"normalRewardNum":[10],"keyRewardId":[101],"keyRewardNum":[1],"exchangeItemNum":5}],
                 "battlepasstask":[{"id":1,"image":"Icon_Bell","type":1,"number":1,"difficulty":1,"reward":2}]}
                """,
        });
        Assert.Equal(isTime, season.IsInBuyExtraDay());
        season.AddNoProductCount();
        Assert.Equal(1, season.GetNoProductCount());
        season.ReSetNoProductCount();
        Assert.Equal(0, season.GetNoProductCount());
    }
}
