namespace Willowmend.Stories;

/// <summary>The paper boats, from the first breath of wind to the prize.</summary>
public class RaceStories
{
    const int Seeds = 1001, From = 30, To = 32;
    const string Start = "UIPopupLevelRankingStart", Show = "UIPopupLevelRankingShow", End = "UIPopupLevelRankingMain", Reward = "UIPopupReward/Root/getRward";

    static DailyRankModel Race => DailyRankModel.Instance;
    static DailyRankConfigManager Tables => DailyRankConfigManager.Instance;

    [Fact]
    public void Merges_move_the_boat_through_a_restart_and_its_place_pays_once()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "saturday", now, days: 1);
        game.EnterVillage();
        Visit.Meet(game, Start);
        game.Press(Start + "/Root/MainGroup/PlayButton");
        game.WaitFor(() => game.CanTouch(Show + "/Root/MainGroup/CloseButton"), "the river");
        game.Press(Show + "/Root/MainGroup/CloseButton");
        Visit.SendAway(game);

        game.EnterBoard();
        Visit.SendAway(game);
        var board = MergeMainController.Instance!.MergeBoard;
        foreach (var cell in new[] { From, To })
            MergeManager.Instance.SetNewBoardItem(cell, Seeds, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        game.Wait(1);
        game.Drag(Interface.ToScreen(board.IndexToPosition(From)), Interface.ToScreen(board.IndexToPosition(To)));
        game.Wait(0.5);
        Assert.Equal(1, Race.Record.CurScore);

        Race.Record.CurScore = 300;
        using var later = Visit.Again(game, now += TimeSpan.FromDays(2));
        Visit.Announce(Tables, "tuesday", now, days: 1);
        var race = Race.CheckActivityEnd()!;
        Assert.Equal((300, 0), (race.CurScore, Race.Record.CurScore));
        foreach (var (robot, score) in race.Robots.Zip([400, 300, 20, 10]))
            robot.CurScore = score;
        race.UpdateTime = race.ActiveEndTime;
        var prizes = DailyRankModel.GetRankReward(2, race);
        Story.Gives(prizes.Select(static prize => prize.id), prizes.Select(static prize => prize.count), () =>
        {
            later.EnterVillage();
            Visit.Meet(later, End);
            return later.Read(End + "/Root/MainGroup/ShowGroup") == "2";
        }, "the second place");
        later.Press(End + "/Root/MainGroup/PlayButton");
        later.Wait(1);
        later.Press(Reward);
        later.WaitFor(() => later.CanTouch(Start + "/Root/MainGroup/PlayButton"), "the next race");
        Assert.Null(Race.CheckActivityEnd());
    }

    [Fact]
    public void Rivals_have_answered_when_the_player_looks_and_none_jumps_before_his_eyes()
    {
        using var game = Story.AtTheDoor();
        Visit.Announce(Tables, "saturday", game.Runtime.Clocks.DeviceTime, days: 1);
        (Race.Record.IsShowStartView, Race.Record.CurScore) = (true, 56);
        game.EnterVillage();
        Visit.SendAway(game);
        Race.Record.CurScore = 120;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingShow);
        var seen = Rivals();
        game.Wait(3);
        Assert.Equal(seen, Rivals());
        Assert.InRange(seen[0], 121, 145);

        List<int> Rivals() => [.. game.See(Show)!.GetAllBelow<UIDailyRankItem>().Where(static row => !row.IsSelf).Select(static row => row.Score)];
    }

    [Fact]
    public void Of_races_that_ended_while_nobody_looked_each_visit_tells_of_one()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        foreach (var id in new[] { "saturday", "wednesday" })
        {
            Visit.Announce(Tables, id, now, days: 1);
            (Race.Record.CurScore, Race.Record.UpdateTime) = (500, Race.Record.ActiveEndTime);
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(2);
            now += TimeSpan.FromDays(2);
        }
        var medals = Story.Owned(3000014);

        game.EnterVillage();
        Visit.Meet(game, End);
        game.PressBack();
        game.Wait(1);
        game.Press(Reward);
        Visit.SendAway(game);
        Assert.Equal(medals + 1, Story.Owned(3000014));
        game.EnterBoard();
        Visit.SendAway(game);
        SceneFsm.mInstance.BackHome();
        game.WaitFor(() => Story.Owned(3000014) == medals + 2, "the end of the other race");
        Assert.Null(Race.CheckActivityEnd());
    }

    /// <summary>Third on an evening with a clock that is ahead, first when the race is really over.</summary>
    [Fact]
    public void A_race_that_a_wrong_clock_has_ended_goes_on_and_pays_each_place_once()
    {
        using var game = Story.AtHome();
        Visit.Announce(Tables, "saturday", game.Runtime.Clocks.DeviceTime, days: 1);
        Race.Record.CurScore = 300;
        var prizes = new[] { 3, 1 }.Select(static place => DailyRankModel.GetRankReward(place, Race.Record)[0]).ToList();
        var before = prizes.ConvertAll(static prize => Story.Owned(prize.id));
        foreach (var (ahead, rivals) in new (int, int[])[] { (2, [400, 350, 20, 10]), (2, [200, 150, 20, 10]), (2, [200, 150, 20, 10]) })
        {
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(ahead);
            var race = Race.CheckActivityEnd()!;
            foreach (var (robot, score) in race.Robots.Zip(rivals))
                robot.CurScore = score;
            Race.Settle(race);
            Assert.Null(Race.CheckActivityEnd());
            game.Runtime.Clocks.DeviceShift -= TimeSpan.FromDays(ahead);
            Race.UpdateActivityState();
            Assert.True(Race.IsOpenActivity());
        }
        Assert.Equal(before.ConvertAll(static count => count + 1), prizes.ConvertAll(static prize => Story.Owned(prize.id)));
    }

    [Fact]
    public void Nobody_hears_of_races_that_ended_before_they_were_open_to_him()
    {
        using var game = Story.AtTheDoor();
        SampleGame.FillOrders(Race.Unlock.Needed - 80);
        SailTwice(game);
        SampleGame.FillOrders(Race.Unlock.Needed);
        Assert.Null(Race.CheckActivityEnd());
    }

    [Fact]
    public void Who_hears_of_two_lost_races_at_once_meets_weaker_rivals_all_the_same()
    {
        using var game = Story.AtTheDoor();
        SailTwice(game);
        var group = Saved.Home.DailyRankGroup;
        var before = group.DifficultyId;
        // Who has not rowed has lost nothing.
        Assert.Null(Race.CheckActivityEnd());
        foreach (var race in group.DailyRanks.Values)
            race.CurScore = 1;
        while (Race.CheckActivityEnd() is { } lost)
        {
            Race.UpdateRobotInfo(isMandatory: true, lost);
            Assert.InRange(Race.Settle(lost), 4, 5);
        }
        Assert.Equal(2, group.LostCount);
        Visit.Announce(Tables, "next", game.Runtime.Clocks.DeviceTime, days: 1);
        Assert.Equal((before - 1, 0), (group.DifficultyId, group.LostCount));
    }

    /// <summary>Two races begin and end while the player does nothing.</summary>
    static void SailTwice(Story game)
    {
        foreach (var id in new[] { "wednesday", "saturday" })
        {
            Visit.Announce(Tables, id, game.Runtime.Clocks.DeviceTime, days: 1);
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(3);
        }
    }
}
