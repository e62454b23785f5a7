namespace Willowmend.Stories;

/// <summary>The bar below the board, the bag, the reward box and the windows of the board.</summary>
public class BoardWindowTests : BoardStory
{
    const int Seeds = 1001, Hyacinth = 1006, Hut = 100004, Doll = 50001, Hat = 50201, Energy = 10202, Bone = 20101;
    const int HutCell = 31, Free = 24;

    public BoardWindowTests()
    {
        SampleGame.FillOrders(99);
    }

    static int Gems => UserData.Instance.GetRes((int)UserData.ResourceId.Diamond);
    static int Coins => UserData.Instance.GetRes((int)UserData.ResourceId.Coin);

    [Fact]
    public void A_sold_thing_can_be_taken_back_as_it_was()
    {
        Put(Free, Hyacinth);
        Model.GetBoardItem(Free)!.PlayRvNum = 3;
        var coins = Coins;
        Sell(Free);
        Assert.Equal((-1, coins + 8), (Model.GetBoardItem(Free)!.Id, Coins));

        Press("Root/BottomGroup/TaskBtn/Buttons/UndoBtn");

        Assert.Equal((Hyacinth, 3, coins), (Model.GetBoardItem(Free)!.Id, Model.GetBoardItem(Free)!.PlayRvNum, Coins));
        Assert.Equal(Free, Board.SelectIndex);
        AssertBooksBalance();
    }

    [Fact]
    public void The_gift_for_a_find_is_taken_once_in_the_window_of_the_thing()
    {
        const int WeddingCake = 2009;
        var gems = Gems;
        Put(Free, WeddingCake);
        Tap(Free);
        var hint = Part("Root/BottomGroup/TaskBtn/TipBtn/Gift");
        Assert.True(hint.ActiveSelf);
        MergeInfoView.Instance.OpenMergeInfo(WeddingCake);
        Hand.Wait(0.6);
        var cell = Part("Root/UnitList", UINameConst.UIPopupMergeInformation).Children[^1];
        Assert.True(cell.Find("Gift")!.ActiveSelf);

        Hand.Tap(cell);
        Hand.Tap(cell);

        Assert.Equal((gems + 5, false, false), (Gems, cell.Find("Gift")!.ActiveSelf, hint.ActiveSelf));
    }

    [Fact]
    public void A_chosen_thing_can_be_split_for_gems()
    {
        const int Tulip = 1005;
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 5, default);
        Put(Free, Hyacinth);
        Tap(Free);
        var tulips = Board.Grids.Count(static grid => grid.id == Tulip);

        MergeMainController.Instance!.mergeClickTips.DecomposItem();
        Hand.Wait(0.6);
        Press("Root/ContentGroup/DiamondButton", UINameConst.MergeSplite);

        Assert.Equal((2, Tulip, tulips + 2), (Gems, Seen(Free), Board.Grids.Count(static grid => grid.id == Tulip)));
        AssertBooksBalance();
    }

    [Fact]
    public void An_order_can_mark_what_nothing_gives()
    {
        var card = MergeTaskTipsController.Instance!.GetTaskItemByIndex(0)!;
        card.RefreshWaringStatus();
        Assert.False(IsMarked());

        for (var cell = 0; cell < Board.Grids.Count; cell++)
            if (Model.GetBoardItem(cell) is { Id: > 0 })
                Model.RemoveBoardItem(cell);
        card.RefreshWaringStatus();
        Assert.True(IsMarked());

        bool IsMarked() => card.SlotFor(0, card.GetFirstNeedItemId()).Find("Mark")!.ActiveSelf;
    }

    [Fact]
    public void The_picture_of_a_thing_stands_on_a_card_as_high_as_its_row_says()
    {
        var card = MergeTaskTipsController.Instance!.GetTaskItemByIndex(0)!;
        var (row, slot) = (GameConfigManager.Instance.GetItemConfig(Hyacinth)!, card.SlotFor(0, card.GetFirstNeedItemId()));
        var place = slot.Find("Icon")!.Rect!.AnchoredPosition;
        foreach (var lift in (ReadOnlySpan<float>)[5, 0])
        {
            slot.Get<MergeTaskTipsGoods>()!.SetImageIcon(new() { id = row.id, image = row.image, offsetY = lift });
            Assert.Equal(place + new Vector2(0, lift), slot.Find("Icon")!.Rect!.AnchoredPosition);
        }
    }

    [Fact]
    public void Each_level_that_the_player_knows_explains_itself()
    {
        const int Seeds = 1001, Sprout = 1002;
        Put(Free, Seeds);
        MergeInfoView.Instance.OpenMergeInfo(Sprout);
        Hand.Wait(0.6);
        Hand.Tap(Part("Root/UnitList", UINameConst.UIPopupMergeInformation).Children[0]);

        Assert.Equal(Seeds, UIManager.Instance.GetOpenedWindowByPath<UIPopupMergeInformationController>(UINameConst.UIPopupMergeInformation)!.mergeId);
    }

    /// <summary>Over the window of a box the pointer to the board would mean something else.</summary>
    [Fact]
    public void Where_a_thing_comes_from_is_shown_only_on_a_board_in_sight()
    {
        const int Sprout = 1002, Doll = 50001;
        Assert.True(OffersToShow(Sprout));
        UIManager.Instance.CloseWindow(UINameConst.UIPopupMergeInformation);
        MergeInfoView.Instance.OpenMergeInfo(Doll);
        Assert.False(OffersToShow(Sprout));

        static bool OffersToShow(int thing)
        {
            MergeInfoView.Instance.OpenMergeInfo(thing, isShowGetResource: true);
            return UIManager.Instance.GetOpenedWindowByPath<UIPopupMergeInformationController>(UINameConst.UIPopupMergeInformation)!.IsResourcesActive();
        }
    }

    [Theory]
    [InlineData(Energy, true)]
    [InlineData(Bone, false)]
    public void The_shop_is_a_way_to_what_nothing_on_the_board_gives(int thing, bool isSold)
    {
        SampleGame.FillOrders(UnlockManager.GetUnlockParam(UnlockManager.MergeUnlockType.DescPurchase));
        MergeInfoView.Instance.OpenMergeInfo(thing, isShowGetResource: true);
        Hand.Wait(1);

        Assert.False(Part("Root/GetButton", UINameConst.UIPopupMergeInformation).ActiveSelf);
        Assert.Equal(isSold, Part("Root/ShopButton", UINameConst.UIPopupMergeInformation).ActiveSelf);
    }

    /// <summary>Its other half comes a level later, and there is no third one.</summary>
    [Theory]
    [InlineData(100103)]
    [InlineData(100203)]
    [InlineData(100303)]
    public void Half_of_a_tool_is_not_sold_unasked(int half)
    {
        Put(Free, half);
        Tap(Free);
        Press("Root/BottomGroup/TaskBtn/Buttons/SellBtn");

        Assert.NotNull(UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergeWarning));
        Assert.Equal(half, Seen(Free));
    }

    [Fact]
    public void A_sold_thing_whose_place_is_taken_comes_back_beside_it()
    {
        Put(Free, Hyacinth);
        Sell(Free);
        Put(Free, Seeds);
        var near = Model.FindEmptyGrid(Free);
        Press("Root/BottomGroup/TaskBtn/Buttons/UndoBtn");

        Assert.Equal((Hyacinth, 0), (Seen(near), Model.GetRewardCount()));
        AssertBooksBalance();
    }

    [Fact]
    public void A_sold_thing_comes_back_to_a_full_board_through_the_reward_box()
    {
        Put(Free, Hyacinth);
        Model.GetBoardItem(Free)!.PlayRvNum = 3;
        Sell(Free);
        while (Model.FindEmptyGrid(Free) is >= 0 and var cell)
            Put(cell, Seeds);
        Press("Root/BottomGroup/TaskBtn/Buttons/UndoBtn");
        Assert.Equal(1, Model.GetRewardCount());
        Hand.Wait(3);
        Model.RemoveBoardItem(Free);

        Press("Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn");
        Hand.Wait(1);

        Assert.Equal(0, Model.GetRewardCount());
        Assert.Contains(Model.storageBoard.Items, item => item is { Id: Hyacinth, PlayRvNum: 3 });
        AssertBooksBalance();
    }

    [Fact]
    public void A_thing_goes_into_the_bag_and_back()
    {
        var hut = Model.GetBoardItem(HutCell);
        Hand.Drag(At(HutCell), Place(Part("Root/BottomGroup/BagBtn")));
        Hand.Wait(0.5);
        Assert.Equal((-1, hut), (Seen(HutCell), Model.GetBagItem(0)));
        AssertBooksBalance();

        Put(Free, Hyacinth);
        Tap(Free);
        Press("Root/BottomGroup/BagBtn");
        Press("Root/ContentGroup/UnitList/Viewport/Content/Normal/Content/MergePackageUnit(Clone)", UINameConst.UIPopupMergePackage);
        Hand.Wait(1);

        Assert.Equal((false, null), (Part("Root/Board/Main/Focus").ActiveSelf, MergeMainController.Instance!.mergeClickTips.curMergeItem));
        Assert.Equal(0, Model.GetBagCount());
        Assert.Contains(hut, Model.storageBoard.Items);
        Assert.Null(UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergePackage));
        AssertBooksBalance();
    }

    [Fact]
    public void A_full_bag_and_a_thing_that_is_opening_stay_on_the_board()
    {
        Put(Free, Doll);
        Tap(Free);
        Press("Root/BottomGroup/TaskBtn/Buttons/TimeBtn");
        Hand.Drag(At(Free), Place(Part("Root/BottomGroup/BagBtn")));
        Hand.Wait(0.5);
        while (!Model.IsBagFull())
            Model.AddBagItem(new StorageMergeItem { Id = Seeds, State = (int)MergeItemStatus.open });
        Hand.Drag(At(HutCell), Place(Part("Root/BottomGroup/BagBtn")));
        Hand.Wait(0.5);

        Assert.Equal((Doll, Hut), (Seen(Free), Seen(HutCell)));
        Assert.Equal(Model.GetBagCapacity(), Model.GetBagCount());
        AssertBooksBalance();
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(1, false)]
    public void A_bubble_opens_for_gems(int gems, bool opens)
    {
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, gems, default);
        Put(Free, Hyacinth, MergeItemStatus.bubble);
        Tap(Free);

        Press("Root/BottomGroup/TaskBtn/Buttons/SpeedBtn");

        Assert.Equal(opens, Model.IsOpen(Free));
        Assert.Equal(opens ? gems - GameConfigManager.Instance.GetItemConfig(Hyacinth)!.unlcok_cost_bubble : gems, Gems);
        AssertBooksBalance();
    }

    [Theory]
    [InlineData(MergeItemStatus.bubble, "bubble")]
    [InlineData(MergeItemStatus.locked, "Lock")]
    public void What_held_a_freed_thing_is_seen_to_go(MergeItemStatus state, string mark)
    {
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 100, default);
        Put(Free, Hyacinth, state);
        Tap(Free);
        MergeMainController.Instance!.mergeClickTips.OnSpeedUp(useRv: false);
        Hand.WaitFrames(2);
        Assert.True(Model.IsOpen(Free) && Board.Grids[Free].board!.Object.FindBelow(mark)!.ActiveSelf);

        Hand.Wait(1);
        Assert.False(Board.Grids[Free].board!.Object.FindBelow(mark)!.ActiveSelf);
    }

    [Fact]
    public void A_box_answers_a_tap_by_telling_how_it_opens()
    {
        var box = Board.Grids.First(grid => grid.state == (int)MergeItemStatus.box && grid.id > 0).index;
        Tap(HutCell);
        Tap(box);

        var text = Part("Root/BottomGroup/TaskBtn/Texts/ContentText").Get<Label>()!.Text;
        Assert.Equal((LocalizationManager.Instance.GetLocalizedString("UI_info_box"), -1), (text, Board.SelectIndex));
    }

    [Fact]
    public void A_burst_bubble_leaves_something_that_the_bar_tells_about()
    {
        Put(Free, Hyacinth, MergeItemStatus.bubble);
        Tap(Free);
        Press("Root/BottomGroup/TaskBtn/Buttons/ThumbtackBtn");
        Press("Root/ButtonGroup/ButtonBreak", UINameConst.UIPopupThumbtack);
        Hand.Wait(2);

        Assert.Equal(MergeManager.GetBubbleBreakItem(), MergeMainController.Instance!.mergeClickTips.curMergeItem?.id);
        Assert.Equal(Free, Board.SelectIndex);
        AssertBooksBalance();
    }

    [Fact]
    public void Gems_end_the_rest_of_a_wait_in_proportion_to_it()
    {
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 100, default);
        var hut = Model.GetBoardItem(HutCell)!;
        var config = GameConfigManager.Instance.GetItemConfig(Hut)!;
        var wait = MergeManager.GetProductCdTime(config, hut);
        (hut.StoreMax, hut.ProductCount) = (0, MergeManager.GetOutputAmount(config));
        hut.InCdTime = hut.ProductTime = MergeManager.Now - (ulong)(wait / 2);
        Tap(HutCell);

        Press("Root/BottomGroup/TaskBtn/Buttons/SpeedBtn");

        Assert.InRange(100 - Gems, config.cdspeed_cost[1] / 2, (config.cdspeed_cost[1] + 1) / 2);
        Assert.Equal(MergeManager.GetOutputAmount(config), Model.GetLeftProductCount(HutCell));
    }

    [Fact]
    public void A_wait_that_the_tutorial_teaches_to_skip_costs_nothing()
    {
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 0, default);
        Rest(HutCell);
        GuideSubSystem.Instance.Trigger(new TableGuide { triggerPosition = (int)GuideTriggerPosition.CdProductSpeedUp, targetType = (int)GuideTargetType.CdProductSpeedUp, canProduct = true });
        Tap(HutCell);
        Hand.Wait(0.5);

        Press("Root/BottomGroup/TaskBtn/Buttons/SpeedBtn");

        Assert.Equal(0, Model.GetLeftProductTime(HutCell));
        Assert.Null(GuideSubSystem.Instance.CurrentConfig);
    }

    [Fact]
    public void A_present_that_a_lesson_waits_for_is_pointed_at_when_it_arrives()
    {
        const int Take = 281, Present = 100103;
        Saved.Home.Guide.GuideFinished.Remove(Take);
        ScrollOrdersAway();
        Give(Present, 1);
        Assert.Equal(Take, GuideSubSystem.Instance.CurrentConfig?.id);
        Hand.Wait(1);

        Press("Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn");
        Assert.True(GuideSubSystem.Instance.isFinished(Take));
    }

    [Fact]
    public void What_is_wanted_is_pointed_at_in_the_reward_box_also_behind_many_orders()
    {
        Give(Doll, 1);
        ScrollOrdersAway();
        MergeResourceManager.Instance.GetMergeResource(Energy, containsSelf: true);
        Hand.Wait(0.5);

        var (pointer, box) = (UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeResource)!.Object, Part("Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn"));
        Assert.InRange(Vector2.Distance(Place(pointer), Place(box)), 0, 20);
        Hand.Tap(box);
    }

    [Fact]
    public void A_present_is_said_to_hold_only_what_the_players_level_allows()
    {
        const int Present = 50002;
        Saved.Home.Level = 5;
        MergeInfoView.Instance.OpenMergeInfo(Present, isShowProbability: true);
        Hand.Wait(1);

        var row = GameConfigManager.Instance.GetItemConfig(Present)!;
        var told = Part("Root/Content", UINameConst.UIPopupMergeInformationExplain).Children.Select(static cell => cell.Find("Text")!.Get<Label>()!.Text);
        var allowed = row.output.Zip(row.outputLimit).Where(static output => output.Second <= 5).Select(static output => output.First);
        Assert.NotEqual(row.output.Length, allowed.Count());
        Assert.Equal(allowed.Count(), told.Count());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_looks_up_one_thing_after_the_other_from_the_bag_comes_back_to_it(int others)
    {
        Model.AddBagItem(new() { Id = Hut, State = (int)MergeItemStatus.open });
        Press("Root/BottomGroup/BagBtn");
        Explain(Part("Root", UINameConst.UIPopupMergePackage).GetAllBelow<Button>().Last(static button => button.Object.Name == "TipsBtn"));
        for (var other = 0; other < others; other++)
            Explain(Part("Root/BottomGroup", UINameConst.UIPopupMergeInformation).GetAllBelow<Button>().First());
        for (var closed = 0; closed < 2; closed++)
            Press("Root/Frame/CloseButton", UINameConst.UIPopupMergeInformation);

        Assert.NotNull(UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergePackage));

        void Explain(Button thing)
        {
            Hand.Tap(thing.Object);
            Hand.Wait(0.6);
        }
    }

    [Fact]
    public void A_reward_explains_itself_until_the_player_is_back_at_its_window()
    {
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergeLevelTips);
        Hand.Wait(1);
        Press("Root/ContentGroup/UnitList/MergePackageUnit(Clone)", UINameConst.UIPopupMergeLevelTips);
        Press("Root/Frame/CloseButton", UINameConst.UIPopupMergeInformation);

        Assert.Null(UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergeInformation));
        Assert.NotNull(UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergeLevelTips));
    }

    [Theory]
    [InlineData(Hyacinth, true)]
    [InlineData(Hat, false)]
    public void The_tutorial_holds_a_window_open_only_while_there_is_another_way_out(int id, bool isHeld)
    {
        GuideSubSystem.Instance.Trigger(new TableGuide { targetType = (int)GuideTargetType.CloseItemInfo, canProduct = true });
        MergeInfoView.Instance.OpenMergeInfo(id, isShowGetResource: true);
        Hand.Wait(1);

        Press("Root/Frame/CloseButton", UINameConst.UIPopupMergeInformation);
        Assert.Equal(isHeld, UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergeInformation) != null);
        if (isHeld)
            Press("Root/GetButton", UINameConst.UIPopupMergeInformation);

        Assert.Null(UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergeInformation));
        Assert.Equal(isHeld, GuideSubSystem.Instance.CurrentConfig == null);
    }

    [Fact]
    public void A_video_takes_its_share_off_a_wait_and_keeps_bubbles_from_bursting()
    {
        Saved.Home.Level = 3;
        Prexel.SDK.GetInstance().Initialize(isLowPowerDevice: false);
        Quelmar.ConfigHub.Ad.AdSubSystem.Instance.Init();
        Hand.Wait(3);
        Put(Free, Hyacinth, MergeItemStatus.bubble);
        var hut = Rest(HutCell);
        Tap(HutCell);
        var (wait, bubble) = (Model.GetLeftProductTime(HutCell), Model.GetBubbleLeftCdTime(Free));

        Press("Root/BottomGroup/TaskBtn/Buttons/Rv1");
        Hand.Wait(4);
        Runtime.Pause(true);
        Runtime.Pause(false);
        Hand.Wait(7);

        var config = GameConfigManager.Instance.GetItemConfig(Hut)!;
        var share = Quelmar.ConfigHub.Ad.AdConfigHandle.Instance.GetRvSpeedUpFactor() * MergeManager.GetProductCdTime(config, hut) / config.cdspeed_cost[1];
        Assert.InRange(wait - Model.GetLeftProductTime(HutCell), share, share + 13);
        Assert.InRange(Model.GetBubbleLeftCdTime(Free), bubble - 3, bubble);
        Assert.Equal(1, hut.PlayRvNum);
    }

    [Fact]
    public void One_more_slot_costs_what_it_says()
    {
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 100, default);
        var (capacity, price) = (Model.GetBagCapacity(), GameConfigManager.Instance.BagList[Model.GetBagCapacity()].CointCost);
        Press("Root/BottomGroup/BagBtn");
        var cells = Part("Root/ContentGroup/UnitList/Viewport/Content/Normal/Content", UINameConst.UIPopupMergePackage);

        Hand.Tap(cells.Children[^1]);
        Hand.Wait(0.1);

        Assert.Equal((capacity + 1, 100 - price), (Model.GetBagCapacity(), Gems));
        Assert.Equal(capacity + 2, cells.Children.Count);
    }

    [Fact]
    public void A_choice_chest_gives_one_thing_however_often_it_is_asked()
    {
        Put(Free, Hat);
        Tap(Free);
        Tap(Free);
        Hand.Wait(0.5);
        Press("Root/ItemGroup/Item2", UINameConst.UIPopupOneOutOfThree);
        var claim = Part("Root/ItemGroup/Button", UINameConst.UIPopupOneOutOfThree);
        Hand.Tap(claim);
        Hand.Tap(claim);

        Assert.Equal(-1, Model.GetBoardItem(Free)!.Id);
        Assert.Equal(GameConfigManager.Instance.GetChoiceChest(Hat)!.item[1], Assert.Single(Model.storageBoard.Rewards).Id);
    }

    [Fact]
    public void A_source_in_the_bag_is_shown_when_the_one_on_the_board_rests()
    {
        Rest(HutCell);
        Model.AddBagItem(new StorageMergeItem { Id = Hut, State = (int)MergeItemStatus.open });
        var sources = MergeResourceManager.Instance;
        Assert.True(sources.HaveMergeItem(Hyacinth, checkBox: true));

        sources.GetMergeResource(Hyacinth, containsSelf: false);

        Assert.True(sources.MergeResourceHandle(MergeResourceManager.MergeSourcesType.Pack, 0));
        Assert.NotNull(UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergePackage));
        Hand.Wait(0.5);
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 100, default);
        var slots = Model.GetBagCapacity();
        Hand.Tap(Place(UIManager.Instance.GetUIWindow<UIPopupMergePackageController>()!.Object.GetAllBelow<MergePackageUnit>().Last().Object));
        Hand.WaitFrames();
        Assert.Equal(slots + 1, Model.GetBagCapacity());
        Assert.NotNull(UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeResource));

        UIManager.Instance.CloseWindow(UINameConst.UIPopupMergePackage, destroy: true);
        Assert.Null(sources.ResourcesTableMerge);
        Assert.Null(UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeResource));
    }

    [Fact]
    public void No_source_is_pointed_at_beside_a_lesson()
    {
        GuideSubSystem.Instance.Trigger(new TableGuide { triggerPosition = (int)GuideTriggerPosition.CdProductSpeedUp, targetType = (int)GuideTargetType.CdProductSpeedUp });
        MergeResourceManager.Instance.GetMergeResource(Hyacinth, containsSelf: false);
        Assert.Null(MergeResourceManager.Instance.ResourcesTableMerge);

        GuideSubSystem.Instance.FinishCurrent(isSkip: true);
        MergeResourceManager.Instance.GetMergeResource(Hyacinth, containsSelf: false);
        Assert.Equal(Hyacinth, MergeResourceManager.Instance.ResourcesTableMerge?.id);
    }

    [Fact]
    public void A_balloon_brings_something_for_an_order_once_in_a_while()
    {
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 100, default);
        Saved.Home.Level = 3;
        TaskModuleManager.Instance.StorageTaskGroup.CurTasks.Add(new StorageTaskItem { ItemIds = { Hyacinth }, ItemNums = { 1 } });
        SampleGame.FillOrders(UnlockManager.GetUnlockParam(UnlockManager.MergeUnlockType.Balloon));
        var balloon = Part("Root/BoxWithBalloon");
        Hand.Wait(70);
        Assert.True(balloon.ActiveSelf);
        Hand.Tap(balloon);
        Hand.Wait(0.6);

        Press("Root/ButtonGroup/ButtonBuy", UINameConst.UIPopupLuckyBalloon);
        Hand.Wait(1);

        Assert.False(balloon.ActiveSelf);
        Assert.InRange(Gems, 0, 99);
        Assert.Contains(Model.storageBoard.Rewards, item => MergeConfigManager.Instance.GetMergeLineById(item.Id) == MergeConfigManager.Instance.GetMergeLineById(Hyacinth));
        Hand.Wait(130);
        Assert.False(balloon.ActiveSelf);
    }

    [Fact]
    public void A_balloon_passes_no_button_that_somebody_might_mean()
    {
        var balloon = Part("Root/BoxWithBalloon");
        SceneObject[] buttons = [Part("Root/TaskList/EnergyTorrentBtn"), Part("Root/BottomGroup/BackBtn"), Part("Root/BottomGroup/BagBtn")];
        balloon.Get<MergeMainBalloon>()!.Check(isDebug: true);
        Assert.True(balloon.ActiveSelf);
        for (var second = 0; balloon.ActiveSelf; second++)
        {
            Assert.All(buttons, button => Assert.False(balloon.Rect!.ContainsScreenPoint(Place(button)), $"{button.Name} after {second} s"));
            Hand.Wait(1);
        }
    }

    [Fact]
    public void A_lesson_about_what_is_missing_points_at_nothing_that_is_there()
    {
        const int Ask = 115, Doughnut = 2004;
        Saved.Home.Guide.GuideFinished.Remove(Ask);
        var order = TaskModuleManager.Instance.CurTaskList[0];
        (order.ItemIds[0], order.ItemNums[0]) = (Doughnut, 1);
        Put(Free, Doughnut);
        MergeTaskTipsController.Instance!.GetTaskItemByIndex(0)!.Init(order);
        MergeGuideLogic.Instance.CheckTaskNeedItem();
        Hand.Wait(1);
        Assert.Null(GuideSubSystem.Instance.CurrentConfig);

        Model.RemoveBoardItem(Free);
        MergeGuideLogic.Instance.CheckTaskNeedItem();
        Hand.Wait(1);
        Assert.Equal(Ask, GuideSubSystem.Instance.CurrentConfig?.id);
    }

    [Theory]
    [InlineData("BG", "BG/MermaidBG")]
    [InlineData("Root/TaskList/BG", "Root/TaskList/BG/MermaidTaskListBG")]
    public void The_scene_lies_under_water_while_the_event_of_the_mermaid_runs(string place, string scenery)
    {
        SampleGame.Announce(MermaidModel.Instance, hours: 99);
        MermaidModel.Instance.StartActivity();
        DecoManager.Instance.FindNode(MermaidModel.Instance.Unlock.Needed)!.Buy();

        (bool Usual, bool? Mermaid) Visit(string activity)
        {
            UIManager.Instance.CloseWindow(UINameConst.MergeMain);
            MermaidModel.Instance.ActivityId = activity;
            UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain);
            return (Part(place + "/Normal").ActiveSelf, UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeMain)!.FindObj(scenery)?.ActiveSelf);
        }

        Assert.Equal((true, null), Visit(""));
        Assert.Equal((false, true), Visit("sample"));
        Assert.Equal((true, false), Visit(""));
    }

    /// <summary>A producer has given all it had a moment ago.</summary>
    static StorageMergeItem Rest(int cell)
    {
        var producer = Model.GetBoardItem(cell)!;
        (producer.StoreMax, producer.ProductCount) = (0, 99);
        producer.InCdTime = producer.ProductTime = MergeManager.Now;
        return producer;
    }

    void Press(string path, string window = UINameConst.MergeMain)
    {
        Hand.Tap(Part(path, window));
        Hand.Wait(0.6);
    }

    /// <summary>The player looks at the last ones of many orders.</summary>
    void ScrollOrdersAway()
    {
        foreach (var id in (int[])[114, 126, 137])
            TaskModuleManager.Instance.AddTask(TaskConfigManager.Instance.GetTableTaskConfig(id));
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.LEVELUP_TASK_REFRESH);
        Hand.Wait(0.5);
        var table = Place(Part("Root/TaskList"));
        Hand.Drag(table, table with { X = table.X - 700 });
        Hand.Wait(1);
    }

    void Sell(int cell)
    {
        Tap(cell);
        Press("Root/BottomGroup/TaskBtn/Buttons/SellBtn");
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupMergeWarning) != null)
            Press("Root/ContentGroup/SellButton", UINameConst.UIPopupMergeWarning);
        Hand.Wait(0.5);
    }
}
