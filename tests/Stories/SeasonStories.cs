namespace Willowmend.Stories;

/// <summary>Seasons from their first task to what was left behind, on a clock of their own.</summary>
public class SeasonStories
{
    const int Gems = 101, Coins = 102, Spoon = 100101;

    const string Tables = """
        {
          "battlepassconfig": [{ "id": 1, "shopItemId": 7011, "buyReward": [101, 7] }],
          "battlepassreward": [
            { "id": 1, "normalRewardId": [102], "normalRewardNum": [10], "keyRewardId": [101], "keyRewardNum": [1], "exchangeItemNum": 5 },
            { "id": 2, "normalRewardId": [102], "normalRewardNum": [20], "keyRewardId": [101], "keyRewardNum": [2], "exchangeItemNum": 10 },
            { "id": 3, "normalRewardId": [102], "normalRewardNum": [40], "keyRewardId": [101], "keyRewardNum": [4], "exchangeItemNum": 99 }],
          "battlepasstask": [
            { "id": 1, "image": "Icon_Bell", "type": 1, "number": 1, "difficulty": 1, "reward": 2 },
            { "id": 2, "image": "Icon_Bell", "type": 1, "number": 2, "difficulty": 2, "reward": 3 },
            { "id": 3, "image": "Icon_Bell", "type": 1, "number": 3, "difficulty": 3, "reward": 5 },
            { "id": 4, "image": "Icon_Bell", "type": 1, "number": 1, "difficulty": 9, "reward": 20 },
            { "id": 5, "image": "Icon_Bell", "type": 1, "number": 1, "difficulty": 9, "reward": 20 },
            { "id": 6, "image": "Icon_Bell", "type": 5, "mergeid": 103, "number": 10, "difficulty": 100, "reward": 1 }]
        }
        """;

    static BattlePassModel Season => BattlePassModel.Instance;
    static BattlePassTaskModel Tasks => BattlePassTaskModel.Instance;
    static (int Coins, int Gems) Purse => (UserData.Instance.GetRes(Coins), UserData.Instance.GetRes(Gems));

    [Fact]
    public void A_season_pays_everything_once_through_restarts_its_end_and_the_next_one()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Saved.Home.Level = 12;
        Announce("spring", now);
        Season.storageBattlePass!.IsShowStart = true;
        var (coins, gems) = Purse;

        Assert.True(Season.IsOpened());
        FillOrders(2);
        Assert.Equal((5, 0), (Collect(), Collect()));
        Assert.Equal((true, false, false), (Season.GetReward(1, isNormal: true), Season.GetReward(1, isNormal: true), Season.GetReward(1, isNormal: false)));
        Assert.Equal((coins + 10, gems), Purse);

        using var nextDay = Visit.Again(game, now += TimeSpan.FromDays(1));
        Announce("spring", now - TimeSpan.FromDays(1));
        Assert.Equal((false, true, false), (Season.GetReward(1, isNormal: true), Tasks.Refresh(), Tasks.Refresh()));
        FillOrders(3);
        Assert.Equal((10, 15), (Collect(), Season.CurScoreRatio));
        Assert.True(Season.PurchaseSuccess(new() { id = 7011 }));
        Assert.True(Season.GetReward(1, isNormal: false));
        Assert.Equal((coins + 10, gems + 7 + 1), Purse);

        using var nextSeason = Visit.Again(nextDay, now += TimeSpan.FromDays(7));
        Announce("summer", now);
        Assert.Equal((0, false), (Season.CurScoreRatio, Season.IsPurchase()));
        Assert.Equal("Activity_spring", Season.GetRewardData());
        Season.PopCommonReward("Activity_spring");
        Season.PopCommonReward("Activity_spring");
        Assert.Equal((null, (coins + 30, gems + 10)), (Season.GetRewardData(), Purse));
    }

    [Fact]
    public void A_pass_that_is_paid_after_the_end_opens_the_season_that_was_offered()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Saved.Home.Level = 12;
        Announce("spring", now);
        Season.AddScore(5);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(7);
        Announce("summer", now + TimeSpan.FromDays(7));
        var (coins, gems) = Purse;

        Season.OfferEnded("Activity_spring");
        Assert.True(Season.PurchaseSuccess(new() { id = BattlePassModel.EndShopId }));

        Assert.Equal((coins + 10, gems + 1), Purse);
        Assert.False(Season.IsPurchase());
    }

    [Fact]
    public void A_ticket_that_comes_after_its_season_still_brings_its_present_and_its_rewards()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Saved.Home.Level = 12;
        Announce("spring", now);
        Season.RecordShowStart();
        Season.AddScore(5);
        using var later = Visit.Again(game, now += TimeSpan.FromDays(7));
        Season.PopCommonReward("Activity_spring");
        Season.GetSeason("Activity_spring")!.IsShowEnd = true;
        var gems = Purse.Gems;

        Assert.True(Season.PurchaseSuccess(new() { id = 7011 }));
        Announce("summer", now);
        Announce("summer", now.AddMinutes(1));

        Assert.Equal((gems + 7, false), (Purse.Gems, Season.IsPurchase()));
        Assert.Equal("Activity_spring", Season.GetRewardData());
        Season.PopCommonReward("Activity_spring");
        Assert.Equal((gems + 7 + 1, null), (Purse.Gems, Season.GetRewardData()));
    }

    [Fact]
    public void The_server_announces_its_events_to_whoever_comes_home()
    {
        using var game = Story.AtTheDoor(withServer: true);
        var bank = new Listener();
        ActivityManager.Instance.Register(bank);
        game.EnterVillage();
        game.WaitFor(() => bank.Heard.Count > 0, "the piggy bank, of which there always is one");
        Assert.Single(bank.Heard);
    }

    [Fact]
    public void The_fair_comes_to_the_village_and_pays_what_its_window_shows()
    {
        using var game = Story.AtTheDoor(withServer: true);
        Saved.Home.Level = 12;
        game.EnterVillage();
        game.WaitFor(() => Season.IsOpened(), "the fair");
        Assert.True(UIBattlePassMainController.CanShowUI());
        FillOrders(2);
        game.Wait(1);
        game.Press("UIPopupBattlePassStart/Root/Button");
        game.Press("UIPopupBattlePassRefresh/Root/Button");
        game.Press("UIBattlePassReward/Root/ButtonClose");
        Assert.Equal(2, Season.CurScoreRatio);
        game.WaitFor(() => game.Read("UIBattlePassMain/Root/BottomGroup/Slider") == "2/10", "the points to fill the bar");

        Season.AddScore(10);
        EventDispatcher.Instance.DispatchEventImmediately(new BattlePassScored(10));
        game.Wait(6);
        Assert.Equal(("2/12", "2"), (game.Read("UIBattlePassMain/Root/BottomGroup/Slider"), game.Read("UIBattlePassMain/Root/BottomGroup/LV")));
        var (coins, level) = (Purse.Coins, Season.storageBattlePass!.Reward[0]);
        game.Press("UIBattlePassMain/Root/MiddleGroup/Viewport/Content/Reward(Clone)/Free");
        game.Wait(1);
        Assert.Equal(coins + level.NormalRewardCounts[0], Purse.Coins);
        Assert.True(level.IsNormalGet);

        // The purse stays until the coins are there, however long the player looks at them before.
        var (fair, purse) = (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIBattlePassMain)!, CurrencyGroupManager.Instance.currencyController!);
        game.Wait(5);
        game.Press("UIPopupReward/Root/getRward");
        game.WaitFor(() => game.Read("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup0/Text") == $"{Purse.Coins}", "the coins to arrive");
        Assert.True(purse.Canvas.Order > fair.Canvas.Order);
        game.WaitFor(() => game.CanTouch("UIBattlePassMain/Root/TitleGroup/ButtonClose"), "the title to come back");
        Assert.True(purse.Canvas.Order < fair.Canvas.Order);

        // Who looks something up needs none.
        WareCell.Explain(Spoon);
        game.Wait(1);
        Assert.True(purse.Canvas.Order < fair.Canvas.Order);
    }

    /// <summary>The points that he takes there move the way on by several levels.</summary>
    [Fact]
    public void Whoever_comes_to_the_fair_late_is_shown_a_level_that_he_sees()
    {
        const int Challenge = 10, Lesson = 330;
        using var game = Story.AtHome();
        Visit.Announce(BattlePassConfigManager.Instance, "spring", game.Runtime.Clocks.DeviceTime, days: 5);
        Visit.SendAway(game);
        Season.AddScore(100);
        Tasks.battlePassTask!.CompleteDatas[Challenge] = 7;
        Saved.Home.Guide.GuideFinished.Remove(Lesson);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain);
        game.Press("UIPopupBattlePassRefresh/Root/Button");
        game.Press("UIBattlePassReward/Root/ButtonClose");
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");
        game.Wait(5);
        var level = GuideSubSystem.Instance.GetTarget(GuideTargetType.Bp_Reward)!;
        Assert.True(game.See("UIBattlePassMain/Root/MiddleGroup/Viewport")!.Rect!.ContainsScreenPoint(Interface.ToScreen(TutorialMask.Middle(level))));
    }

    [Fact]
    public void Each_day_has_new_tasks_and_the_points_of_the_old_ones_wait()
    {
        using var game = AtTheFair(out _);
        var score = Season.CurScoreRatio;
        Assert.False(UIPopupBattlePassRefreshController.CanShowUI());
        FillOrders(2);
        var begun = TasksOfToday();

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain);
        game.Wait(2);
        Assert.Equal(begun, TasksOfToday());
        UIManager.Instance.CloseWindow(UINameConst.UIBattlePassMain);
        Assert.True(UIPopupBattlePassRefreshController.CanShowUI());
        game.Press("UIPopupBattlePassRefresh/Root/Button");
        game.Wait(1);
        Assert.Equal((score, 2), (Season.CurScoreRatio, Tasks.GetCompleteNum()));

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        // He looks around first.
        Season.RecordShowStart();
        game.Wait(2);
        Assert.True(UIPopupBattlePassRefreshController.CanShowUI());
        FillOrders(1);
        game.Press("UIPopupBattlePassRefresh/Root/Button");
        game.Press("UIBattlePassReward/Root/ButtonClose");
        game.WaitFor(() => game.See("UIPopupBattlePassRefresh/Root/refresh") != null, "the tasks of the day");
        Assert.Equal((score + 5, 1), (Season.CurScoreRatio, Tasks.GetCompleteNum()));

        static int[] TasksOfToday() => [.. Tasks.battlePassTask!.DailyTask.TaskInfos.Select(static task => task.Id)];
    }

    [Fact]
    public void Who_travels_keeps_the_tasks_of_the_fair()
    {
        using var game = Story.AtTheDoor(withServer: true);
        Saved.Home.Level = 12;
        game.EnterVillage();
        game.WaitFor(() => BattlePassModel.Instance.IsOpened(), "the fair");
        BattlePassTaskModel.Instance.Refresh();
        game.Runtime.Clocks.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(2), null, null);
        Assert.False(BattlePassTaskModel.Instance.IsRefreshDue);
    }

    [Fact]
    public void Whoever_is_at_the_fair_at_midnight_sees_the_tasks_of_the_new_day_pinned_up()
    {
        using var game = AtTheFair(out _);
        Season.RecordShowStart();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain);
        game.Wait(1);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        game.Press("UIPopupBattlePassRefresh/Root/Button");
        game.Wait(2);
        Assert.NotEqual("00:00:00", game.Read("UIBattlePassMain/Root/BottomGroup/Tomorrow/TimeGroup/TimeText"));
    }

    /// <summary>A debt, the present of the day and the card's gems are all that the first visit has room for.</summary>
    [Fact]
    public void A_new_day_brings_new_tasks_however_much_else_it_brings()
    {
        using var game = Story.AtTheDoor(withServer: true, at: new(2026, 1, 23, 9, 0, 0, TimeSpan.Zero));
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(CoinRushConfigManager.Instance, "tuesday", now, days: 1);
        game.EnterVillage();
        Assert.True(MasterCardModel.Instance.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(4501)!));
        UserData.Instance.AddRes(Coins, CoinRushModel.Instance.Tubes[^1].Coin, default);
        game.WaitFor(() => Season.IsOpened(), "the fair");
        Season.RecordShowStart();
        Visit.AnswerAll(game, static _ => false);
        Tasks.Refresh();

        using var later = Visit.Again(game, now.AddDays(1.1));
        later.EnterVillage();
        Assert.DoesNotContain("UIPopupBattlePassRefresh", Visit.AnswerAll(later, static _ => false));
        later.WaitFor(() => Season.IsOpened(), "the fair");
        later.Wait(2);
        Assert.False(Tasks.IsRefreshDue);
        Assert.True(UIPopupBattlePassRefreshController.CanShowUI());
        Assert.False(UIPopupBattlePassRefreshController.CanShowUI());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_left_at_the_fair_comes_home_with_a_ticket_or_without(bool buys)
    {
        using var game = AtTheFair(out var now);
        Season.RecordShowStart();
        FillOrders(2);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(7);
        Announce("summer", now + TimeSpan.FromDays(7));
        var (coins, gems) = Purse;

        // Nobody says goodbye while the fair of summer is there, and what he has earned is his before anybody names a price.
        Assert.True(UIPopupBattlePassEndController.CanShowUI());
        Assert.Equal((coins + 10, gems), Purse);
        game.Wait(1);
        game.Press("UIPopupReward/Root/getRward");
        game.WaitFor(() => game.CanTouch("UIPopupBattlePassEndBuy/Root/BuyButton"), "the last ticket");
        if (buys)
        {
            Season.OfferEnded("Activity_spring");
            Assert.True(Season.PurchaseSuccess(new() { id = BattlePassModel.EndShopId }));
        }
        else
            game.Press("UIPopupBattlePassEndBuy/Root/ButtonClose");
        game.Wait(1);

        Assert.Equal((coins + 10, buys ? gems + 1 : gems), Purse);
        Assert.False(UIPopupBattlePassEndController.CanShowUI());
    }

    [Fact]
    public void A_last_ticket_that_was_paid_in_another_village_opens_what_was_left_and_is_not_sold_again()
    {
        using var game = AtTheFair(out var now);
        Season.RecordShowStart();
        FillOrders(2);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(7);
        Announce("summer", now + TimeSpan.FromDays(7));
        var ((coins, gems), owed) = (Purse, Saved.Home.ShopData.Owed);
        owed["paid elsewhere"] = BattlePassModel.EndShopId;

        Assert.False(UIPopupBattlePassEndController.CanShowUI());
        Assert.Equal((coins + 10, gems + 1, 0), (Purse.Coins, Purse.Gems, owed.Count));
    }

    /// <summary>This village has not seen the end of a season yet.</summary>
    [Fact]
    public void A_last_ticket_that_no_season_can_take_gives_the_gems_of_its_price()
    {
        using var game = AtTheFair(out _);
        var (gems, shop, owed) = (Purse.Gems, GlobalConfigManager.Instance.GetTableShop(), Saved.Home.ShopData.Owed);
        var price = shop.Single(static row => row.id == BattlePassModel.EndShopId).price;
        owed["paid elsewhere"] = BattlePassModel.EndShopId;

        StoreModel.Instance.GiveOwed();
        Assert.Equal((gems + shop.First(row => row.productType == 0 && row.price == price).amount, false, 0), (Purse.Gems, Season.IsPurchase(), owed.Count));
    }

    [Fact]
    public void The_gems_that_come_with_a_ticket_from_the_shop_arrive_in_a_purse_that_is_there()
    {
        using var game = AtTheFair(out _);
        UIStoreController.OpenUI();
        game.Wait(1);
        Assert.True(Season.PurchaseSuccess(new() { id = 7011 }));
        CommonRewardManager.Instance.PopCommonReward([new(Coins, 5)], CurrencyGroupManager.Instance.currencyController, autoAddRes: true);
        game.Wait(2);
        game.Press("UIPopupReward/Root/getRward");
        game.WaitFor(() => game.See("UIBattlePassMain") != null && game.Read("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup2/Text") == $"{Purse.Gems}", "the gems at the fair");
        Assert.True(CurrencyGroupManager.Instance.currencyController!.Canvas.Order > UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIBattlePassMain)!.Canvas.Order);

        // The next reward does not lie under the fair.
        game.Wait(1);
        game.Press("UIPopupReward/Root/getRward");
        game.WaitFor(() => game.CanTouch("UIBattlePassMain/Root/TitleGroup/ButtonClose"), "the title to come back");
    }

    [Fact]
    public void A_ticket_that_is_being_paid_when_the_season_changes_is_one_for_the_old_season()
    {
        const string Stall = "UIPopupBattlePassBuy";
        using var game = AtTheFair(out var now);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassBuy);
        game.Press(Stall + "/Root/BuyButton");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(7);
        Announce("summer", now + TimeSpan.FromDays(7));
        game.WaitFor(() => game.See(Stall) == null, "the stall to go with its season");
        Assert.True(Season.PurchaseSuccess(new() { id = 7011 }));
        Assert.Equal((true, false), (Season.GetSeason("Activity_spring")!.IsPurchase, Season.IsPurchase()));
    }

    [Fact]
    public void The_fair_can_be_left_while_everything_moves()
    {
        using var game = AtTheFair(out _);
        foreach (var seconds in (double[])[0.2, 1.4, 2.4, 3.2, 4.4])
        {
            UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain);
            Season.AddScore(6);
            EventDispatcher.Instance.DispatchEventImmediately(new BattlePassScored(6));
            game.Wait(seconds);
            game.Press("UIBattlePassMain/Root/TitleGroup/ButtonClose");
            game.Wait(3);
            Assert.Null(game.See("UIBattlePassMain"));
        }
    }

    [Fact]
    public void Whoever_is_at_the_fair_when_it_ends_is_told_so()
    {
        using var game = AtTheFair(out _);
        Season.RecordShowStart();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain);
        game.Wait(1);

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(6);
        // Also on a day that had its offer.
        OfferPause.Begin();

        game.WaitFor(() => game.See("UIPopupBattlePassEnd") != null, "the end of the fair");
        Assert.Null(game.See("UIBattlePassMain"));
    }

    /// <summary>The program stays open meanwhile, and the server says the same as before.</summary>
    [Fact]
    public void A_season_that_a_wrong_clock_has_ended_goes_on_and_pays_each_level_once()
    {
        using var game = AtTheFair(out var now);
        var coins = Purse.Coins;
        foreach (var expected in (int[])[10, 30])
        {
            Season.AddScore(5);
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(6);
            Season.PopCommonReward(Season.GetRewardData()!);
            Assert.Equal(coins + expected, Purse.Coins);
            game.Runtime.Clocks.DeviceShift -= TimeSpan.FromDays(6);
            Announce("spring", now);
        }
    }

    /// <summary>An older program has closed it, for the player was never told of it.</summary>
    [Fact]
    public void A_season_that_was_closed_unpaid_pays_all_the_same_and_once()
    {
        using var game = AtTheFair(out _);
        var coins = Purse.Coins;
        Season.AddScore(5);
        Season.storageBattlePass!.IsGetAllReward = true;
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(6);
        Season.PopCommonReward(Season.GetRewardData()!);
        Assert.Equal((coins + 10, null), (Purse.Coins, Season.GetRewardData()));
    }

    /// <summary>The village looks each second whether one has still to be paid.</summary>
    [Fact]
    public void A_season_that_is_over_and_paid_changes_the_save_no_more()
    {
        using var game = AtTheFair(out _);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(6);
        Assert.Null(Season.GetRewardData());
        var version = StorageManager.Instance.LocalVersion;
        Assert.Equal((null, version), (Season.GetRewardData(), StorageManager.Instance.LocalVersion));
    }

    [Fact]
    public void Whoever_is_let_in_days_after_the_season_began_finds_the_tasks_of_today()
    {
        using var game = Story.AtHome();
        Announce("spring", game.Runtime.Clocks.DeviceTime);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        Saved.Home.Level = 12;
        Assert.True(Tasks.IsRefreshDue);

        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassStart);
        Assert.False(Tasks.IsRefreshDue);
    }

    [Fact]
    public void The_fair_opens_also_for_who_stays_in_the_village()
    {
        const string Fair = "UIHomeMain/Root/Views/MainGroup/LeftGroup/BattlePass";
        using var game = Story.AtTheDoor(withServer: true);
        Saved.Home.Level = 12;
        game.Runtime.Device.Network = NetworkState.None;
        game.EnterVillage();
        game.Wait(5);
        Assert.Null(game.See(Fair));

        game.Runtime.Device.Network = NetworkState.Local;
        game.Wait(60);
        game.WaitFor(() => game.See(Fair) != null, "the fair");
    }

    [Fact]
    public void What_was_earned_is_handed_over_at_once_when_somebody_ends_an_event_before_its_time()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        var (tree, clock, race, eggs) = (ClimbTreeModel.Instance, CoinRushModel.Instance, DailyRankModel.Instance, EasterModel.Instance);
        AnnounceAll(isEnded: false);
        tree.Record.IsShowStartView = true;
        tree.AddScore(50);
        UserData.Instance.AddRes(Coins, clock.Tubes[^1].Coin, default);
        race.Record.CurScore = 500;
        eggs.StartActivity();
        eggs.AddScore(100);
        Assert.Equal((true, true, true, true), (tree.IsOpened(), clock.IsOpened(), race.IsOpened(), eggs.IsOpened()));

        AnnounceAll(isEnded: true);
        game.Wait(1);
        Assert.Equal((false, false, false, false), (tree.IsOpened(), clock.IsOpened(), race.IsOpened(), eggs.IsOpened()));
        Assert.Equal((true, true), (tree.OfferRest(), clock.OfferRest()));
        Assert.Equal((race.Record, eggs.Record), (race.CheckActivityEnd(), eggs.EndedRun()));

        void AnnounceAll(bool isEnded)
        {
            foreach (var kind in (ReadOnlySpan<EventConfigManager>)[ClimbTreeConfigManager.Instance, CoinRushConfigManager.Instance, DailyRankConfigManager.Instance, EasterConfigManager.Instance])
                Visit.Announce(kind, "run", now.AddDays(-2), days: 8, isEnded: isEnded);
        }
    }

    /// <summary>The player was away at the end. He ends the program as soon as something comes up, and starts it again.</summary>
    [Theory]
    [InlineData("fair", false)]
    [InlineData("fair", true)]
    [InlineData("boats", false)]
    [InlineData("boats", true)]
    [InlineData("eggs", true)]
    [InlineData("tree", true)]
    [InlineData("clock", false)]
    public void What_was_earned_in_an_event_arrives_once_whoever_was_told_of_it(string visitor, bool isTold)
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        var earned = Earn();
        Assert.True(earned > 0);

        using var first = Visit.Again(game, now.AddDays(3));
        var gems = Purse.Gems;
        first.EnterVillage();
        first.WaitFor(static () => UIManager.Instance.GetTopPopUp() != null, "a window");
        using var second = Visit.Again(first, now.AddDays(3.01));
        LookAround(second);
        Assert.Equal(gems + earned, Purse.Gems);
        using var third = Visit.Again(second, now.AddDays(3.02));
        LookAround(third);
        Assert.Equal(gems + earned, Purse.Gems);

        int Earn()
        {
            switch (visitor)
            {
                case "fair":
                    Begin(BattlePassConfigManager.Instance);
                    Season.storageBattlePass!.IsShowStart = isTold;
                    Season.AddScore(200);
                    return GemsIn(Season.storageBattlePass.Reward.Where(static level => level.UnlockScore <= 200).SelectMany(static level => ResData.ListOf(level.NormalRewardIds, level.NormalRewardCounts)));
                case "boats":
                    Begin(DailyRankConfigManager.Instance);
                    (DailyRankModel.Instance.Record.IsShowStartView, DailyRankModel.Instance.Record.CurScore) = (isTold, 100_000);
                    return GemsIn(DailyRankModel.GetRankReward(1, DailyRankModel.Instance.Record));
                case "eggs":
                    Begin(EasterConfigManager.Instance);
                    EasterModel.Instance.StartActivity();
                    EasterModel.Instance.AddScore(100);
                    return GemsIn(EasterModel.Instance.GetCanClaimRewards(EasterModel.Instance.Record).SelectMany(static egg => ResData.ListOf(egg.RewardId, egg.RewardNum)));
                case "tree":
                    Begin(ClimbTreeConfigManager.Instance);
                    ClimbTreeModel.Instance.Record.IsShowStartView = isTold;
                    ClimbTreeModel.Instance.AddScore(1000);
                    return GemsIn(ClimbTreeModel.Instance.GetCurrentUnCollectRewards());
                default:
                    Begin(CoinRushConfigManager.Instance);
                    UserData.Instance.AddRes(Coins, CoinRushModel.Instance.Tubes[^1].Coin, default);
                    return GemsIn(CoinRushModel.Instance.FinialRewards);
            }
        }

        void Begin(EventConfigManager kind) => Visit.Announce(kind, "run", now.AddDays(-2), days: 3);

        static int GemsIn(IEnumerable<ResData> rewards) => rewards.Where(static reward => reward.id == Gems).Sum(static reward => reward.count);

        static void LookAround(Story game)
        {
            game.EnterVillage();
            Visit.AnswerAll(game, static _ => false);
            game.EnterBoard();
            Visit.AnswerAll(game, static _ => false);
            SceneFsm.mInstance.BackHome();
            game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
            Visit.AnswerAll(game, static _ => false);
        }
    }

    [Fact]
    public void An_event_puts_its_tile_on_the_table_and_takes_it_along()
    {
        using var game = Story.AtHome();
        const string Template = "Prefabs/Merge/MergeBattlePass", Tile = "MergeMain/Root/TaskList/Viewport/Content/Visits/Events/MergeBattlePass(Clone)";
        TableEntries.Instance.Add(Template, () => Party.Instance.IsOpened());
        ActivityManager.Instance.Register(Party.Instance);
        game.EnterBoard();
        game.Wait(2);
        Assert.Null(game.See(Tile));

        Announce("party", game.Runtime.Clocks.DeviceTime, Party.Instance.Guid);
        game.WaitFor(() => game.See(Tile) != null, "the party");
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(6);
        game.WaitFor(() => game.See(Tile) == null, "the end of the party");
    }

    sealed class Party : ActivityEntityBase<Party>, IActivity
    {
        public string Guid => nameof(Party);
    }

    /// <summary>The player is home, and the season of spring has begun.</summary>
    static Story AtTheFair(out DateTimeOffset now)
    {
        var game = Story.AtHome();
        now = game.Runtime.Clocks.DeviceTime;
        Saved.Home.Level = 12;
        Announce("spring", now);
        return game;
    }

    sealed class Listener : IActivity
    {
        public List<ResActivity> Heard { get; } = [];
        public string Guid => "OPS_EVENT_TYPE_PIGGY_BANK";

        public void InitFromServerData(ResActivity activity) => Heard.Add(activity);
    }

    static void Announce(string id, DateTimeOffset from, string kind = "OPS_EVENT_TYPE_BATTLEPASS") => ActivityManager.Instance.ParseActivityServerData(new()
    {
        Activities =
        {
            new ResActivity
            {
                ActivityId = id,
                ActivityType = kind,
                StartTime = (ulong)from.AddMinutes(-1).ToUnixTimeMilliseconds(),
                EndTime = (ulong)from.AddDays(5).ToUnixTimeMilliseconds(),
                Config = Tables,
            },
        },
    });

    static void FillOrders(int count)
    {
        for (var i = 0; i < count; i++)
            EventDispatcher.Instance.DispatchEventImmediately(new BattlePassCounted(TaskType.Serve, 1, 1));
    }

    static int Collect() => Tasks.Collect(Tasks.battlePassTask!.CompleteDatas.ToDictionary());
}
