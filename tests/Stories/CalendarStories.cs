namespace Willowmend.Stories;

/// <summary>What comes up by itself in the first days.</summary>
public class CalendarStories
{
    const int Visits = 4, MostWindows = 2;

    /// <summary>Level and filled orders on each day, for who comes four times a day.</summary>
    static readonly (int Level, int Orders)[] days =
    [
        (8, 60), (9, 85), (10, 105), (11, 125), (12, 145), (13, 160), (13, 180), (14, 195), (15, 215), (16, 230), (16, 245), (17, 260), (17, 275), (18, 290), (18, 305),
        (18, 320),
    ];

    /// <summary>What asks for money.</summary>
    static readonly string[] offers = ["UIPopupIcebreakingPack", "UIPopupIcebreakingPackLow", "UIMasterCard", "UIPopupPigBox", "UIPopupPayRebateLocal", "UIDailyPack"];

    /// <summary>What the player reaches by answering another window.</summary>
    static readonly string[] ledTo = ["UIClimbTreeMain", "UIGarageCleanupMain"];

    [Fact]
    public void For_two_days_there_are_only_presents_then_one_new_thing_follows_the_other()
    {
        using var game = Story.AtHome(withServer: true);
        var firstSeen = new Dictionary<string, int>();
        for (var day = 1; day <= days.Length; day++)
        {
            var offered = new List<string>();
            Saved.Home.Level = days[day - 1].Level;
            SampleGame.FillOrders(days[day - 1].Orders);
            for (var visit = 0; visit < Visits; visit++)
            {
                game.EnterBoard();
                var onBoard = Visit.SendAway(game);
                SceneFsm.mInstance.BackHome();
                game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
                var atHome = Visit.SendAway(game);
                Assert.True(onBoard.Count <= 1 && atHome.Count <= MostWindows, $"On day {day} come {string.Join(", ", onBoard.Concat(atHome))}");
                foreach (var window in onBoard.Concat(atHome))
                    firstSeen.TryAdd(window, day);
                offered.AddRange(onBoard.Concat(atHome).Intersect(offers));
            }
            Assert.True(offered.Count <= 1, $"On day {day} come {string.Join(", ", offered)}");
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        }
        Assert.Equal(
            ["UIDailyBouns 1", "UIPopupEnergyTorrentStart 3", "UIPopupBattlePassStart 5", "UIBattlePassMain 6", "UIPopupIcebreakingPack 6",
            "UIPopupIcebreakingPackLow 9", "UIPopupPayRebateLocal 13", "UIMasterCard 15"],
            firstSeen.OrderBy(static seen => seen.Value).ThenBy(static seen => seen.Key, StringComparer.Ordinal).Select(static seen => $"{seen.Key} {seen.Value}"));
    }

    [Fact]
    public void In_four_weeks_each_visitor_is_announced_and_no_arrival_is_a_flood()
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = 20;
        SampleGame.FillOrders(400);
        var seen = new HashSet<string>();
        for (var day = 1; day <= 28; day++)
        {
            game.Skip(TimeSpan.FromDays(1));
            SceneFsm.mInstance.BackToLogin();
            game.EnterVillage();
            var first = Visit.AnswerAll(game, ledTo.Contains);
            game.EnterBoard();
            Visit.AnswerAll(game, ledTo.Contains);
            SceneFsm.mInstance.BackHome();
            game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
            var second = Visit.AnswerAll(game, ledTo.Contains);
            Assert.True(first.Count <= 3 && second.Count <= 3, $"On day {day} come {string.Join(", ", first)} and then {string.Join(", ", second)}");
            Assert.True(first.Concat(second).Intersect(offers).Count() <= 1, $"On day {day} come {string.Join(", ", first.Concat(second))}");
            seen.UnionWith(first);
            seen.UnionWith(second);
        }
        Assert.Superset(new HashSet<string> { "UIClimbTreeStart", "UIDogStart", "UIPopupGarageCleanupStart", "UIPopupLevelRankingStart" }, seen);
    }
}
