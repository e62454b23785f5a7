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

    /// <summary>On this day a round of events begins.</summary>
    static readonly DateTimeOffset monday = new(2026, 1, 5, 17, 0, 0, TimeSpan.Zero);

    /// <summary>What announces each event, and whether the player could take part in it.</summary>
    static readonly (string Window, Func<bool> IsThere)[] visitors =
    [
        ("UIPopupBattlePassStart", static () => BattlePassModel.Instance.IsOpened()), ("UIClimbTreeStart", static () => ClimbTreeModel.Instance.IsOpened()),
        ("UIDogStart", static () => DogHopModel.Instance.IsOpenActivity()), ("UIPopupLevelRankingStart", static () => DailyRankModel.Instance.IsOpenActivity()),
        ("UIPopupGarageCleanupStart", static () => GarageCleanupModel.Instance.IsOpened()), ("UIPopupMermaidStartPreview", static () => MermaidModel.Instance.IsOpened()),
    ];

    /// <summary>What the player reaches by answering another window.</summary>
    static readonly string[] ledTo = ["UIClimbTreeMain", "UIGarageCleanupMain", "UIStory"];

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
                game.Runtime.Clocks.DeviceShift += TimeSpan.FromHours(12.0 / Visits);
            }
            Assert.True(offered.Count <= 1, $"On day {day} come {string.Join(", ", offered)}");
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromHours(12);
        }
        Assert.Equal(
            ["UIDailyBouns 1", "UIPopupEnergyTorrentStart 3", "UIPopupBattlePassStart 5", "UIBattlePassMain 6", "UIPopupIcebreakingPack 6",
            "UIPopupIcebreakingPackLow 9", "UIDailyPack 10", "UIPopupPayRebateLocal 13", "UIMasterCard 15"],
            firstSeen.OrderBy(static seen => seen.Value).ThenBy(static seen => seen.Key, StringComparer.Ordinal).Select(static seen => $"{seen.Key} {seen.Value}"));
    }

    /// <summary>Summer time comes and goes, at midnight too, and half an hour of it; and a year ends.</summary>
    [Theory]
    [InlineData("Europe/Berlin", "2026-03-27")]
    [InlineData("America/Santiago", "2026-04-03")]
    [InlineData("America/Santiago", "2026-09-04")]
    [InlineData("Australia/Lord_Howe", "2026-10-02")]
    [InlineData("Pacific/Apia", "2026-12-30")]
    public void Each_day_of_the_players_own_begins_once(string place, string first)
    {
        using var game = Story.AtTheDoor();
        game.Runtime.Clocks.Zone = TimeZoneInfo.FindSystemTimeZoneById(place);
        var begin = DateTimeOffset.Parse(first + "T00:10:00Z", CultureInfo.InvariantCulture);
        game.SetClocks(begin);
        Visit.Announce(BattlePassConfigManager.Instance, "fair", begin, days: 20);
        Saved.Home.Level = 20;
        game.EnterVillage();
        SampleGame.FillOrders(300);
        DailyRVModel.Instance.LevelPassed4RVShop();
        Assert.True(MasterCardModel.Instance.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(4501)!));
        var (days, presents, tasks, gems) = (new HashSet<DateTime>(), 0, 0, 0);
        var (goals, films, visits) = (new HashSet<long>(), new HashSet<long>(), new HashSet<long>());
        for (var half = 0; half < 5 * 48; half++)
        {
            days.Add(Time.DeviceNow.Date);
            var day = (DailyBonusModel.Instance.CheckConsecutiveLoginDays() + 6) % 7 + 1;
            presents += DailyBonusModel.Instance.ClaimBonus(day) ? 1 : 0;
            tasks += BattlePassTaskModel.Instance.Refresh() ? 1 : 0;
            gems += MasterCardModel.Instance.GetDailyReward() ? 1 : 0;
            CustomTaskModel.Instance.CheckEnd();
            goals.Add(Saved.Home.CustomTask.DailyTaskData.StartActivityTime);
            TaskStatisticsModel.Instance.AddStatistics("visits", TaskStatisticsModel.CustomType.continuousLogin, 1);
            visits.Add(TaskStatisticsModel.Instance.GetDetailedNum("visits", TaskStatisticsModel.CustomType.continuousLogin));
            DailyRVModel.Instance.UpdateRVShopState();
            films.Add(Saved.Home.AdData.RVShopOpenTime);
            game.Skip(TimeSpan.FromMinutes(30));
        }
        Assert.Equal((days.Count, days.Count, days.Count, days.Count), (presents, goals.Count, films.Count, visits.Count));
        Assert.Equal((days.Count - 1, days.Count - 1, days.Count), (tasks, gems, Saved.Home.DailyBonus.ConsecutiveLoginDays));
    }

    /// <summary>Somebody comes every day, every third one, on Saturdays, or every two months for a moment.</summary>
    [Theory]
    [InlineData(1, 28)]
    [InlineData(3, 9)]
    [InlineData(7, 9)]
    [InlineData(60, 5)]
    public void Each_visitor_who_is_there_is_announced_before_long_and_no_arrival_is_a_flood(int daysBetween, int visits)
    {
        using var game = Story.AtTheDoor(withServer: true);
        SampleGame.RestoreVillage(areas: 2, look: 0);
        SampleGame.FillOrders(400);
        (Saved.Home.Level, Saved.Home.HasBeenHome) = (20, true);
        var (there, seen) = (new HashSet<string>(), new HashSet<string>());
        for (var visit = 0; visit < visits; visit++)
        {
            var day = 5 + visit * daysBetween;
            game.SetClocks(monday.AddDays(day));
            if (visit > 0)
                SceneFsm.mInstance.BackToLogin();
            game.EnterVillage();
            var first = Visit.AnswerAll(game, ledTo.Contains);
            there.UnionWith(visitors.Where(static visitor => visitor.IsThere()).Select(static visitor => visitor.Window));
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
        Assert.Empty(there.Except(seen));
    }
}
