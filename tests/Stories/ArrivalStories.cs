namespace Willowmend.Stories;

/// <summary>What comes up by itself when the player comes home.</summary>
public sealed class ArrivalStories
{
    public static TheoryData<string> Announcements =>
    [
        UINameConst.UIClimbTreeStart, UINameConst.UIDogStart, UINameConst.UIPopupBattlePassStart, UINameConst.UIEasterStart, UINameConst.UIPopupMermaidDouble,
        UINameConst.UIPopupGarageCleanupStart,
    ];

    [Fact]
    public void A_player_who_stays_is_asked_two_favours_once_and_is_thanked_for_one()
    {
        using var game = Story.AtHome();
        SampleGame.FillOrders(400);
        PayRebateLocalModel.Instance.Record.IsCliam = true;
        var gems = UserData.Instance.GetRes((int)UserData.ResourceId.Diamond);

        Return(game);
        game.Wait(3);
        Assert.Null(TopWindow());
        OpenPages();
        Return(game);
        game.WaitFor(() => game.See("UIPopupRateUs") != null, "the first question");
        game.Wait(1);
        Assert.Null(game.See("UIPopupLikeUs"));
        game.PressBack();
        game.WaitFor(() => game.See("UIPopupLikeUs") != null, "the second one");
        game.Press("UIPopupLikeUs/Root/FirstButton");
        Assert.Equal("https://willowmend.example/friends", game.Runtime.Shell.LastAddress);
        game.WaitFor(() => game.See("UIPopupReward") != null, "the thanks");
        Assert.Equal(gems + 10, UserData.Instance.GetRes((int)UserData.ResourceId.Diamond));
        game.Wait(1);
        game.Press("UIPopupReward/Root/getRward");
        game.Wait(5);

        // Whoever left without an answer has given one.
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        Return(game);
        game.Wait(3);
        Assert.Null(TopWindow());
        Assert.True(UIRoot.Instance.EnableEventSystem);
    }

    [Fact]
    public void Whoever_writes_what_is_missing_is_asked_nothing_else_meanwhile()
    {
        using var game = Story.AtHome();
        SampleGame.FillOrders(400);
        OpenPages();
        Return(game);
        game.Press("UIPopupRateUs/Root/LaterButton");
        game.WaitFor(() => game.See("UIPopupRateUs") == null, "the question to go");
        game.Wait(1);
        Assert.IsType<UIPopupContactUsController>(TopWindow());
    }

    [Fact]
    public void A_new_player_meets_no_window_that_he_did_not_ask_for()
    {
        using var game = Story.AtHome();
        for (var minute = 0; minute < 10; minute++)
        {
            game.Wait(30);
            Assert.Null(TopWindow());
            game.EnterBoard();
            game.Wait(30);
            Assert.Null(TopWindow());
            SceneFsm.mInstance.BackHome();
            game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
        }
    }

    /// <summary>Each feature names the places of its own windows; together they make this order. Nothing is new here.</summary>
    [Fact]
    public void What_is_owed_comes_up_first_and_what_asks_for_money_last()
    {
        using var game = Story.AtHome();
        Assert.Equal(
            """
            UIPopupMail UIDailyBouns UIPopupReward UIPopupActivityUnCollectReward UIPopupPayRebate UIPopupBattlePassEnd UIEasterEnd UIPopupLevelRankingMain UIDogMain
            UIPopupRateUs UIPopupGarageCleanupEnd UIPopupMermaidMain UIPopupBattlePassRefresh UIPopupLikeUs
            UIBattlePassMain UIDogMain UIPopupGarageCleanupStart UIPopupLevelRankingShow UIEasterMain UIDailyRV UIClimbTreeStart UIPopupMermaidDouble
            UIPopupPayRebate UIPopupPayRebateLocal UIMasterCard UIPopupIcebreakingPack UIPopupIcebreakingPackLow UIDailyPack
            UIEasterPack UISealPack UIDolphinPack UIEasterShop UIMasterCard
            """.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries), Order(static turn => turn.BackHome));
        Assert.Equal(
            """
            UIDailyBouns UIPopupReward UIPopupPayRebate UIPopupBattlePassEnd UIEasterEnd UIPopupLevelRankingMain UIDogMain
            UIPopupGarageCleanupEnd UIPopupMermaidMain UIPopupBattlePassRefresh UIBattlePassMain UIPopupMermaidDouble
            UIDogMain UIEasterMain UIPopupLevelRankingShow UIPopupGarageCleanupStart UIClimbTreeStart UIPopupIcebreakingPack
            """.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries), Order(static turn => turn.FirstHome));
        Assert.Equal(["UIPopupMermaidMain", "UIPopupEnergyTorrentMain"], Order(static turn => turn.EnterGame));
        Assert.Equal(["UIPopupIcebreakingPack", "UIDailyPack", "UIBattlePassMain", "UIClimbTreeStart"], Order(static turn => turn.LevelUp));

        static IEnumerable<string> Order(Func<AutoPopUI, int?> occasion) => BackHomeControl.QueueOf(occasion).Select(static turn => turn.Windows[0].Split('/')[^1]);
    }

    /// <summary>To somebody who has been away for a day and for whom all is open, much could be shown.</summary>
    [Fact]
    public void No_more_than_one_window_waits_at_the_board_two_at_home_and_three_after_a_start()
    {
        using var first = Story.AtHome(withServer: true);
        Saved.Home.Level = 20;
        SampleGame.FillOrders(400);
        first.EnterBoard();
        Assert.Equal(1, CountWindows(first));
        SceneFsm.mInstance.BackHome();
        Assert.Equal(2, CountWindows(first));

        using var game = first.StartAgain();
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        game.EnterVillage();
        Assert.Equal(3, CountWindows(game));
    }

    [Theory]
    [MemberData(nameof(Announcements))]
    public void What_tells_of_an_event_goes_with_it(string window)
    {
        using var game = Story.AtHome();
        foreach (var kind in (EventConfigManager[])[ClimbTreeConfigManager.Instance, DogHopeConfigManager.Instance, BattlePassConfigManager.Instance, GarageCleanupConfigManager.Instance, EasterConfigManager.Instance])
            Visit.Announce(kind, "spring", game.Runtime.Clocks.DeviceTime, days: 1);
        SampleGame.Announce(MultipleScoreModel.Instance, hours: 24, "{}");
        Visit.SendAway(game);
        UIManager.Instance.OpenHomeWindow(window);
        game.Wait(3);
        Assert.NotNull(UIManager.Instance.GetOpenedWindowByPath(window));

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(2);
        game.Wait(3);
        Assert.Null(UIManager.Instance.GetOpenedWindowByPath(window));
    }

    /// <summary>All that he took part in is over, and as much has begun anew.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(14)]
    [InlineData(40)]
    [InlineData(200)]
    public void Whoever_was_away_meets_three_windows_at_most_and_one_that_asks_for_money(int days)
    {
        using var first = Story.AtTheDoor();
        AnnounceAll(first, "before");
        GarageCleanupModel.Instance.StartActivity();
        (GarageCleanupModel.Instance.GetBoard().Items[0].State, DailyRankModel.Instance.Record.CurScore) = (1, 1);
        BattlePassModel.Instance.RecordShowStart();
        BattlePassModel.Instance.AddScore(40);
        ClimbTreeModel.Instance.AddScore(30);
        first.EnterVillage();
        Visit.SendAway(first);

        using var game = Visit.Again(first, first.Runtime.Clocks.DeviceTime.AddDays(days));
        AnnounceAll(game, "after");
        game.EnterVillage();
        var seen = Visit.AnswerAll(game, IsAnswer);
        Assert.InRange(seen.Count, 1, 3);
        Assert.InRange(seen.Count(MonthStories.Offers.Contains), 0, 1);
        Assert.True(GarageCleanupModel.Instance.EndedRun() != null || DailyRankModel.Instance.CheckActivityEnd() != null, "All ends were told at once");
        // However often he goes to the board and back in the minutes after it, more come only where something is owed to him.
        for (var trip = 0; trip < 3; trip++)
        {
            game.EnterBoard();
            seen.AddRange(Visit.AnswerAll(game, IsAnswer));
            SceneFsm.mInstance.BackHome();
            game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
            seen.AddRange(Visit.AnswerAll(game, IsAnswer));
        }
        Assert.InRange(seen.Except(["UIPopupLevelRankingMain", "UIPopupBattlePassEndBuy"]).Count(), 1, 3);

        static bool IsAnswer(string window) => window is "UIGarageCleanupMain" or "UIClimbTreeMain";

        static void AnnounceAll(Story game, string run)
        {
            foreach (var kind in (ReadOnlySpan<EventConfigManager>)[GarageCleanupConfigManager.Instance, DailyRankConfigManager.Instance, BattlePassConfigManager.Instance, ClimbTreeConfigManager.Instance])
                Visit.Announce(kind, run, game.Runtime.Clocks.DeviceTime, days: 1);
        }
    }

    [Fact]
    public void The_end_of_an_event_is_read_before_anything_else_comes_up()
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = 20;
        Visit.Announce(DailyRankConfigManager.Instance, "race", game.Runtime.Clocks.DeviceTime, days: 1);
        game.EnterBoard();
        Visit.SendAway(game);
        DailyBonusModel.Instance.ClaimBonus(1);
        Visit.SendAway(game);
        (DailyRankModel.Instance.Record.CurScore, DailyRankModel.Instance.Record.ActiveEndTime) = (1, (ulong)game.Runtime.Clocks.DeviceTime.ToUnixTimeMilliseconds() - 1);

        SceneFsm.mInstance.BackHome();
        game.WaitFor(() => game.See("UIPopupLevelRankingMain") != null, "the end of the race");
        game.Wait(5);
        Assert.IsType<UIPopupLevelRankingMainController>(TopWindow());
        Assert.True(game.CanTouch("UIPopupLevelRankingMain/Root/MainGroup/PlayButton"));
    }

    [Fact]
    public void What_the_player_has_looked_at_comes_up_by_itself_on_another_day()
    {
        using var game = Story.AtHome();
        Visit.Announce(DogHopeConfigManager.Instance, "walk", game.Runtime.Clocks.DeviceTime, days: 6);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain);
        game.Wait(1);
        game.PressBack();
        Return(game);
        Assert.DoesNotContain("UIDogMain", Visit.SendAway(game));

        game.Skip(TimeSpan.FromDays(1));
        Return(game);
        Visit.Meet(game, "UIDogMain");
    }

    /// <summary>He sees the countdown in the morning, and by the evening it has begun.</summary>
    [Theory]
    [InlineData("UIPopupMermaidStartPreview")]
    [InlineData("UIEasterStart")]
    public void Who_saw_an_event_announced_is_invited_on_the_same_day(string window)
    {
        using var game = Story.AtTheDoor(at: new(2026, 1, 23, 9, 0, 0, TimeSpan.Zero));
        SampleGame.RestoreVillage(areas: 2, look: 1);
        Visit.Announce(window == "UIEasterStart" ? EasterConfigManager.Instance : MermaidConfigManager.Instance, "spring", game.Runtime.Clocks.DeviceTime.AddHours(-20), days: 10);
        game.EnterVillage();
        Visit.Meet(game, window);
        game.Wait(1);
        Assert.Null(game.See(window + "/Root/Button"));
        game.PressBack();
        Visit.SendAway(game);

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromHours(8);
        Return(game);
        Visit.Meet(game, window);
        game.Wait(1);
        Assert.NotNull(game.See(window + "/Root/Button"));
    }

    [Fact]
    public void What_a_new_level_brings_comes_before_all_that_waits_at_home()
    {
        using var game = Story.AtTheDoor();
        Visit.Announce(DogHopeConfigManager.Instance, "walk", game.Runtime.Clocks.DeviceTime, days: 6);
        Visit.Announce(ClimbTreeConfigManager.Instance, "spring", game.Runtime.Clocks.DeviceTime, days: 6);
        UserData.Instance.AddRes((int)UserData.ResourceId.Exp, ExperenceModel.Instance.GetCurrentLevelTotalExp(), default);
        game.EnterVillage();

        Assert.Equal(["UIPopupMergeLevelTipsShow", "UIClimbTreeStart", "UIDailyPack", "UIDogStart"], Visit.SendAway(game).Take(4));
    }

    [Fact]
    public void What_belongs_to_the_village_does_not_follow_the_player_to_the_board()
    {
        using var first = Story.AtTheDoor();
        Visit.Announce(ClimbTreeConfigManager.Instance, "spring", first.Runtime.Clocks.DeviceTime, days: 6);
        first.EnterVillage();
        Visit.Meet(first, "UIClimbTreeStart");
        first.Press("UIClimbTreeStart/Root/Button");
        first.Press("UIClimbTreeMain/Root/Button");
        AssertQuietBoard(first);

        // Who left in the middle of a lesson is taken back to it.
        Saved.Home.IsBackGame = true;
        using var game = first.StartAgain();
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        game.Press("UILogin/PlayButton");
        AssertQuietBoard(game);

        static void AssertQuietBoard(Story game)
        {
            game.WaitFor(() => game.Scene == StatusType.Game, "the board");
            game.Wait(1);
            Assert.DoesNotContain(BackHomeControl.QueueOf(static turn => turn.FirstHome), static turn => turn.IsOpen);
        }
    }

    [Fact]
    public void News_of_the_server_greet_who_comes_back()
    {
        using var first = Story.AtHome(withServer: true);
        using var game = first.StartAgain(folder =>
        {
            var live = Path.Combine(folder, "server", "live");
            Directory.CreateDirectory(Path.Combine(live, "announcements"));
            Directory.CreateDirectory(Path.Combine(live, "pictures"));
            File.WriteAllBytes(Path.Combine(live, "pictures", "pond.png"), PictureFile.Png(2, 1, [.. Enumerable.Repeat((byte)255, 8)]));
            File.WriteAllText(Path.Combine(live, "announcements", "pond.json"),
                """{"picture":"pond.png","condition":{"isPaid":false},"texts":{"en":{"title":"The pond","message":"The pond has a swan now."}}}""");
        });
        game.WaitFor(() => NewEventModel.Instance.wwwImage != null, "the picture");
        game.EnterVillage();

        game.WaitFor(() => game.See("UIPopupNewEvent") != null, "the news");
        Assert.Equal("The pond has a swan now.", game.Read("UIPopupNewEvent/Root/MiddleGroup/TextGroup/Text1"));
        game.Wait(1);
        game.PressBack();
        game.WaitFor(() => BackHomeControl.isFristPopUI, "the village to go on");
        Assert.False(NewEventModel.Instance.GetOpenState());
    }

    /// <summary>Closes what comes up by itself until nothing has come for a while.</summary>
    static int CountWindows(Story game)
    {
        var count = 0;
        for (var quiet = 0; quiet < 20; quiet++)
        {
            game.Wait(0.2);
            if (TopWindow() is not { } window)
                continue;
            (quiet, count) = (0, count + 1);
            for (; window.Exists() && window.IsWindowOpened; game.Wait(0.6))
                game.PressBack();
        }
        return count;
    }

    static UIWindow? TopWindow() =>
        UIManager.Instance.GetTopPopUp() is { } window and not MergeMainController ? window : null;

    /// <summary>The game has its pages, to which nobody is asked before.</summary>
    static void OpenPages()
    {
        foreach (var key in (string[])["gpstore_url", "like_us_facebook_url"])
            GlobalConfigManager.Instance.GetNumber(key)!.value = "https://willowmend.example/friends";
    }

    /// <summary>Goes to the board and comes back.</summary>
    static void Return(Story game)
    {
        game.EnterBoard();
        SceneFsm.mInstance.BackHome();
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
    }
}
