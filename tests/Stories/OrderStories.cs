namespace Willowmend.Stories;

/// <summary>Orders from the first one on: made, filled and paid, whatever cuts the show short.</summary>
public class OrderStories
{
    const int Coins = (int)Gameplay.UserData.ResourceId.Coin, Sprout = 1002, PottedPlant = 1003;
    const string Card = "MergeMain/Root/TaskList/Viewport/Content/MergeTaskItem(Clone)", Serve = Card + "/Button";

    static TaskModuleManager Orders => TaskModuleManager.Instance;
    static int Purse => Gameplay.UserData.Instance.GetRes(Coins);

    /// <summary>What the first order brings.</summary>
    static int Pay => TaskConfigManager.Instance.GetTableTaskConfig(101)!.free_rewardNum[0];

    [Fact]
    public void A_new_player_fills_the_first_order_within_a_minute()
    {
        using var game = AtTheTable();
        Assert.Equal([101], Orders.CurTaskList.Select(order => order.Id));
        Assert.Null(game.See(Serve));
        var (purse, began) = (Purse, game.Runtime.Clocks.Seconds);

        game.Drag(Cell(30), Cell(32));
        game.Press(Serve);
        Assert.Equal(purse + Pay, Purse);
        game.WaitFor(() => Orders.CurMergeTask == null && game.See(Card) != null && MergeTaskTipsController.Instance!.IsHaveTask(102), "the next order");

        Assert.True(game.Runtime.Clocks.Seconds - began < 60);
        game.WaitFor(() => game.Read("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup0/Text") == $"{purse + Pay}", "the purse to tell it");
    }

    [Fact]
    public void The_next_order_can_be_served_as_soon_as_its_button_shows()
    {
        using var game = AtTheTable();
        game.Drag(Cell(30), Cell(32));
        MergeManager.Instance.SetNewBoardItem(30, PottedPlant, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        game.Press(Serve);
        game.WaitFor(() => Button() is { } button && game.CanTouch(button), "the button of the next order");
        game.Press(Button()!);
        game.WaitFor(() => Button() == null, "that order to be filled");

        static SceneObject? Button() => MergeTaskTipsController.Instance!.GetTaskItem(102)?.completButton;
    }

    [Fact]
    public void A_wanted_thing_dropped_on_its_order_hands_it_in()
    {
        using var game = AtTheTable();
        MergeManager.Instance.SetNewBoardItem(30, Sprout, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        var (purse, card) = (Purse, game.See(Card)!);

        game.Drag(Cell(30), Interface.ToScreen(card.Position));

        game.WaitFor(() => MergeTaskTipsController.Instance!.IsHaveTask(102), "the next order");
        Assert.Equal((purse + Pay, -1), (Purse, MergeManager.Instance.GetBoardItem(30)!.Id));
    }

    [Fact]
    public void The_hand_leaves_a_card_whose_thing_was_merged_away()
    {
        using var game = AtTheTable();
        SampleGame.FillOrders(5);
        MergeManager.Instance.SetNewBoardItem(24, Sprout, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        MergeManager.Instance.SetNewBoardItem(25, Sprout, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        Assert.NotNull(game.See(Card + "/Arrow"));

        game.Drag(Cell(24), Cell(25));
        Assert.Equal(PottedPlant, MergeManager.Instance.GetBoardItem(25)!.Id);
        Assert.Null(game.See(Card + "/Arrow"));
    }

    [Fact]
    public void The_hand_on_a_card_gives_way_to_the_one_that_shows_the_village()
    {
        using var game = AtTheTable();
        SampleGame.FillOrders(5);
        MergeManager.Instance.SetNewBoardItem(24, Sprout, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        MergeManager.Instance.SetNewBoardItem(25, PottedPlant, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        Assert.NotNull(game.See(Card + "/Arrow"));

        Saved.Home.Level = 2;
        UserData.Instance.AddRes((int)UserData.ResourceId.Coin, 100, default);
        game.Press(Serve);
        game.WaitFor(() => MergeTaskTipsController.Instance!.IsHaveTask(102) && game.CanTouch(Serve), "the next order");
        Assert.NotNull(game.See("MergeMain/Root/TaskList/Viewport/Content/Visits/Presents/TaskButton/Arrow"));
        Assert.Null(game.See(Card + "/Arrow"));
    }

    /// <summary>Somebody who has everything ready presses whatever is green, and pushes the table about meanwhile.</summary>
    [Fact]
    public void Ten_orders_in_a_row_keep_up_with_a_quick_hand()
    {
        using var game = AtTheTable();
        var (purse, due, filled) = (Purse, 0, new HashSet<int>());
        game.Runtime.EveryFrame.Add(_ => Serve());

        for (var i = 0; filled.Count < 10; i++)
        {
            Assert.True(i < 200, $"Only {filled.Count} orders were filled.");
            Supply();
            foreach (var card in Cards().Where(static card => card.completButton.IsActive).Take(2))
                Tap(game, Interface.ToScreen(card.completButton.Position));
            game.Drag(new(600, 1150), new(i % 2 == 0 ? 200 : 900, 1150));
        }
        game.WaitFor(() => Orders.CurTaskList.Select(order => order.Id).Order().SequenceEqual(Cards().Select(card => card.TableTaskId()).Order()), "a card for each order");

        Assert.Equal(purse + due, Purse);

        // Notes what each order pays in the frame in which it is filled.
        void Serve()
        {
            foreach (var id in Orders.StorageTaskGroup.CompletedTaskIds.Keys.Where(filled.Add))
                due += TaskConfigManager.Instance.GetTableTaskConfig(id)!.free_rewardType.Zip(TaskConfigManager.Instance.GetTableTaskConfig(id)!.free_rewardNum)
                    .Where(pay => pay.First == Coins).Sum(pay => pay.Second);
        }
    }

    [Fact]
    public void Orders_that_are_handed_over_in_one_go_are_filled_one_after_the_other()
    {
        using var game = WithOrders(109, 110);

        foreach (var card in Cards().ToList())
            Tap(game, Interface.ToScreen(card.completButton.Position));
        Assert.Single(Orders.StorageTaskGroup.CompletedTaskIds);
        game.WaitFor(() => Orders.CompleteTaskNum == 3, "all three to be filled");
    }

    /// <summary>The next pay is owned already while the one before still flies.</summary>
    [Fact]
    public void The_purse_only_climbs_while_orders_are_filled()
    {
        const string Amount = "UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup0/Text";
        using var game = WithOrders(109, 110, 111);
        var told = new List<int> { Purse };
        game.Runtime.EveryFrame.Add(_ => told.Add(int.Parse(game.Read(Amount), CultureInfo.InvariantCulture)));

        foreach (var card in Cards().ToList())
            Tap(game, Interface.ToScreen(card.completButton.Position));
        game.WaitFor(() => Orders.CompleteTaskNum == 3 && told[^1] == Purse, "all pay to arrive");

        Assert.Equal(told.Order(), told);
        Assert.All(told.Zip(told.Skip(1)), static step => Assert.InRange(step.Second - step.First, 0, 10));
    }

    [Fact]
    public void An_order_is_filled_though_another_one_becomes_ready_while_the_table_scrolls_to_it()
    {
        using var game = WithOrders(109, 110, 111, 112);
        var late = Orders.CurTaskList[0].ItemIds[0];
        var cell = Enumerable.Range(0, 63).First(i => MergeManager.Instance.GetBoardItem(i) is { } item && item.Id == late && MergeManager.IsOpen(item));
        MergeManager.Instance.RemoveBoardItem(cell);
        game.Wait(1);

        var card = Cards().Last(static card => card.IsComplteTask);
        card.OnCompleteButton();
        game.Wait(0.1);
        Assert.True(MergeTaskTipsController.Instance!._isMoveing);
        MergeManager.Instance.SetNewBoardItem(cell, late, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        MergeManager.Instance.RemoveBoardItem(cell);

        game.WaitFor(() => Orders.CompleteTaskNum == 1, "the order to be filled");
        Assert.False(card.completButton.IsActive);
    }

    [Fact]
    public void An_order_that_waits_for_its_turn_is_in_sight_when_that_comes()
    {
        using var game = WithOrders(109, 110, 111, 112, 113, 114);
        Tap(game, Interface.ToScreen(Cards().First().completButton.Position));
        for (var i = 0; i < 3; i++)
            game.Drag(new(700, 1150), new(100, 1150));
        var last = Cards().Last();
        Tap(game, Interface.ToScreen(last.completButton.Position));
        for (var i = 0; i < 3; i++)
            game.Drag(new(100, 1150), new(700, 1150));
        Assert.True(Interface.ToScreen(last.Object.Position).X > Layout.Width);
        game.WaitFor(() => Orders.CurMergeTask == last, "its turn");

        Assert.InRange(Interface.ToScreen(last.Object.Position).X, 0, Layout.Width);
    }

    [Fact]
    public void Whoever_can_pay_for_a_place_sees_the_way_there_before_all_orders()
    {
        using var game = WithOrders(109, 110, 111, 112);
        Gameplay.UserData.Instance.AddRes(Coins, 500, default);

        game.Drag(new(600, 1150), new(100, 1150));
        game.Wait(1);
        Tap(game, Interface.ToScreen(Cards().Last(card => Interface.ToScreen(card.completButton.Position).X < Layout.Width - 100).completButton.Position));
        game.WaitFor(() => Orders.CompleteTaskNum == 1 && Orders.CurMergeTask == null, "the order to be filled");
        game.Wait(1);

        Assert.True(game.CanTouch("MergeMain/Root/TaskList/Viewport/Content/Visits/Presents/TaskButton"));
    }

    [Fact]
    public void A_tap_on_a_card_tells_where_the_missing_thing_comes_from_or_that_nothing_is_missing()
    {
        using var game = AtTheTable();
        TapFace();
        game.WaitFor(() => game.See("UIPopupMergeInformation") != null, "the thing's window");

        game.PressBack();
        MergeManager.Instance.SetNewBoardItem(30, Sprout, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        game.Wait(2);
        TapFace();
        game.Wait(0.1);
        Assert.Equal("Point", Cards().First().animator.Current?.Name);
        Assert.True(game.CanTouch(Serve));

        void TapFace() => Tap(game, Interface.ToScreen(game.See(Card)!.Position + new System.Numerics.Vector3(-0.4f, 0.6f, 0)));
    }

    /// <summary>Whatever cuts the show short, the things are gone once, the pay is there once, and the next order waits.</summary>
    [Theory]
    [InlineData("quit", 0.1)]
    [InlineData("quit", 1.2)]
    [InlineData("leave", 0.1)]
    [InlineData("leave", 1.2)]
    [InlineData("leave", 3.2)]
    [InlineData("level up", 0.1)]
    [InlineData("level up", 3.2)]
    public void An_order_pays_once_whatever_happens_meanwhile(string what, double seconds)
    {
        var game = AtTheTable();
        try
        {
            MergeManager.Instance.SetNewBoardItem(30, Sprout, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
            var purse = Purse;
            game.Press(Serve);
            game.Wait(seconds);

            switch (what)
            {
                case "quit":
                    game = game.StartAgain();
                    game.EnterVillage();
                    game.EnterBoard();
                    break;
                case "leave":
                    game.Press("MergeMain/Root/BottomGroup/BackBtn");
                    game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
                    game.EnterBoard();
                    break;
                default:
                    Gameplay.UserData.Instance.AddRes((int)Gameplay.UserData.ResourceId.Exp, 8, default);
                    CurrencyGroupManager.Instance.currencyController!.CheckLevelUp();
                    game.Press("UIPopupMergeLevelTipsShow/Root/ContentGroup/Button");
                    break;
            }

            game.Wait(6);
            Assert.Equal((purse + Pay, 0), (Purse, MergeManager.Instance.GetMergeItemCounts().GetValueOrDefault(Sprout)));
            Assert.Equal([102], Orders.CurTaskList.Select(order => order.Id));
            Assert.Null(Orders.CurMergeTask);
            Assert.Equal([102], Cards().Select(card => card.TableTaskId()));
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <summary>Puts on the board what the orders ask for.</summary>
    static void Supply()
    {
        foreach (var id in Orders.CurTaskList.SelectMany(order => order.ItemIds))
            if (!MergeManager.Instance.GetMergeItemCounts().ContainsKey(id) && MergeManager.Instance.FindEmptyGrid(31) is >= 0 and var cell)
                MergeManager.Instance.SetNewBoardItem(cell, id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
    }

    static void Tap(Story game, System.Numerics.Vector2 place) => game.Drag(place, place);

    static Story AtTheTable()
    {
        var game = Story.AtHome();
        game.EnterBoard();
        return game;
    }

    /// <summary>Further orders have come, and the board holds what all of them ask for.</summary>
    static Story WithOrders(params int[] ids)
    {
        var game = AtTheTable();
        Orders.AddTask(ids.Select(id => TaskConfigManager.Instance.GetTableTaskConfig(id)!));
        MergeTaskTipsController.Instance!.RefreshTask([.. Orders.CurTaskList.Skip(1)]);
        Supply();
        game.Wait(2);
        return game;
    }

    static IEnumerable<MergeTaskTipsItem> Cards() =>
        UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeMain)!.FindObj("Root/TaskList/Viewport/Content")!.GetAllBelow<MergeTaskTipsItem>().Where(card => card.Object.IsActive);

    static System.Numerics.Vector2 Cell(int index) => Interface.ToScreen(MergeMainController.Instance!.MergeBoard.IndexToPosition(index));
}
