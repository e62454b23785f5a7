namespace Willowmend.Stories;

public class BoardTests : BoardStory
{
    const int Seeds = 1001, Sprout = 1002, PottedPlant = 1003, Hut = 100004, Coin = 10301, TopCoin = 10305, Timer = 40001, Wand = 40101, Axe = 40201;
    const int HutCell = 31, Left = 30, Right = 32;

    [Fact]
    public void Two_equal_things_become_the_next_in_the_frame_after_the_finger_lifts()
    {
        Hand.Press(At(Left));
        Hand.MoveTo(At(Right));
        Runtime.Input.Lift();
        Hand.WaitFrames();

        Assert.Equal((-1, Sprout), (Seen(Left), Seen(Right)));
        Hand.Wait(1);
        Assert.Equal(Right, Board.SelectIndex);
        AssertBooksBalance();
    }

    [Fact]
    public void A_dragged_thing_stays_under_the_finger()
    {
        Hand.Press(At(Left));
        Hand.MoveTo(At(23), frames: 12);
        var view = Board.Grids[Left].board!.Object;
        Assert.InRange((Interface.ToScreen(view.Position) - At(23)).Length(), 0, 0.1f);

        Runtime.Input.Move(At(24));
        Hand.WaitFrames();
        Assert.InRange((Interface.ToScreen(view.Position) - At(24)).Length(), 0, 0.1f);

        Hand.Release();
        Hand.Wait(0.5);
        Assert.Equal((-1, Seeds), (Seen(Left), Seen(24)));
        AssertBooksBalance();
    }

    [Fact]
    public void Boxes_and_producers_are_found_by_what_they_wait_for()
    {
        const int Doll = 50001, Nest = 1106;
        Saved.Home.Level = 5;
        for (var cell = 0; cell < Board.Grids.Count; cell++)
            if (Model.IsBoardItemExist(cell))
                Model.RemoveBoardItem(cell);
        Put(Left, Doll);
        Assert.Equal([null, Left, null, null], Found());
        Tap(Left);
        Tap(Left);
        Assert.Equal([Left, null, Left, Left], Found());
        Put(Right, Nest);
        Assert.Equal(2, Model.GetTimeProductTimes(Right));
        Model.RecordTimeProductItem(Right, Seeds);
        Assert.Equal((1, 0), (Model.GetTimeProductTimes(Right), Model.GetTimeProductTimes(0)));

        static int?[] Found() => [.. new[] { Board.FindOneProductItem(), Board.GetOneBoxItem(), Board.GetOneBoxItemActive(), Board.GetOneBoxItemInActive() }.Select(static grid => grid?.index)];
    }

    [Fact]
    public void A_hint_can_stand_still_without_being_forgotten()
    {
        var hinted = Board.Grids[Left].board!.Object;
        Board.SetTip([Board.Grids[Left], Board.Grids[Right]]);
        Hand.Wait(2.7);
        Assert.NotEqual(Vector3.One, hinted.LocalScale);

        Board.PauseTip(Right);
        Hand.Wait(0.2);
        Assert.Equal((Vector3.One, true), (hinted.LocalScale, Board.HasTip));
    }

    [Fact]
    public void A_dragged_thing_stays_above_the_one_it_would_merge_with_also_on_an_empty_board()
    {
        for (var cell = 0; cell < Board.Grids.Count; cell++)
            if (cell is not (Left or Right) && Model.IsBoardItemExist(cell))
                Model.RemoveBoardItem(cell);
        Hand.Press(At(Left));
        Hand.MoveTo(At(Right));

        Assert.True(Board.Grids[Left].board!.Object.SiblingIndex > Board.Grids[Right].board!.Object.SiblingIndex);
    }

    [Fact]
    public void A_thing_in_the_hand_is_dropped_where_it_is_when_the_window_loses_the_focus()
    {
        Hand.Press(At(Left));
        Hand.MoveTo(At(24));
        Runtime.Focus(false);
        Hand.Wait(1);

        Assert.Equal((-1, Seeds, -1), (Seen(Left), Seen(24), Board.activeIndex));
        AssertBooksBalance();
    }

    [Fact]
    public void A_producer_is_chosen_by_one_tap_and_gives_something_for_energy_with_the_next()
    {
        var free = Model.GetEmptBoardItemCount();
        Tap(HutCell);
        Assert.Equal((HutCell, free), (Board.SelectIndex, Model.GetEmptBoardItemCount()));

        Tap(HutCell);

        Assert.Equal(free - 1, Model.GetEmptBoardItemCount());
        Assert.Equal(99, EnergyModel.Instance.EnergyNumber());
        Hand.Wait(1.5);
        AssertBooksBalance();
    }

    [Fact]
    public void A_full_board_says_so_and_takes_no_energy()
    {
        for (var i = 0; i < Board.Grids.Count; i++)
            if (Seen(i) < 0)
                Put(i, Coin);
        Tap(HutCell);

        Tap(HutCell);

        var prompt = UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeBoardFull);
        Assert.Equal(LocalizationManager.Instance.GetLocalizedString("UI_board_full"), prompt?.Object.FindBelow("Text")!.Get<Label>()!.Text);
        Assert.Equal(100, EnergyModel.Instance.EnergyNumber());
        Hand.Wait(2);
        Assert.Null(UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeBoardFull));

        Give(Coin, 1);
        Hand.Wait(1);
        Hand.Tap(Part("Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn"));
        var large = UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeBoardFull)!.Object;
        Assert.True(Place(large).X >= large.Rect!.Size.X * large.LocalScale.X / 2, "The words begin outside the window.");
        AssertBooksBalance();
    }

    [Fact]
    public void Merging_opens_the_boxes_beside_it_and_frees_what_lies_under_a_web()
    {
        Put(22, Seeds);
        var web = Board.Grids.First(grid => grid.id == Sprout && grid.state == (int)MergeItemStatus.locked);
        Put(Left, Sprout);
        var boxes = Board.Grids.Count(grid => grid.state == (int)MergeItemStatus.box && grid.id > 0);

        Drag(Left, web.index);
        Hand.Wait(1);

        Assert.Equal((1003, (int)MergeItemStatus.open), (Seen(web.index), web.state));
        Assert.True(Board.Grids.Count(grid => grid.state == (int)MergeItemStatus.box && grid.id > 0) < boxes);
        AssertBooksBalance();
    }

    [Theory]
    [InlineData(Seeds, 1101, "swap")]
    [InlineData(TopCoin, TopCoin, "swap")]
    [InlineData(Wand, Seeds, "ask")]
    [InlineData(Wand, TopCoin, "home")]
    [InlineData(Wand, Hut, "home")]
    [InlineData(Axe, Seeds, "home")]
    [InlineData(Axe, Sprout, "ask")]
    [InlineData(Wand, Wand, "join")]
    [InlineData(Seeds, Seeds, "join", MergeItemStatus.locked)]
    [InlineData(TopCoin, TopCoin, "home", MergeItemStatus.locked)]
    [InlineData(Seeds, 1101, "home", MergeItemStatus.locked)]
    public void A_drop_does_what_fits_both_things(int dragged, int target, string outcome, MergeItemStatus state = MergeItemStatus.open)
    {
        Put(Left, dragged);
        Put(Right, target, state);
        var second = Model.GetBoardItem(Right);

        Drag(Left, Right);

        var asks = UIManager.Instance.GetUIWindow<MergeToolWindow>() != null;
        var happened = asks ? "ask" : Seen(Left) < 0 ? "join" : Model.GetBoardItem(Left) == second ? "swap" : "home";
        Assert.Equal(outcome, happened);
        if (dragged == Wand && outcome == "join")
            Assert.Equal(6, Model.GetBoardItem(Right)!.BoosterFactor);
        AssertBooksBalance();
    }

    [Fact]
    public void Tools_ask_first_and_lose_one_use_when_they_work()
    {
        Put(Left, Wand);
        Put(Right, Seeds);
        Drag(Left, Right);
        Hand.Wait(1);
        Confirm();
        Assert.Equal((Wand, Sprout, 2), (Seen(Left), Seen(Right), Model.GetBoardItem(Left)!.BoosterFactor));

        Put(Left, Axe);
        Drag(Left, Right);
        Hand.Wait(1);
        Confirm();
        Assert.Equal((Axe, Seeds, 2), (Seen(Left), Seen(Right), Model.GetBoardItem(Left)!.BoosterFactor));
        AssertBooksBalance();
    }

    [Fact]
    public void An_order_is_no_longer_ready_when_a_wand_has_raised_what_it_asks_for()
    {
        Put(Right, Sprout);
        Assert.True(MergeTaskTipsController.Instance!.FirstTaskComplete());

        Put(Left, Wand);
        Drag(Left, Right);
        Hand.Wait(1);
        Confirm();

        Assert.Equal((Wand, PottedPlant), (Seen(Left), Seen(Right)));
        Assert.False(MergeTaskTipsController.Instance.FirstTaskComplete());
    }

    [Fact]
    public void Things_that_are_worth_something_are_used_by_a_tap()
    {
        Put(Left, TopCoin);
        var coins = UserData.Instance.GetRes((int)UserData.ResourceId.Coin);
        Tap(Left);
        Tap(Left);
        Tap(Left);

        Assert.Equal(-1, Seen(Left));
        Assert.Equal(coins + 150, UserData.Instance.GetRes((int)UserData.ResourceId.Coin));
    }

    [Theory]
    [InlineData("tapped", true)]
    [InlineData("merged", false)]
    [InlineData("slid home", false)]
    public void A_chest_begins_to_open_when_it_is_tapped_again_and_not_by_itself(string then, bool opens)
    {
        const int Doll = 50001;
        Saved.Home.Level = 5;
        Put(Left, Doll);
        Put(Right, Doll);
        Tap(Left);
        Assert.True(Model.IsActiveItem(Left));

        if (then == "tapped")
            Tap(Left);
        else if (then == "merged")
            Drag(Right, Left);
        else
            Drag(Left, Array.FindIndex([.. Board.Grids], static grid => grid.state == (int)MergeItemStatus.box && grid.id > 0));

        Assert.Equal(opens, Model.GetLeftActiveTime(Left) > 0);
    }

    [Fact]
    public void The_tap_that_empties_a_chest_leaves_what_was_under_it_for_the_next()
    {
        const int Bags = 50101;
        Put(Left, Bags);
        Model.GetBoardItem(Left)!.ProductCount = GameConfigManager.Instance.GetItemConfig(Bags)!.output_amount - 1;
        Tap(Left);
        var coins = UserData.Instance.GetRes((int)UserData.ResourceId.Coin);

        Tap(Left);

        Assert.Equal((Coin, coins), (Seen(Left), UserData.Instance.GetRes((int)UserData.ResourceId.Coin)));
    }

    [Fact]
    public void Two_equal_things_lean_towards_each_other_after_a_while_and_stop_at_a_touch()
    {
        Hand.Wait(2.6);
        var moving = Board.Grids.Where(grid => grid.board?.Object.HasTweens() == true).ToList();
        Assert.Equal([Left, Right], moving.Select(grid => grid.index));

        Hand.Press(At(Left));

        Assert.DoesNotContain(Board.Grids, grid => grid.board?.Object.HasTweens() == true);
        Hand.Release();
    }

    [Fact]
    public void Things_that_an_order_has_come_to_ask_for_are_no_longer_pointed_out()
    {
        Hand.Wait(2.6);
        Assert.True(Board.Grids[Left].board!.Object.HasTweens());
        TaskModuleManager.Instance.CurTaskList[0].ItemIds[0] = Seeds;
        Board.RefreshTask();

        Hand.Wait(2.6);
        Assert.False(Board.Grids[Left].board!.Object.HasTweens());
    }

    [Fact]
    public void A_tutorial_step_lets_the_player_do_nothing_but_its_merge()
    {
        var guide = GuideSubSystem.Instance;
        Saved.Home.Guide.GuideFinished.Clear();
        MergeGuideLogic.Instance.CheckMergeFinish();
        Hand.Wait(0.5);
        Assert.Equal((Board.GetGridTransform(Left), Board.GetGridTransform(Right)), (guide.GetTarget(GuideTargetType.MergeItem), guide.GetMoveTarget(GuideTargetType.MergeItem).Single()));

        Drag(Right, Left);
        Drag(HutCell, 24);
        Drag(Left, 24);
        Assert.Equal((Seeds, Hut, Seeds), (Seen(Left), Seen(HutCell), Seen(Right)));

        Drag(Left, Right);
        Assert.Equal(Sprout, Seen(Right));
        Assert.True(guide.isFinished(110));
    }

    [Fact]
    public void A_resting_producer_shows_how_long_and_says_so()
    {
        Model.GetBoardItem(HutCell)!.StoreMax = 1;
        Tap(HutCell);
        Tap(HutCell);
        Assert.True(Board.Grids[HutCell].board!.IsInProductCD());
        var clock = Board.Grids[HutCell].board!.Object.FindBelow("TimeMask")!;
        Hand.Wait(30);
        Assert.InRange(clock.Get<Image>()!.FillAmount, 0.5f, 0.99f);

        Tap(HutCell);
        Assert.Equal(99, EnergyModel.Instance.EnergyNumber());
        Assert.NotNull(UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeBoardFull));

        Hand.Wait(300);
        Assert.False(clock.ActiveSelf);
        var free = Model.GetEmptBoardItemCount();
        Tap(HutCell);
        Assert.Equal(free - 1, Model.GetEmptBoardItemCount());
    }

    [Fact]
    public void A_clock_that_is_set_right_while_somebody_plays_makes_no_rest_longer()
    {
        Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        (Model.GetBoardItem(HutCell)!.StoreMax, Model.GetBoardItem(HutCell)!.InCdTime) = (1, MergeManager.Now);
        Tap(HutCell);
        Tap(HutCell);
        var rest = Model.GetLeftProductTime(HutCell);
        Hand.Wait(2);

        Runtime.Clocks.DeviceShift -= TimeSpan.FromDays(1);
        Hand.Wait(2);

        Assert.InRange(Model.GetLeftProductTime(HutCell), 1, rest);
    }

    [Fact]
    public void Things_on_the_board_take_over_tables_that_were_read_anew()
    {
        var view = Board.Grids[Left].board!;
        var old = view.tableMergeItem;
        Features.ReadTables();
        EventDispatcher.Instance.DispatchEventImmediately(EventEnum.TablesRead);

        Assert.NotSame(old, view.tableMergeItem);
        Assert.Same(GameConfigManager.Instance.GetItemConfig(Seeds), view.tableMergeItem);
    }

    [Fact]
    public void Leaving_in_the_middle_of_something_leaves_nothing_stuck()
    {
        Tap(HutCell);
        Tap(HutCell);
        Put(23, Timer);
        Put(Right, Sprout);
        Hand.Drag(At(Right), At(Board.Grids.First(grid => grid.id == Sprout && grid.state == (int)MergeItemStatus.locked).index));
        Hand.Tap(At(23));
        Hand.Tap(At(23));
        Hand.Press(At(Left));
        Hand.MoveTo(At(24));
        UIManager.Instance.CloseWindow(UINameConst.MergeMain);
        Hand.Release();
        Hand.Wait(1);
        UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain);
        Hand.WaitFrames();

        Assert.All(Board.Grids, grid => Assert.True(!grid.isAnim && (grid.board == null || grid.board.Object.LocalPosition == Board.IndexToPos(grid.index))));
        Assert.All(Board.Grids, grid => Assert.Equal(grid.board != null && grid.state == (int)MergeItemStatus.box, grid.board?.Object.FindBelow("box")!.ActiveSelf ?? false));
        Assert.DoesNotContain(Board.Grids, grid => grid.board?.Object.FindBelow("vfx_Ring_001")!.ActiveSelf == true);
        Hand.Wait(1);
        Put(Right, Seeds);
        Drag(Left, Right);
        Assert.Equal(Sprout, Seen(Right));
    }

    [Fact]
    public void A_producer_that_gives_by_itself_lives_until_all_it_owes_has_found_room()
    {
        const int Nest = 1105;
        var config = GameConfigManager.Instance.GetItemConfig(Nest)!;
        (config.timeOutput, config.timeOutputPower, config.timeOutput_cost) = ([Seeds], [1], [2, 60]);
        (config.time_output_amount, config.time_max_output_amount, config.onelife, config.out_death) = (2, 2, 1, Coin);
        Put(HutCell, Nest);
        for (var i = 0; i < Board.Grids.Count; i++)
            if (Seen(i) < 0)
                Put(i, Coin);

        Hand.Wait(63);
        Assert.Equal([Seeds, Seeds], Model.GetTimeProductItems(HutCell));
        Model.RemoveBoardItem(24);
        Hand.Wait(2);
        Assert.Equal((Seeds, Nest), (Seen(24), Seen(HutCell)));
        Model.RemoveBoardItem(38);
        Hand.Wait(2);
        Assert.Equal((Seeds, Coin), (Seen(38), Seen(HutCell)));
        AssertBooksBalance();
    }

    [Fact]
    public void A_bubble_bursts_after_its_minute()
    {
        Put(Left, Seeds, MergeItemStatus.bubble);
        Hand.Wait(58);
        Assert.Equal(Seeds, Seen(Left));

        Hand.Wait(6);

        Assert.Equal((MergeManager.GetBubbleBreakItem(), (int)MergeItemStatus.open), (Seen(Left), Board.Grids[Left].state));
        AssertBooksBalance();
    }

    [Fact]
    public void A_board_at_rest_allocates_nothing()
    {
        Hand.Wait(10);
        Garbage.IsNotMadeBy(() => Runtime.Frame());
    }

    /// <summary>Says yes to a tool that asks.</summary>
    void Confirm()
    {
        Hand.Tap(UIManager.Instance.GetUIWindow<MergeToolWindow>()!.FindObj("Root/ContentGroup/ButtonGroup/ButtonNew")!);
        Hand.Wait(1.5);
    }
}
