namespace Willowmend.Stories;

/// <summary>The mermaid's visits: orders bring pearls, pearls mend her side of the river, and what is mended stays.</summary>
public class RiverStories
{
    const int Pearls = (int)UserData.ResourceId.Mermaid, Coral = 24102, Trident = 24103, MoonBridge = 999007, Pond = 101011;
    const string Button = "UIHomeMain/Root/Views/MainGroup/LeftGroup/Mermaid", Start = "UIPopupMermaidStartPreview", Main = "UIPopupMermaidMain";
    const string Badge = "MergeMain/Root/TaskList/Viewport/Content/MergeTaskItem(Clone)/MermaidIcon";
    const string Keep = "UIHomeMain/Root/Views/UIDecorationMain/SelectUI/SelectFurnituresGroup/SureSelectButton";
    const double Days = 10;

    static MermaidModel River => MermaidModel.Instance;
    static MermaidConfigManager Tables => MermaidConfigManager.Instance;

    [Fact]
    public void Pearls_mend_all_of_the_river_through_a_restart_and_each_chest_is_paid_once()
    {
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now, Days);
        game.EnterBoard();
        Visit.Meet(game, Start);
        Assert.Equal((null, false), (game.See(Start + "/Root/Button"), River.IsStart));
        game.PressBack();
        game.WaitFor(() => game.See(Start) == null, "the window to go");

        // A day later the moon is up.
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromHours(25);
        Return(game);
        Visit.Meet(game, Start);
        game.Press(Start + "/Root/Button");
        game.WaitFor(() => Read(game) && game.CanTouch(Main + "/Root/Button"), "her welcome, and the river");
        Assert.True(River.IsStart);

        game.Press(Main + "/Root/Button");
        game.WaitFor(() => game.Scene == StatusType.Game, "the board");
        var order = TaskModuleManager.Instance.CurTaskList[0];
        Assert.Equal("4", game.Read(Badge + "/Text"));
        Visit.SendAway(game);
        game.Press(Badge);
        game.Press(Main + "/Root/Button");
        Fill(game, order);
        Assert.Equal(4, River.GetScore());
        game.WaitFor(() => game.Read("MergeMain/Root/TaskList/Viewport/Content/Visits/Events/MergeMermaid(Clone)/Text") == "4", "her to count them");

        Assert.Equal((0, 0), (Story.Owned(Coral), Story.Owned(Trident)));
        UserData.Instance.AddRes(Pearls, 100 - 4, default);
        Return(game);
        foreach (var left in (int[])[80, 50, 0])
        {
            Mend(game);
            Assert.Equal(left, River.GetScore());
        }
        Assert.Equal((1, 0), (Story.Owned(Coral), Story.Owned(Trident)));

        now += TimeSpan.FromDays(3);
        using var later = Visit.Again(game, now);
        Visit.Announce(Tables, "spring", now.AddDays(-3), Days);
        later.EnterVillage();
        Settle(later);
        Assert.Equal((3, 3), (River.GetExchangeCount, MendedPlaces));
        UserData.Instance.AddRes(Pearls, 907, default);
        for (var place = 4; place <= 6; place++)
            Mend(later);
        Assert.Equal((7, 7, 1, 1), (River.GetScore(), MendedPlaces, Story.Owned(Coral), Story.Owned(Trident)));
        Assert.Equal(9990071, DecoManager.Instance.FindNode(MoonBridge)!.CurrentItem?.Id);

        // She comes again, but there is nothing left to ask for.
        Visit.Announce(Tables, "summer", now, Days);
        Assert.Equal((false, 7, 6), (River.IsOpened(), River.GetScore(), River.GetExchangeCount));
    }

    [Fact]
    public void Who_runs_out_of_time_can_buy_a_day_and_goes_on_with_her_next_visit()
    {
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now, Days);
        River.StartActivity();
        River.AddScore(45);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(Days - 2) + TimeSpan.FromHours(1);
        Assert.Equal((true, false, true), (River.IsOpened(), River.IsStart, River.IsWaitBuyExtendDay));

        game.EnterBoard();
        Visit.Meet(game, "UIPopupMermaidAddDay");
        var day = GlobalConfigManager.Instance.GetTableShopByID(River.Times!.ExtendBuyShopId)!;
        Assert.Equal((true, false), (StoreModel.Instance.GetIPAReward(day, "1"), StoreModel.Instance.GetIPAReward(day, "2")));
        Assert.True(River.IsStart);
        Assert.InRange(River.GetActivityLeftTime(), TimeSpan.FromHours(23.9).TotalMilliseconds, TimeSpan.FromHours(24).TotalMilliseconds);
        game.WaitFor(() => game.See("UIPopupMermaidAddDay") == null, "the offer to go");

        Return(game);
        Settle(game);
        Mend(game);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(2);
        Assert.False(River.IsOpened());

        // What was left is not lost, and closes nothing.
        Visit.Announce(Tables, "summer", game.Runtime.Clocks.DeviceTime, Days);
        Assert.Equal((true, false, 25, 1), (River.IsOpened(), River.IsStart, River.GetScore(), River.GetExchangeCount));
        Assert.Equal(0, Saved.Home.Mermaid["Activity_spring"].Score);
    }

    [Fact]
    public void A_day_that_is_paid_after_she_has_left_is_kept_for_her_next_visit()
    {
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now, Days);
        River.StartActivity();
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(Days - 1) - TimeSpan.FromMinutes(2);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidAddDay);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(2);
        game.WaitFor(() => game.See("UIPopupMermaidAddDay") == null, "the offer to go with its last second");

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        var day = GlobalConfigManager.Instance.GetTableShopByID(River.Times!.ExtendBuyShopId)!;
        Assert.Equal((true, false), (StoreModel.Instance.GetIPAReward(day, "1"), River.IsOpened()));
        game.WaitFor(() => game.See("UIPopupNotice") != null, "the player to be told");

        Visit.Announce(Tables, "summer", game.Runtime.Clocks.DeviceTime, Days);
        Assert.InRange(River.GetActivityLeftTime(), TimeSpan.FromDays(Days - 1.01).TotalMilliseconds, TimeSpan.FromDays(Days - 1).TotalMilliseconds);
        Visit.Announce(Tables, "autumn", game.Runtime.Clocks.DeviceTime, Days);
        Assert.InRange(River.GetActivityLeftTime(), TimeSpan.FromDays(Days - 2.01).TotalMilliseconds, TimeSpan.FromDays(Days - 2).TotalMilliseconds);
    }

    [Fact]
    public void Her_guests_are_shown_what_she_can_do_and_what_orders_bring()
    {
        using var game = AtTheRiver(out var now);
        foreach (var step in Enumerable.Range(501, 4))
            Saved.Home.Guide.GuideFinished.Remove(step);
        Visit.Announce(Tables, "spring", now.AddDays(-2), Days);
        Return(game);
        Visit.Meet(game, Start);
        game.Press(Start + "/Root/Button");
        game.WaitFor(() => Read(game) && game.See(Main) != null, "her welcome, and the river");
        Learn(501);
        game.Press(Main + "/Root/SliderGroup/3");
        game.WaitFor(() => game.CanTouch("MermaidMapPreview/Root/ButtonClose"), "the river as it could be");
        game.Press("MermaidMapPreview/Root/ButtonClose");
        Learn(502);
        game.Press(Main + "/Root/Button");
        Learn(503);
        game.Press("UIGuidePortrait");
        Learn(504);
        game.Press("UIGuidePortrait");
        game.WaitFor(() => game.See("UIGuidePortrait") == null, "the end of the lesson");

        void Learn(int step) => game.WaitFor(() => GuideSubSystem.Instance.CurrentConfig?.id == step && game.See("UIGuidePortrait") != null, $"step {step}");
    }

    static int MendedPlaces => DecoWorld.AreaLib[999].Nodes.Count(static place => place.IsFinish);

    [Fact]
    public void The_price_of_her_places_goes_with_a_touch_beside_it_and_on_the_way_to_the_board()
    {
        const string Price = "MermaidMapBuild", Play = "UIHomeMain/Root/BottomGroup/Middle/Play";
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now.AddDays(-2), Days);
        River.StartActivity();
        Settle(game);
        Look();
        game.Tap(new Vector2(384, 700));
        game.WaitFor(() => game.See(Price) == null && game.CanTouch(Play), "the village");

        Look();
        game.Press(Price + "/Root/BuildGroup/ButtonGrey");
        game.WaitFor(() => game.See("UIPopupNoMoney") != null, "what is missing");
        Assert.Equal("A few pearls short", game.Read("UIPopupNoMoney/Root/WindowsGroup/TextTitle"));
        game.Press("UIPopupNoMoney/Root/WindowsGroup/Ways/ButtonStart");
        game.WaitFor(() => game.Scene == StatusType.Game, "the board");
        Assert.Equal((null, false), (game.See(Price), IsSeen()));

        void Look()
        {
            DecoManager.Instance.SelectNode(DecoManager.Instance.FindNode(MoonBridge)!);
            game.WaitFor(() => game.See(Price) != null, "the price");
            game.Wait(1);
            Assert.True(IsSeen());
        }

        static bool IsSeen() => DecoManager.Instance.FindItem(9990071)!.GameObject is { ActiveSelf: true };
    }

    [Fact]
    public void Who_lacks_pearls_after_his_time_is_offered_a_day_and_not_sent_to_orders_that_bring_none()
    {
        const string Price = "MermaidMapBuild/Root/BuildGroup/ButtonGrey", More = "UIPopupMermaidAddDay";
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now, Days);
        River.StartActivity();
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(Days - 2) + TimeSpan.FromHours(1);
        Settle(game);
        DecoManager.Instance.SelectNode(DecoManager.Instance.FindNode(MoonBridge)!);
        game.WaitFor(() => game.CanTouch(Price), "the price");
        game.Press(Price);
        game.WaitFor(() => game.CanTouch(More + "/Root/NoButton"), "the offer");
        game.Press(More + "/Root/NoButton");
        game.WaitFor(() => game.See(More) == null && game.CanTouch(Price), "the price again");
    }

    [Fact]
    public void Who_has_mended_all_of_the_river_is_neither_called_nor_paid_in_pearls()
    {
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now.AddDays(-2), Days);
        River.StartActivity();
        var order = TaskModuleManager.Instance.CurTaskList[0];
        Assert.True(River.GetTaskValue(order, isMultiply: false) > 0);
        foreach (var place in River.GetExchangeRewards)
            River.RecordExchange(place.RewardId);
        Assert.Equal((0, false), (River.GetTaskValue(order, isMultiply: false), River.CanShowUI()));
    }

    [Fact]
    public void Who_goes_to_see_what_the_river_could_be_is_offered_nothing_on_the_way()
    {
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now, Days);
        River.StartActivity();
        using var later = Visit.Again(game, now.AddHours(25));
        Visit.Announce(Tables, "spring", now, Days);
        later.EnterVillage();
        Visit.Meet(later, Main);
        later.Press(Main + "/Root/SliderGroup/3");
        later.WaitFor(() => later.See(Main) == null, "her window to go");
        later.Wait(0.5);
        Assert.Null(UIManager.Instance.GetTopPopUp());
    }

    [Fact]
    public void Who_hears_of_the_full_moon_can_go_to_where_pearls_are_earned()
    {
        using var game = AtTheRiver(out _);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidDouble);
        game.Press("UIPopupMermaidDouble/Root/Button");
        game.WaitFor(() => game.Scene == StatusType.Game, "the board");
    }

    [Fact]
    public void Nothing_calls_to_the_river_while_she_is_only_announced()
    {
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now.AddDays(-2), Days);
        River.StartActivity();
        River.AddScore(25);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(28);
        Visit.Announce(Tables, "summer", now.AddDays(28), Days);
        Visit.SendAway(game);
        game.Wait(2);
        Assert.Equal((true, 25), (River.IsPreheating(), River.GetScore()));
        Assert.NotNull(game.See(Button));
        Assert.Null(game.See(Button + "/RedPoint"));
    }

    [Fact]
    public void Her_invitation_goes_with_her_and_nobody_joins_in_by_that()
    {
        using var game = AtTheRiver(out var now);
        Visit.Announce(Tables, "spring", now.AddDays(-2), Days);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidStartPreview);
        game.Wait(1);
        game.Skip(TimeSpan.FromDays(Days));
        game.WaitFor(() => game.See(Start) == null, "the invitation to go");
        Assert.False(River.IsShowStart());
    }

    /// <summary>The player has been around for a while, and the pond is restored, at which she can be heard.</summary>
    static Story AtTheRiver(out DateTimeOffset now)
    {
        var game = Story.AtHome();
        DecoManager.Instance.FindNode(Pond)!.Buy();
        Settle(game);
        now = game.Runtime.Clocks.DeviceTime;
        return game;
    }

    /// <summary>Goes to the board if need be, and comes home.</summary>
    static void Return(Story game)
    {
        if (game.Scene != StatusType.Game)
        {
            Settle(game);
            game.EnterBoard();
        }
        game.Wait(1);
        Visit.SendAway(game);
        game.Press("MergeMain/Root/BottomGroup/BackBtn");
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
    }

    static void Fill(Story game, StorageTaskItem order)
    {
        foreach (var id in order.ItemIds)
            MergeManager.Instance.SetNewBoardItem(MergeManager.Instance.FindEmptyGrid(24), id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        Visit.SendAway(game);
        game.Press(MergeTaskTipsController.Instance!.GetTaskItem(order.Id)!.completButton);
    }

    /// <summary>Pays for the first place of her list, and keeps its first look.</summary>
    static void Mend(Story game)
    {
        var before = MendedPlaces;
        var places = River.GetExchangeRewards.Select(static row => DecoManager.Instance.FindNode(row.RewardId / 10)!).ToList();
        if (game.See(Main) == null)
        {
            Settle(game);
            game.Press(Button);
        }
        game.WaitFor(() => game.CanTouch(Main + "/Root/ButtonClose"), "her list");
        game.Wait(1);
        game.Press(game.See(Main)!.GetAllBelow<MermaidRewardItem>()[0].Object);
        game.WaitFor(() => game.CanTouch("MermaidMapBuild/Root/BuildGroup/ButtonGreen"), "the price");
        game.Wait(1);
        game.Press("MermaidMapBuild/Root/BuildGroup/ButtonGreen");
        // Who wants to leave now has to wait for the looks.
        game.Wait(0.5);
        game.PressBack();
        game.WaitFor(() =>
        {
            // From the price on he sees it mended, and never the wreck again.
            Assert.DoesNotContain(places, static place => place is { IsOwned: true, IsFinish: false, DefaultItem.GameObject.IsActive: true });
            return Read(game) && game.CanTouch(Keep);
        }, "the looks");
        game.Press(Keep);
        game.WaitFor(() => Read(game) && MendedPlaces > before && (game.CanTouch(Main + "/Root/ButtonClose") || game.CanTouch(Button)), "the river to go on");
    }

    /// <summary>Takes what is laid out, and ends a talk; true when there is neither.</summary>
    static bool Read(Story game)
    {
        foreach (var way in (string[])["UIStory/Dialog/TopGroup/Play", "UIPopupReward/Root/getRward"])
        {
            if (!game.CanTouch(way))
                continue;
            game.Press(way);
            return false;
        }
        return game.See("UIStory") == null && game.See("UIPopupReward") == null;
    }

    /// <summary>Reads what comes up by itself, and sends the rest away, until it is quiet.</summary>
    static void Settle(Story game)
    {
        game.WaitFor(() => Read(game), "the end of the talks");
        Visit.SendAway(game);
    }
}
