namespace Willowmend.Game.Tests.Activities;

/// <summary>The rivals of the paper boats, with bounds that leave nothing to chance.</summary>
public sealed class RaceTests : PlayerTest
{
    const ulong Minute = 60_000, Day = 24 * 60 * Minute;

    static DailyRankModel Race => DailyRankModel.Instance;
    static int[] Rivals => [.. Race.Record.Robots.Select(static robot => robot.CurScore)];

    [Fact]
    public void Rivals_go_on_in_steps_of_half_an_hour_while_the_player_rests_and_stop_at_the_end()
    {
        Begin("first");
        Assert.Equal([40, 30, 20, 10], Rivals);
        Pass(29);
        Assert.Equal([40, 30, 20, 10], Rivals);
        Pass(31);
        Assert.Equal([120, 90, 60, 30], Rivals);
        Race.UpdateRobotInfo(isMandatory: true);
        Assert.Equal([160, 120, 80, 40], Rivals);

        Pass(2 * 24 * 60);
        Race.UpdateRobotInfo(isMandatory: true, Race.Record);
        var last = Rivals;
        Assert.Equal(Race.Record.ActiveEndTime, Race.Record.UpdateTime);
        Race.UpdateRobotInfo(isMandatory: true, Race.Record);
        Assert.Equal(last, Rivals);
    }

    /// <summary>Each usually reaches 1000, and follows the player at 90 and then at 50 percent.</summary>
    [Theory]
    [InlineData(500, new[] { 451, 451, 451, 451 })]
    [InlineData(1000, new[] { 1001, 30, 20, 10 })]
    [InlineData(2000, new[] { 1001, 1001, 1001, 1001 })]
    public void Who_merges_is_followed_but_nobody_sails_back(int own, int[] rivals)
    {
        Begin("first");
        Race.Record.CurScore = own;
        Pass(31);
        Assert.Equal(rivals, Rivals);
        Race.Record.CurScore = 1;
        Pass(31);
        Assert.Equal(rivals, Rivals);
    }

    [Fact]
    public void Rivals_can_be_let_past_the_player()
    {
        Begin("first");
        Race.Record.CurScore = 30;
        Race.Record.Robots[3].CurScore = 50;
        Assert.False(Race.IsUserWin());
        DailyRankModel.RootCheat(isMandatory: false, Race.Record);
        Assert.Equal([40, 30, 20, 50], Rivals);
        DailyRankModel.RootCheat(isMandatory: true, Race.Record);
        Assert.Equal([50, 40, 36, 30], Rivals);
    }

    [Fact]
    public void Results_decide_how_strong_the_next_but_one_rivals_are()
    {
        var group = Saved.Home.DailyRankGroup;
        Begin("first");
        Race.Record.CurScore = 40;
        Assert.Equal((1, 1), (Race.Settle(Race.Record), Race.Settle(Race.Record)));
        Assert.Equal((1, 0), (group.WinCount, group.LostCount));

        Begin("second");
        Assert.Equal((1000, 3, 0), (group.DefaultValues[0], group.DifficultyId, group.WinCount));
        Race.Record.CurScore = 1;
        Assert.Equal(5, Race.Settle(Race.Record));
        Begin("third");
        Assert.Equal((1500, 2), (group.DefaultValues[0], group.DifficultyId));
    }

    [Fact]
    public void Nobody_loses_a_race_that_was_over_before_he_heard_of_it()
    {
        Begin("yesterday", days: 0);
        Pass(1);
        Assert.Null(Race.CheckActivityEnd());
    }

    void Pass(int minutes)
    {
        Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(minutes);
        Race.UpdateRobotInfo();
    }

    void Begin(string id, uint days = 1)
    {
        Numbers(("daily_rank_unlock", 0));
        var start = APIManager.Instance.GetServerTime();
        Race.InitFromServerData(new()
        {
            ActivityId = id, StartTime = start - 1, EndTime = start + days * Day, Config = """
                {
                  "drdifficulty": [
                    { "id": 1, "defaultValue": 50, "loseCount": 0, "loseChangeValue": 0, "winCount": 1, "winChangeValue": -1 },
                    { "id": 2, "defaultValue": 100, "loseCount": 1, "loseChangeValue": 1, "winCount": 1, "winChangeValue": -1 },
                    { "id": 3, "defaultValue": 150, "loseCount": 1, "loseChangeValue": 1, "winCount": 1, "winChangeValue": -1 }],
                  "drbotscore": [
                    { "id": 1, "le_Min_80": 90, "le_Max_80": 90, "gr_Min_100": 50, "gr_Max_100": 50, "defaultMin": 400, "defaultMax": 400 },
                    { "id": 2, "le_Min_80": 90, "le_Max_80": 90, "gr_Min_100": 50, "gr_Max_100": 50, "defaultMin": 300, "defaultMax": 300 },
                    { "id": 3, "le_Min_80": 90, "le_Max_80": 90, "gr_Min_100": 50, "gr_Max_100": 50, "defaultMin": 200, "defaultMax": 200 },
                    { "id": 4, "le_Min_80": 90, "le_Max_80": 90, "gr_Min_100": 50, "gr_Max_100": 50, "defaultMin": 100, "defaultMax": 100 }],
                  "drreward": [{ "id": 1, "rank": 1, "rewardType": 101, "rewardNum": 3 }]
                }
                """,
        });
    }
}
