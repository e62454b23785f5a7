using TMatch;

namespace Willowmend.Stories;

/// <summary>The landing: from the village to the ferry and back, and what happens there after a level.</summary>
public sealed class LandingStories
{
    const string Lobby = "UILobbyMain/ScrollView/Viewport/Root/Main/", LevelButton = Lobby + "LevelGroup/LevelButton";
    const string CoinCount = "UILobbyMain/TopPanelHome/Root/CurrencyGroup/CurrencyCoin/CountText";

    static StorageWeeklyChallenge Week => Saved.TMatch.WeeklyChallenge;
    static StorageLevelChest LevelChest => Saved.TMatch.LevelChest;
    static StorageStarChest StarChest => Saved.TMatch.StarChest;

    static int Coins() => ItemModel.Instance.GetNum((int)ResourceId.TMCoin);

    [Fact]
    public void From_the_village_through_the_first_level_and_home()
    {
        using var game = Story.AtHome();
        game.ReachLanding();
        Assert.Equal("1", game.Read(Lobby + "LevelGroup/LevelNumber/NumberText"));
        Assert.Equal(("5", "200"), (game.Read("UILobbyMain/TopPanelHome/Root/CurrencyGroup/CurrencyLive/CountText"), game.Read(CoinCount)));

        game.WinFromLanding();
        Assert.Equal("2", game.Read(Lobby + "LevelGroup/LevelNumber/NumberText"));

        game.Press(Lobby + "LevelGroup/ExitButton");
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
        // Two fingers bring the village closer.
        Assert.True(game.Runtime.Input.TakesManyTouches);
        game.Press("UIHomeMain/Root/BottomGroup/Middle/TMatch");
        game.WaitFor(() => game.Scene == StatusType.TripleMatchEntry, "the landing");
    }

    /// <summary>The price of a place comes up while the finger is on the ferry.</summary>
    [Fact]
    public void Who_leaves_a_place_on_offer_for_the_ferry_finds_it_marked_when_he_is_back()
    {
        const int mailbox = 101001;
        const string ferry = "UIHomeMain/Root/BottomGroup/Middle/TMatch";
        using var game = Story.AtHome();
        Saved.TMatch.IsUnlock = true;
        game.WaitFor(() => game.CanTouch(ferry), "the ferry");
        var (hand, place) = (new Hand(game.Runtime), DecoManager.Instance.FindNode(mailbox)!);
        DecoManager.Instance.SelectNode(place);
        hand.Press(game.See(ferry)!);
        game.WaitFor(() => AnimControlManager.Instance.IsShow(AnimKey.Der_BuyNode), "the price");
        hand.Release();

        game.Press(Lobby + "LevelGroup/ExitButton");
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
        game.Press(NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, place)!.Object);
    }

    [Fact]
    public void The_back_key_leads_nowhere_while_a_curtain_covers_the_way()
    {
        using var game = Story.AtHome();
        Saved.TMatch.IsUnlock = true;
        foreach (var (button, place) in (ReadOnlySpan<(string, StatusType)>)[("UIHomeMain/Root/BottomGroup/Middle/TMatch", StatusType.TripleMatchEntry), (Lobby + "LevelGroup/ExitButton", StatusType.BackHome)])
        {
            game.Press(button);
            game.Wait(0.5);
            game.PressBack();
            game.WaitFor(() => game.Scene == place, $"{place}");
            Assert.Null(game.See("UIPopupNotice"));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_place_that_was_touched_on_the_way_out_is_not_offered_on_the_landing(bool isWanted)
    {
        const string Panel = "UIHomeMain/Root/Views/UIDecorationMain/RenovationTask/ButtonGroup/StartButton";
        using var game = Story.AtHome();
        SampleGame.FillPurse();
        Saved.TMatch.IsUnlock = true;
        game.WaitFor(() => game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/TMatch"), "the way to the ferry");
        game.Do(() => DecoManager.Instance.SelectNode(DecoManager.Instance.CurrentWorld!.GetSuggestNode()!, isWanted));
        game.ReachLanding();
        // The windows of village and ferry change places with it.
        game.Press("UILobbyMain/TopPanelHome/ButtonSet");
        game.Press("UIPopupSet/Root/CloseButton");
        game.Wait(1);
        Assert.False(game.CanTouch(Panel));
    }

    [Fact]
    public void A_win_fills_both_chests_and_each_pays_once_when_it_is_opened()
    {
        using var game = Story.AtHome();
        (Saved.TMatch.MainLevel, LevelChest.TotalLevel, StarChest.TotalStars) = (7, 4, 15);
        game.ReachLanding();
        game.Press(Lobby + "ButtonGradeBox");
        game.WaitFor(() => game.See("UIGradeBox") != null, "what it waits for");
        Assert.Equal("It opens when you reach level 8.", game.Read("UIGradeBox/Root/HelpText"));
        game.Press("UIGradeBox/Root/ContinueButton");
        game.WinFromLanding();
        game.WaitFor(() => game.Read(Lobby + "ButtonStars/Bar/PlanText") == "18/20", "the stars");
        Assert.Equal((5, 18), (LevelChest.TotalLevel, StarChest.TotalStars));

        var coins = Coins();
        game.Press(Lobby + "ButtonGradeBox/ClaimButton");
        game.Press("UICommonGradeReward/ClaimButton");
        game.PressBack();
        game.WaitFor(() => game.See("UICommonGradeReward") == null, "the landing");
        Assert.Equal((0, 1, coins + 60), (LevelChest.TotalLevel, LevelChest.CurIndex, Coins()));
        game.Wait(3);
        Assert.Equal($"{coins + 60}", game.Read(CoinCount));
        Assert.Null(game.See(Lobby + "ButtonGradeBox/ClaimButton"));
    }

    [Fact]
    public void What_a_win_brings_is_there_once_whenever_the_program_was_killed()
    {
        using var game = Story.AtHome();
        Saved.TMatch.MainLevel = 7;
        game.BeginLevel(7);
        game.Win();
        game.Runtime.Preferences.SaveNow();
        using var later = game.StartAgain(isKilled: true);
        later.WaitFor(() => later.Scene == StatusType.Login, "the login");
        later.EnterVillage();
        later.ReachLanding();
        later.Wait(2);
        Assert.Equal((8, 1, 3), (Saved.TMatch.MainLevel, LevelChest.TotalLevel, StarChest.TotalStars));

        using var again = later.StartAgain(isKilled: true);
        again.WaitFor(() => again.Scene == StatusType.Login, "the login");
        again.EnterVillage();
        again.ReachLanding();
        again.Wait(2);
        Assert.Equal((8, 1, 3), (Saved.TMatch.MainLevel, LevelChest.TotalLevel, StarChest.TotalStars));
    }

    [Fact]
    public void What_a_win_brings_is_there_once_on_whichever_device_the_player_lands()
    {
        using var house = new Household();
        house.Bind("ann");
        Saved.TMatch.MainLevel = 7;
        house.Game.BeginLevel(7);
        house.Game.Win();
        foreach (var (device, word) in ((string, string)[])[("laptop", "ann"), ("", ""), ("laptop", "")])
        {
            house.Use(device);
            if (word == "")
                house.GoIn();
            else
                house.GoIn(word);
            house.Game.ReachLanding();
            house.Game.Wait(2);
            Assert.Equal((device, 8, 1, 3), (device, Saved.TMatch.MainLevel, Saved.TMatch.LevelChest.TotalLevel, Saved.TMatch.StarChest.TotalStars));
        }
    }

    [Fact]
    public void Every_star_bottle_and_coin_is_paid_once_whichever_step_after_a_win_the_program_does_not_outlive()
    {
        const int Bottle = 1901;
        const string Chest = "UICommonGradeReward", GoldenChest = "UICommonStarsReward", Reward = "UICommonWeeklyChallegeReward";
        (string Name, Action<Story> Reach)[] steps =
        [
            ("the last thing is found", static game => game.WaitFor(static () => Saved.TMatch.MainLevel == 13, "the win")),
            ("the stars are shown", static game => game.WaitFor(() => game.See("UISettlementSuccess") != null, "the stars")),
            ("the bottles fly", static game =>
            {
                game.Press("UISettlementSuccess/Root/PlayButton");
                game.WaitFor(static () => Week.CurCollectItemNum > 0, "the bottles");
                game.Wait(0.1);
            }),
            ("the bottles are paid", static game => game.WaitFor(() => game.See(Reward) != null, "the reward")),
            ("the chests fill", static game =>
            {
                game.Press(Reward + "/ContinueButton");
                game.WaitFor(static () => LevelChest.TotalLevel == 5, "the chests");
            }),
            ("a chest is open", static game => Open(game, "ButtonGradeBox", Chest)),
            ("the coins fly", static game => Take(game, Chest)),
            ("the golden chest is open", static game => Open(game, "ButtonStars", GoldenChest)),
            ("its coins fly", static game => Take(game, GoldenChest)),
        ];
        var game = Story.AtHome(withServer: true);
        try
        {
            for (var last = 0; last < steps.Length; last++)
            {
                game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
                (Saved.TMatch.MainLevel, LevelChest.TotalLevel, LevelChest.CurIndex, StarChest.TotalStars, StarChest.CurIndex) = (12, 4, 0, 18, 0);
                WeeklyChallengeController.Instance.Look();
                (Week.CurLevel, Week.CurCollectItemNum, Week.CurClaimCnt, Week.Popup) = (1, 0, 0, true);
                var coins = Coins();
                game.ReachLanding();
                game.PlayFromLanding(with: Bottle);
                foreach (var (_, reach) in steps[..(last + 1)])
                    reach(game);
                // The writing may come at any moment, so also at this one.
                game.Runtime.Preferences.SaveNow();

                game = game.StartAgain(isKilled: true);
                game.WaitFor(() => game.Scene == StatusType.Login, "the login");
                game.EnterVillage();
                game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
                game.ReachLanding();
                game.WaitFor(() => game.See(Reward) != null || game.CanTouch(LevelButton), "the landing");
                if (game.See(Reward) != null)
                    game.Press(Reward + "/ContinueButton");
                game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
                game.Wait(1);
                foreach (var (button, window) in new[] { ("ButtonGradeBox", Chest), ("ButtonStars", GoldenChest) })
                    if (game.See($"{Lobby}{button}/ClaimButton") != null)
                    {
                        Open(game, button, window);
                        Take(game, window);
                        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
                    }
                Assert.Equal((steps[last].Name, 13, (0, 1), (1, 1), (2, 1), coins + 230, 5),
                    (steps[last].Name, Saved.TMatch.MainLevel, (LevelChest.TotalLevel, LevelChest.CurIndex), (StarChest.TotalStars, StarChest.CurIndex),
                    (Week.CurLevel, Week.CurClaimCnt), Coins(), ItemModel.Instance.GetNum((int)ResourceId.TMEnergy)));
                game.Press(Lobby + "LevelGroup/ExitButton");
                game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
            }
        }
        finally
        {
            game.Dispose();
        }

        static void Open(Story game, string button, string window)
        {
            game.Press($"{Lobby}{button}/ClaimButton");
            game.Press(window + "/ClaimButton");
            game.Wait(0.5);
        }

        static void Take(Story game, string window)
        {
            game.Press(window + "/ContinueButton");
            game.Wait(0.1);
        }
    }

    [Fact]
    public void Bottles_wait_for_the_server_and_are_worth_something_even_if_the_week_ends_while_they_fly()
    {
        const int Bottle = 1901;
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 12;
        WeeklyChallengeController.Instance.Look();
        Week.Popup = true;
        game.ReachLanding();
        var (coins, announcement) = (Coins(), global::WeeklyChallengeModel.Instance.ActivityId);
        game.PlayFromLanding(Bottle);
        global::WeeklyChallengeModel.Instance.ActivityId = "";
        game.Press("UISettlementSuccess/Root/PlayButton");
        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
        Assert.Equal((1, 0), (LevelChest.TotalLevel, Week.CurCollectItemNum));

        global::WeeklyChallengeModel.Instance.ActivityId = announcement;
        game.Press("UICommonWeeklyChallegeReward/ContinueButton");
        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
        Assert.Equal((2, coins + 50), (Week.CurLevel, Coins()));

        (Week.CurLevel, Week.CurCollectItemNum) = (1, 0);
        game.PlayFromLanding(Bottle);
        game.Press("UISettlementSuccess/Root/PlayButton");
        game.WaitFor(static () => Week.CurCollectItemNum >= 3, "the bottles");
        game.Skip(TimeSpan.FromDays(7));
        APIManager.Instance.HeartBeat();
        game.WaitFor(static () => Week.CurWeekId == 4, "the next week");
        game.Wait(2);
        Assert.Equal((1, 0, coins + 100, $"{coins + 100}"),
            (Week.CurLevel, Week.CurCollectItemNum, Coins(), game.Read(CoinCount)));
    }

    [Fact]
    public void Who_comes_back_in_the_same_week_of_another_year_begins_it_anew()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 12;
        WeeklyChallengeController.Instance.Look();
        var (week, bottles) = (Week.CurWeekId, Week.CurCollectItemNum = 2);
        game.Wait(2);
        Assert.Equal(bottles, Week.CurCollectItemNum);

        game.Skip(TimeSpan.FromDays(364));
        // Until then the last answer counts.
        game.Wait(300);
        ActivityManager.Instance.RequestActivityInfosFromServer();
        game.WaitFor(static () => Week.CurCollectItemNum == 0, "the new week");
        Assert.Equal(week, Week.CurWeekId);
    }

    [Fact]
    public void Hearts_that_come_back_or_are_bought_are_counted_at_once()
    {
        const string Hearts = "UILobbyMain/TopPanelHome/Root/CurrencyGroup/CurrencyLive";
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(static () => AccountManager.Instance.HasLogin, "the server");
        game.ReachLanding();
        ItemModel.Instance.Cost((int)ResourceId.TMEnergy, 3, dispatchEvent: true);
        game.WaitFor(() => game.Read(Hearts + "/CountText") == "2", "the lost hearts");
        APIManager.Instance.SaveServerTime(APIManager.Instance.GetServerTime() + (ulong)TimeSpan.FromMinutes(31).TotalMilliseconds);
        game.WaitFor(() => game.Read(Hearts + "/CountText") == "3", "a heart that comes back");

        game.Press(Hearts);
        game.Press("UIOutLives/Root/ButtonGruop/RefillButton");
        game.WaitFor(() => game.Read(Hearts + "/CountText") == "5", "the bought hearts");
        Assert.Equal("160", game.Read(CoinCount));
    }

    [Fact]
    public void The_shop_is_a_page_of_the_landing()
    {
        using var game = Story.AtHome(withServer: true);
        game.Wait(1);
        game.ReachLanding();
        game.Press("UILobbyMain/UINavigationBar/Root/Shop");
        game.Wait(1);
        game.Press(game.See("UILobbyMain/ScrollView/Viewport/Root/UIShopMain/Goods/Viewport/Content")!.Children[0].Find("BuyButton")!);
        game.Press("UIPlayMoney/Root/PayButton");
        game.WaitFor(() => game.Read(CoinCount) == "800", "the coins");
        game.Wait(2);
        game.Press("UILobbyMain/UINavigationBar/Root/Main");
        game.Wait(1);
        Assert.True(game.CanTouch(LevelButton));
        game.PressBack();
        game.WaitFor(() => game.See("UIPopupNotice") != null, "the question whether to leave");
    }

    [Fact]
    public void Bottles_of_a_won_level_go_from_buoy_to_buoy_and_each_pays_once()
    {
        const string Gate = Lobby + "WeekChallengeGroup/", Reward = "UICommonWeeklyChallegeReward";
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 12;
        game.ReachLanding();
        game.Press("UIWeekChallenge/Root/CloseButton");
        Assert.Equal((3, true, 1, "0/3"), (Week.CurWeekId, Week.Popup, Week.CurLevel, game.Read(Gate + "Play/TaskSlider/PlanText")));

        var coins = Coins();
        game.WinFromLanding(with: 1901);
        game.Press(Reward + "/ContinueButton");
        game.WaitFor(() => game.See(Reward) == null && game.CanTouch(LevelButton), "the landing");
        Assert.Equal((2, 1, coins + 50), (Week.CurLevel, Week.CurClaimCnt, Coins()));
        Assert.Equal($"{Week.CurCollectItemNum - 3}/6", game.Read(Gate + "Play/TaskSlider/PlanText"));
        Assert.Equal(1, LevelChest.TotalLevel);
    }

    [Fact]
    public void Steps_that_were_full_when_the_program_ended_are_paid_on_the_next_visit_and_the_next_week_begins_anew()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 12;
        WeeklyChallengeController.Instance.Look();
        (Week.CurCollectItemNum, Week.Popup) = (10, true);
        game.ReachLanding();
        game.WaitFor(() => game.See("UICommonWeeklyChallegeReward") != null && UIRoot.Instance.EnableEventSystem, "the reward");
        var coins = Coins();
        Assert.Equal((2, 250), (Week.CurLevel, coins));
        game.PressBack();
        game.WaitFor(() => Week.CurLevel == 3 && game.See("UICommonWeeklyChallegeReward") != null, "the second reward");
        game.PressBack();
        game.WaitFor(() => game.CanTouch(LevelButton), "the landing");
        Assert.Equal("1/10", game.Read(Lobby + "WeekChallengeGroup/Play/TaskSlider/PlanText"));
        game.WaitFor(() => game.Read(CoinCount) == "250", "the coins");

        game.Press(Lobby + "WeekChallengeGroup/GateButton");
        game.WaitFor(() => game.See("UIWeekChallenge") != null, "the week's rewards");
        APIManager.Instance.SaveServerTime(APIManager.Instance.GetServerTime() + (ulong)TimeSpan.FromDays(7).TotalMilliseconds);
        game.WaitFor(() => game.See("UIWeekChallenge") == null, "the end of them");
        Assert.Equal((4, 1, 0), (Week.CurWeekId, Week.CurLevel, Week.CurCollectItemNum));
        Assert.Equal("0/3", game.Read(Lobby + "WeekChallengeGroup/Play/TaskSlider/PlanText"));
    }

    [Fact]
    public void The_first_bottle_lies_in_sight_and_counts()
    {
        const int Lesson = 10122, Bottle = 1901;
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 11;
        WeeklyChallengeController.Instance.Look();
        OutsideGuide.DecoGuideManager.Instance.ClearGameGuide(Lesson);
        game.BeginLevel(11);
        Assert.Equal(Lesson, OutsideGuide.DecoGuideManager.Instance.CurrentGuideId);
        game.Tap(Interface.ToScreen(TutorialMask.Middle(OutsideGuide.DecoGuideManager.Instance.FindUITarget(Lesson * 100 + 1)[0].Target!)));
        game.WaitFor(() => TMatchSystem.LevelController.LevelData.tripleItems.GetValueOrDefault(Bottle) == 1, "the bottle");
        Assert.True(OutsideGuide.DecoGuideManager.Instance.GetGuideState(Lesson));
    }

    [Fact]
    public void Whoever_comes_for_the_first_time_is_shown_the_way_into_the_first_level()
    {
        using var game = Story.AtHome();
        OutsideGuide.DecoGuideManager.Instance.ClearGameGuide(10113);
        game.ReachLanding();
        game.WaitFor(() => OutsideGuide.DecoGuideManager.Instance.CurrentGuideId == 10113, "the lesson");
        game.Wait(1);
        game.Tap(Interface.ToScreen(TutorialMask.Middle(game.See(LevelButton)!)));
        game.WaitFor(() => game.See("UILevelPreparation") != null, "the level");
        Assert.True(OutsideGuide.DecoGuideManager.Instance.GetGuideState(10113));
    }

    [Fact]
    public void Whoever_only_looks_at_the_ferry_can_go_home()
    {
        using var game = Story.AtHome();
        OutsideGuide.DecoGuideManager.Instance.ClearGameGuide(10113);
        game.ReachLanding();
        game.WaitFor(() => OutsideGuide.DecoGuideManager.Instance.CurrentGuideId == 10113, "the lesson");
        game.Wait(1);
        game.Tap(Interface.ToScreen(TutorialMask.Middle(game.See(LevelButton)!.Parent!.Find("ExitButton")!)));
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
    }

    [Fact]
    public void Going_to_and_fro_leaves_nothing_behind()
    {
        const int Rounds = 20;
        using var game = Story.AtHome();
        (Saved.TMatch.MainLevel, Saved.TMatch.IsUnlock) = (12, true);
        var places = new List<WeakReference>();
        Round();
        var before = Count();
        places.Clear();
        for (var round = 0; round < Rounds; round++)
            Round();
        Assert.Equal(before, Count());
        // What the last round showed may still be in somebody's hand.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.InRange(places.Count(static place => place.IsAlive), 0, places.Count / Rounds);

        void Round()
        {
            game.EnterBoard();
            game.Wait(1);
            game.PressBack();
            GoHome();
            game.ReachLanding();
            game.Press("UILobbyMain/TopPanelHome/ButtonSet");
            game.WaitFor(() => game.See("UIPopupSet") != null, "the settings");
            game.Wait(0.5);
            game.PressBack();
            game.WaitFor(() => game.See("UIPopupSet") == null && game.CanTouch(LevelButton), "the landing");
            Remember("UILobbyMain");
            game.Press(LevelButton);
            game.Press("UILevelPreparation/Root/Root1/PlayButton");
            game.AwaitHeap();
            game.Wait(2);
            Remember("UITMatchMain");
            places.Add(new(TMatchItemSystem.Instance.Items[0].Obj));
            ((TMatchNormalLevelController)TMatchSystem.LevelController).Abandon();
            game.WaitFor(() => game.Scene == StatusType.TripleMatchEntry, "the landing");
            game.Press(Lobby + "LevelGroup/ExitButton");
            GoHome();
        }

        void GoHome()
        {
            game.WaitFor(() => game.Scene == StatusType.BackHome && game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/TMatch"), "the village");
            game.Wait(2);
        }

        void Remember(string window) => places.Add(new(game.See(window) ?? throw new InvalidOperationException($"There is no {window}.")));

        (int Things, int Tweens, int Sounds, int Bodies, int FerryListeners, int VillageListeners) Count() =>
            (game.Runtime.Scene.Roots.Sum(Size), game.Runtime.Tweens.Count, game.Runtime.Mixer.Count, game.Runtime.Physics.Count, TMatch.EventDispatcher.Instance.Count, global::EventDispatcher.Instance.Count);

        static int Size(SceneObject thing) => 1 + thing.Children.Sum(Size);
    }
}
