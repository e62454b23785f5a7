/*
 * Tests the daily goals through the shared CustomTaskModel, on a small table of one task and two
 * chests. The constructor starts the board, puts the tables in place before InitConfig reads them,
 * registers the model for events and calls CheckEnd. The tests then count actions by dispatching
 * events and ask the model what may be taken.
 */
using Willowmend.Game.Tests.Merge;
using static CustomTaskModel;

namespace Willowmend.Game.Tests.Tasks;

public sealed class TaskCentreTests : BoardTest
{
    const int Kind = 4;

    static CustomTaskModel Goals => CustomTaskModel.Instance;

    public TaskCentreTests()
    {
        Start();
        Table("task/dailytask", """[{"id":1,"type":4,"customParam":3,"score":20}]""");
        Table("task/dailyreward", """[{"id":1,"score":20,"rewardType":[101],"rewardNum":[5]},{"id":2,"score":50,"rewardType":[101],"rewardNum":[9]}]""");
        TaskConfigManager.Instance.InitConfig();
        Goals.RegisterEvent();
        Goals.CheckEnd();
    }

    /// <summary>
    /// Three counted actions meet the customParam of 3 and earn 20 points: enough for the chest at
    /// 20, not for the one at 50.
    /// </summary>
    [Fact]
    public void Points_and_chests_are_taken_once_and_only_when_earned()
    {
        Assert.False(Goals.GetReward(TaskCenterType.Daily, 1));
        Count(3);

        Assert.True(Goals.CanShowRedPoint());
        Assert.Equal((true, false), (Goals.GetReward(TaskCenterType.Daily, 1), Goals.GetReward(TaskCenterType.Daily, 1)));
        Assert.Equal(20, Goals.GetTaskData(TaskCenterType.Daily).Score);
        Assert.Equal((true, false), (Goals.CanGetBoxReward(TaskCenterType.Daily, 1), Goals.CanGetBoxReward(TaskCenterType.Daily, 2)));
    }

    /// <summary>A device whose clock lags behind the server must not begin the same day again and again.</summary>
    [Fact]
    public void A_day_ends_by_the_server_and_not_by_the_device()
    {
        // Puts the server three days of 86,400,000 ms ahead. Half an hour later the two counts
        // must still be there, and a further server day clears them.
        APIManager.Instance.SaveServerTime(APIManager.Instance.GetServerTime() + 3 * 86_400_000UL);
        Goals.CheckEnd();
        Count(2);

        Later(minutes: 30);
        Goals.CheckEnd();
        Assert.Equal(2, Goals.GetTaskStatistics(TaskCenterType.Daily, Kind));

        APIManager.Instance.SaveServerTime(APIManager.Instance.GetServerTime() + 86_400_000UL);
        Goals.CheckEnd();
        Assert.Equal(0, Goals.GetTaskStatistics(TaskCenterType.Daily, Kind));
    }

    static void Count(int amount) => EventDispatcher.Instance.DispatchEventImmediately(new ActionCounted((TaskStatisticsModel.CustomType)Kind, amount));
}
