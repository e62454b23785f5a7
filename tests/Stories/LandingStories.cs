using TMatch;
using static Willowmend.Stories.FerryMoves;

namespace Willowmend.Stories;

/// <summary>The landing: from the village to the ferry and back.</summary>
public sealed class LandingStories
{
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

    /// <summary>The first pack follows a new level after a moment, in which the player goes elsewhere or has his finger on the way there.</summary>
    [Theory]
    [InlineData("TMatch", 0, Lobby + "LevelGroup/ExitButton")]
    [InlineData("TMatch", 2, Lobby + "LevelGroup/ExitButton")]
    [InlineData("Play", 2, "MergeMain/Root/BottomGroup/BackBtn")]
    public void An_offer_does_not_follow_the_player_out_of_the_village_but_waits_there(string button, double seconds, string wayBack)
    {
        const string Pack = "UIPopupIcebreakingPack";
        button = "UIHomeMain/Root/BottomGroup/Middle/" + button;
        using var game = Story.AtTheDoor();
        SampleGame.FillOrders(160);
        (Saved.Home.HasBeenHome, Saved.TMatch.IsUnlock) = (true, true);
        Saved.Home.Level = GlobalConfigManager.Instance.GetNumValue("icebreak_pack_unlock") - 1;
        game.EnterVillage();
        game.WaitFor(() => BackHomeControl.isFristPopUI, "the end of the arrival");
        Saved.Home.Exp = ExperenceModel.Instance.GetCurrentLevelTotalExp();
        game.Press("UICurrencyGroup/Root/ResourcesGroup/Slider/ButtonAdd");
        game.Press("UIPopupMergeLevelTipsShow/Root/ContentGroup/Button");
        game.WaitFor(() => game.CanTouch(button), "the way out");
        game.Hold(Interface.ToScreen(TutorialMask.Middle(game.See(button)!)), seconds);
        game.WaitFor(() => game.See(wayBack) != null, "the other place");
        Assert.DoesNotContain(Pack, Visit.SendAway(game));

        game.Press(wayBack);
        Visit.Meet(game, Pack);
    }

    [Fact]
    public void A_new_level_is_not_celebrated_behind_the_curtain_of_the_ferry_but_when_the_player_is_back()
    {
        const string News = "UIPopupMergeLevelTipsShow";
        using var game = Story.AtHome();
        Saved.TMatch.IsUnlock = true;
        game.WaitFor(() => game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/TMatch"), "the way to the ferry");
        Saved.Home.Exp = ExperenceModel.Instance.GetCurrentLevelTotalExp();
        game.Press("UICurrencyGroup/Root/ResourcesGroup/Slider/ButtonAdd");
        game.ReachLanding();
        Assert.Empty(Visit.SendAway(game));

        game.Press(Lobby + "LevelGroup/ExitButton");
        game.Press(News + "/Root/ContentGroup/Button");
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

    /// <summary>In the last hours of a week, on a device that is its own server. The clock shows the next week, or the same one of next year.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(364 * 24)]
    public void A_clock_that_is_ahead_for_a_moment_takes_no_bottles(int hours)
    {
        using var game = Story.AtTheDoor(withServer: true, at: new(2026, 1, 26, 3, 0, 0, TimeSpan.Zero));
        game.EnterVillage();
        game.WaitFor(WeeklyChallengeController.IsOpen, "the week");
        Saved.TMatch.MainLevel = 12;
        WeeklyChallengeController.Instance.Look();
        (Week.CurCollectItemNum, Week.CurLevel, Week.CurClaimCnt) = (20, 4, 3);
        Move(hours);
        game.WaitFor(static () => Week.CurCollectItemNum == 0, "another week");
        Move(-hours);
        game.WaitFor(static () => Week.CurCollectItemNum == 20, "the week that it is");
        Assert.Equal((3, 4, 3), (Week.CurWeekId, Week.CurLevel, Week.CurClaimCnt));

        void Move(int by)
        {
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromHours(by);
            // Until then the last answer counts.
            game.Wait(300);
            ActivityManager.Instance.RequestActivityInfosFromServer();
        }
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
        Assert.False(OutsideGuide.DecoGuideManager.Instance.GetGuideState(10113));
    }

    /// <summary>The new language leads through the door.</summary>
    [Fact]
    public void Who_changes_the_language_on_the_ferry_finds_its_curtain_closed_on_the_next_way_there()
    {
        const string Way = "UIHomeMain/Root/BottomGroup/Middle/TMatch";
        using var game = Story.AtHome();
        game.ReachLanding();
        game.Press("UILobbyMain/TopPanelHome/ButtonSet");
        game.Press("UIPopupSet/Root/Rows/Ways/LanguageButton");
        game.WaitFor(() => game.See("UIPopupLanguage/Root/Languages") != null, "the languages");
        game.Press(game.See("UIPopupLanguage/Root/Languages")!.GetAllBelow<Button>().Last().Object);
        game.Press("UIPopupLanguage/Root/OKButton");
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the door");
        game.EnterVillage();
        Visit.SendAway(game);

        game.Press(Way);
        game.WaitFor(() => game.See("TMLoading1") != null, "the curtain");
        game.Wait(0.5);
        var element = game.Runtime.Interface.ElementAt(Interface.ToScreen(TutorialMask.Middle(game.See(Way)!)));
        Assert.True(element?.IsBelow(game.See("TMLoading1")!), $"Over the curtain lies {element?.Path}");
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
