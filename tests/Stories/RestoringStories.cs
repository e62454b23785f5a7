namespace Willowmend.Stories;

/// <summary>Places are bought, get their looks and lead on to the next ones.</summary>
public sealed class RestoringStories
{
    const string Panels = "UIHomeMain/Root/Views/UIDecorationMain/", Looks = Panels + "SelectUI/SelectFurnituresGroup/";
    const string Buy = Panels + "RenovationTask/ButtonGroup/StartButton", Keep = Looks + "SureSelectButton", Leave = Looks + "CloseSelectButton";
    const string Play = "UIHomeMain/Root/BottomGroup/Middle/Play", WayHome = "MergeMain/Root/BottomGroup/BackBtn";
    const int Mailbox = 101001, Gate = 101002, Pond = 101010, Well = 101005, Coins = (int)UserData.ResourceId.Coin, Keys = (int)UserData.ResourceId.RareDecoCoin;

    static int Purse => UserData.Instance.GetRes(Coins);
    static DecoNode Place(int id) => DecoManager.Instance.FindNode(id)!;

    /// <summary>From an empty purse to the river: orders pay for places, and nothing comes up but thanks and the daily present.</summary>
    [Fact]
    public void The_yard_is_mended_with_what_orders_pay_and_opens_the_river_garden()
    {
        using var game = Story.AtHome(withServer: true);
        var seen = new HashSet<string>();
        game.Wait(1);
        while (DecoManager.Instance.CurrentWorld!.GetSuggestNode() is { Area.Id: 101 } next)
        {
            if (Purse < next.Config.price)
                Earn(game, next.Config.price, seen);
            var (purse, price) = (Purse, next.Config.price);
            Restore(game, next, seen);
            Assert.Equal((true, purse - price), (next.IsFinish, Purse));
        }

        Assert.All(DecoWorld.AreaLib[101].Nodes, static place => Assert.Equal(place.Config.costId == Coins, place.IsFinish));
        Assert.True(DecoManager.Instance.IsAreaUnLock(102));
        Assert.Equal(["UIDailyBounsController", "UIPopupMergeLevelTipsShowController", "UIPopupTaskNewDayController", "UIStoryController"], seen.Order());
    }

    /// <summary>The pond costs 280 coins, earns three keys and opens the river garden, whenever the player leaves in between.</summary>
    [Theory]
    [InlineData(Buy, 0.1)]
    [InlineData(Buy, 4)]
    [InlineData(Keep, 0.1)]
    [InlineData(Keep, 2)]
    [InlineData(Keep, 6)]
    public void Whoever_leaves_while_a_place_is_mended_pays_once_and_earns_once(string lastPress, double seconds)
    {
        var game = BeforeThePond();
        try
        {
            var (purse, keys, experience) = (Purse, UserData.Instance.GetRes(Keys), Saved.Home.Exp);
            game.Press(BubbleOf(Place(Pond)));
            game.Press(Buy);
            if (lastPress == Keep)
                game.Press(Keep);
            game.Wait(seconds);

            game = game.StartAgain();
            game.EnterVillage();
            game.Wait(2);
            GoOn(game, []);
            if (!Place(Pond).IsFinish)
            {
                Assert.Equal("Icon_Brush", BubbleOf(Place(Pond)).Find("Root/Icon")!.Get<Image>()!.Sprite!.Name);
                game.Press(BubbleOf(Place(Pond)));
                game.Press(Keep);
                GoOn(game, []);
            }

            Assert.Equal((purse - 280, keys + 3, experience + 47), (Purse, UserData.Instance.GetRes(Keys), Saved.Home.Exp));
            Assert.True(Place(Pond).IsFinish && DecoManager.Instance.IsAreaUnLock(102));
        }
        finally
        {
            game.Dispose();
        }
    }

    [Fact]
    public void A_place_stands_free_above_the_panel_with_its_price()
    {
        using var game = Story.AtHome();
        Restore(game, Place(Mailbox), []);
        game.Press(BubbleOf(Place(Gate)));
        game.WaitFor(() => game.CanTouch(Buy), "the price");
        game.Wait(1);

        var title = game.See(Panels + "RenovationTask/Title")!;
        var panel = Interface.ToScreen(title.PointToWorld(new(title.Rect!.Local.Max, 0))).Y;
        var foot = DecoSceneRoot.Instance.mSceneCamera.ToScreen(Place(Gate).Graphic.TipTransform!.Parent!.Position).Y;
        Assert.InRange(foot, panel + 20, Layout.Height);
    }

    [Fact]
    public void A_ruin_answers_a_tap_with_its_price_or_a_jump()
    {
        const int Cottage = 101004;
        using var game = Story.AtHome();
        game.Wait(2);
        Tap(Cottage);
        game.Wait(0.1);
        Assert.Equal("click", Place(Cottage).GameObject!.Get<Animator>()?.Current?.Name);

        Tap(Mailbox);
        game.WaitFor(() => game.CanTouch(Buy), "the price");

        void Tap(int place) => game.Tap(DecoSceneRoot.Instance.mSceneCamera.ToScreen(Place(place).GameObject!.GetAllBelow<SpriteRenderer>().MaxBy(static part => part.Sprite!.Size.X)!.Object.Position).AsVector2());
    }

    /// <summary>He has seen what it costs.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_presses_a_price_in_the_list_has_bought_the_place(bool isAtTheBoard)
    {
        using var game = BeforeThePond();
        var purse = Purse;
        if (isAtTheBoard)
            game.EnterBoard();
        Visit.SendAway(game);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTask);
        game.Wait(1);
        game.Press(game.See("UIPopupTask/Root/Scroll View/Viewport/Content")!.GetAllBelow<Button>().First(button => button.Object.Name == "Button").Object);

        game.Press(Keep);
        Assert.Equal(purse - 280, Purse);
        GoOn(game, []);
        Assert.True(Place(Pond).IsFinish);
    }

    [Fact]
    public void A_look_can_be_changed_later_for_nothing()
    {
        using var game = BeforeThePond();
        var (purse, well) = (Purse, Place(Well));
        var looks = well.Config.itemList;

        Open();
        game.Press(Cell(1));
        game.Wait(0.2);
        Assert.NotNull(well.ItemDic[looks[1]].GameObject);
        game.Press(Leave);
        GoOn(game, []);
        Assert.Equal((looks[0], true), (well.Storage.CurrentItemId, well.CurrentItem!.GameObject!.IsActive));

        Open();
        game.Press(Cell(2));
        game.Press(Keep);
        GoOn(game, []);
        Assert.Equal((looks[2], purse), (well.Storage.CurrentItemId, Purse));
        Assert.True(well.ItemDic[looks[2]].GameObject!.IsActive);

        // Two fingers change the distance, and one of them may rest.
        game.Runtime.Input.Mirror(true);
        Hold();
        game.Runtime.Input.Mirror(false);
        game.Wait(1);
        Assert.False(game.CanTouch(Keep));

        // Whoever ends the game while the next one is put up finds it there.
        Open();
        game.Press(Cell(1));
        game.Press(Keep);
        game.Wait(0.1);
        using var later = game.StartAgain();
        later.EnterVillage();
        Assert.Equal(looks[1], Place(Well).CurrentItem!.Id);

        void Hold() => game.Hold(DecoSceneRoot.Instance.mSceneCamera.ToScreen(well.GameObject!.Position).AsVector2() + new Vector2(0, 30), 0.6);

        void Open()
        {
            Hold();
            game.WaitFor(() => game.CanTouch(Keep), "the looks");
        }

        SceneObject Cell(int index) => game.See(Looks + "FurnituresScrollRect/FurnituresLayout")!.Children.Where(cell => cell.ActiveSelf).ElementAt(index);
    }

    /// <summary>He ended the game before he had chosen.</summary>
    [Fact]
    public void A_place_that_was_bought_and_has_no_look_yet_is_finished_also_after_a_long_press()
    {
        using var game = BeforeThePond();
        var experience = Saved.Home.Exp;
        Place(Pond).Buy();
        game.Hold(DecoSceneRoot.Instance.mSceneCamera.ToScreen(Place(Pond).GameObject!.Position).AsVector2() + new Vector2(0, 10), 0.6);
        game.Press(Keep);
        GoOn(game, []);
        Assert.Equal((true, experience + 47), (Place(Pond).IsFinish, Saved.Home.Exp));
    }

    /// <summary>No place of today's village is like that.</summary>
    [Fact]
    public void A_place_that_is_only_to_be_cleared_stands_empty_once_it_is_paid()
    {
        using var game = Story.AtHome();
        var (mailbox, land) = (Place(Mailbox), Place(Mailbox).GameObject!);
        mailbox.CurrentItem!.UnloadGraphic();
        mailbox.Config.itemList = [0];
        var rubble = new DecoNode(mailbox.Config, mailbox.Storage, mailbox.Stage);
        rubble.LoadGraphic(land);
        rubble.CurrentItem!.LoadGraphic(land);

        DecoManager.Instance.SelectNode(rubble);
        game.Press(Buy);
        GoOn(game, []);
        Assert.True(rubble.IsFinish);
        Assert.Empty(land.GetAllBelow<SpriteRenderer>());
        Assert.Null(new DecoNode(mailbox.Config, mailbox.Storage, mailbox.Stage).CurrentItem);
    }

    [Fact]
    public void A_place_that_a_tester_has_reset_earns_what_its_panel_shows()
    {
        using var before = BeforeThePond();
        var options = DebugOptions.Current;
        (options.AreaId, options.NodeId) = (101, Well);
        options.ResetNode();
        using var game = before.StartAgain();
        game.EnterVillage();
        game.Wait(1);
        GoOn(game, []);
        var (well, experience) = (Place(Well), Saved.Home.Exp);
        Restore(game, well, []);
        Assert.Equal(experience + well.Config.rewardNumber[0], Saved.Home.Exp);
    }

    /// <summary>The lock that sprang open before the river garden is used again before the next area.</summary>
    [Fact]
    public void The_next_lock_is_closed_nothing_shines_behind_it_and_it_tells_what_opens_it()
    {
        const int Square = 103, SquaresFirst = 103001, FarAway = 107;
        using var game = BeforeThePond();
        Restore(game, Place(Pond), []);
        game.Wait(2);

        // The player looks around, and comes back to it.
        var village = DecoManager.Instance.CurrentWorld!;
        for (var times = 0; times < 4; times++)
        {
            village.FocusArea(Square);
            game.Wait(4);
            Assert.False(NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Lock, Place(SquaresFirst))!.Object.Find("Root/Party")!.ActiveSelf);
            village.FocusArea(FarAway);
            game.Wait(8);
        }
        DecoManager.Instance.SelectNode(Place(SquaresFirst));
        game.WaitFor(() => game.Read(Panels + "RenovationTaskLock/WayText") == "Mend this first: River garden", "the way into the closed area");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_price_turns_green_when_the_missing_coins_have_come(bool isInTheList)
    {
        using var game = Story.AtTheDoor(withServer: true);
        SampleGame.RestoreVillage(areas: 1, look: 0);
        SampleGame.FillOrders(300);
        Saved.Home.Level = 25;
        game.EnterVillage();
        Visit.SendAway(game);
        var place = DecoManager.Instance.CurrentWorld!.GetSuggestNode()!;
        UserData.Instance.SetRes(Coins, place.Config.price - 1, default);
        UserData.Instance.SetRes((int)UserData.ResourceId.Diamond, 1000, default);
        if (isInTheList)
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTask);
        else
            DecoManager.Instance.SelectNode(place);
        game.WaitFor(() => isInTheList || game.CanTouch(Buy), "the price");
        var price = isInTheList ? game.See("UIPopupTask")!.GetAllBelow<Button>().First(static button => button.Object is { Name: "Button" } thing && thing.Find("UIBg") != null).Object : game.See(Buy)!;

        game.Press(price);
        game.Press("UIPopupNoMoney/Root/WindowsGroup/Ways/ButtonRv");
        game.Press("UIPopupBuyCoin/Root/ContentGroup/FG/BuyButton");
        game.WaitFor(() => game.CanTouch(price) && price.Find("UIBg")!.Get<Image>()!.Sprite!.Name.Contains("Green"), "the price to turn green");
        Assert.True(place.CanAfford);
    }

    [Fact]
    public void Looks_that_are_promised_can_be_seen_at_their_places_and_go_with_the_back_key()
    {
        using var game = BeforeThePond();
        var (worn, promised) = (Place(Well).CurrentItem!, DecoManager.Instance.FindItem(Place(Well).Config.itemList[2])!);

        EventDispatcher.Instance.DispatchEvent(new LooksPreviewed([promised.Id]));
        game.WaitFor(() => promised.GameObject is { IsActive: true } && game.CanTouch(Leave), "the fountain");
        Assert.Null(game.See(Keep));
        game.PressBack();
        GoOn(game, []);

        Assert.True(worn.GameObject!.IsActive);
        Assert.Equal(worn, Place(Well).CurrentItem);
    }

    [Fact]
    public void Whoever_goes_to_the_board_on_the_way_to_a_place_comes_back_to_the_whole_village()
    {
        using var game = BeforeThePond();
        game.Press(BubbleOf(Place(Pond)));
        game.EnterBoard();
        GoHome(game);

        game.Press(BubbleOf(Place(Pond)));
        game.Press(Buy);
    }

    /// <summary>The camera has just set out from the yard for the area that opened last.</summary>
    [Fact]
    public void Whoever_goes_to_the_board_right_after_mending_finds_the_next_place_in_sight()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 6, look: 0);
        game.EnterVillage();
        Visit.SendAway(game);
        var village = DecoManager.Instance.CurrentWorld!;
        village.PreviewModeArea(101, animate: false);
        EventDispatcher.Instance.DispatchEventImmediately(new SuggestedNodeSought());
        game.Wait(0.2);
        game.EnterBoard();
        GoHome(game);
        game.WaitFor(() => game.CanTouch(BubbleOf(village.GetSuggestNode()!)), "the next place");
    }

    /// <summary>His finger leaves the button in each of the frames around that in which the camera arrives.</summary>
    [Fact]
    public void Whoever_goes_to_the_board_just_as_he_arrives_at_a_place_hears_no_more_of_it()
    {
        const int Around = 4;
        using var game = BeforeThePond();
        var hand = new Hand(game.Runtime);
        UserData.Instance.CosumeRes(Coins, Purse, default);
        SetOut(isWanted: false);
        var way = 0;
        for (; !AnimControlManager.Instance.IsShow(AnimKey.Der_BuyNode); way++)
            hand.WaitFrames();
        game.PressBack();

        for (var frame = way - Around; frame < way; frame++)
        {
            GoOn(game, []);
            SetOut(isWanted: true);
            hand.WaitFrames(frame);
            if (game.CanTouch(Play))
                hand.Tap(game.See(Play)!);
            game.Wait(3);
            if (game.Scene != StatusType.Game)
                continue;
            Assert.Null(game.See("UIPopupNoMoney"));
            GoHome(game);
        }

        void SetOut(bool isWanted)
        {
            DecoManager.Instance.CurrentWorld!.PreviewModeArea(101, animate: false);
            DecoManager.Instance.SelectNode(Place(Pond), isWanted);
        }
    }

    [Fact]
    public void Whoever_cannot_pay_a_place_yet_is_led_to_the_board_and_comes_back_to_a_village_that_he_can_touch()
    {
        using var game = BeforeThePond();
        UserData.Instance.CosumeRes(Coins, Purse, default);
        game.Press(BubbleOf(Place(Pond)));
        game.Press(Buy);
        game.Press("UIPopupNoMoney/Root/WindowsGroup/Ways/ButtonStart");
        game.WaitFor(() => game.Scene == StatusType.Game, "the board");
        GoHome(game);

        var at = DecoSceneRoot.Instance.mSceneCamera.Object.Position;
        new Hand(game.Runtime).Drag(new Vector2(284, 300), new Vector2(384, 300));
        Assert.NotEqual(at, DecoSceneRoot.Instance.mSceneCamera.Object.Position);
    }

    [Fact]
    public void What_a_scene_changes_is_there_after_a_start_even_if_the_player_left_before_it()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 1, look: 0);
        game.EnterVillage();

        Assert.Empty(Saved.Home.StoryMovieData.FinishedId);
        Assert.True(DecoManager.Instance.CurrentWorld!.PinchMap!.Object.Find("Films/Yard/Light")!.ActiveSelf);
    }

    [Fact]
    public void A_new_level_is_seen_before_the_player_can_go_on_also_where_an_area_opens()
    {
        using var game = BeforeThePond();
        Saved.Home.Exp = ExperenceModel.Instance.GetCurrentLevelTotalExp() - 1;
        var seen = new HashSet<string>();
        Restore(game, Place(Pond), seen);
        game.Wait(2);

        Assert.True(DecoManager.Instance.IsAreaUnLock(102));
        Assert.Contains(nameof(UIPopupMergeLevelTipsShowController), seen);
        Assert.Null(UIManager.Instance.GetTopPopUp());
    }

    /// <summary>It leads to the tidying game.</summary>
    [Fact]
    public void The_cottages_lesson_comes_after_its_scene()
    {
        const int Lesson = 10;
        using var game = Story.AtHome(withServer: true);
        UserData.Instance.AddRes(Coins, 1000, default);
        Saved.Home.Guide.GuideFinished.Remove(Lesson);
        GuideSubSystem.Instance.CacheGuideFinished.Clear();
        foreach (var place in (ReadOnlySpan<int>)[Mailbox, Gate, 101003])
            Restore(game, Place(place), []);
        game.Press(BubbleOf(Place(101004)));
        game.Press(Buy);
        game.Press(Keep);
        game.WaitFor(() => GuideSubSystem.Instance.IsShowingGuide() || Dismiss(game, []) && GuideSubSystem.Instance.IsShowingGuide(), "the lesson");
        Assert.Equal(Lesson, GuideSubSystem.Instance.CurrentConfig?.id);
    }

    /// <summary>What the place has brought flies into the purse, and nobody has to wait for it.</summary>
    [Fact]
    public void Play_can_be_pressed_as_soon_as_it_is_back()
    {
        using var game = Story.AtHome();
        Restore(game, Place(Mailbox), []);
        UserData.Instance.AddRes(Coins, 100, default);
        Saved.Home.Level = 10;
        game.Press(BubbleOf(Place(Gate)));
        game.Press(Buy);
        game.Press(Keep);
        game.Wait(1);

        game.WaitFor(() => Dismiss(game, []) && game.See(Play)!.Position == UIHomeMainController.mainController!.MainPlayPosition, "the button");
        Assert.True(game.CanTouch(Play));
        Assert.Contains(FlyGameObjectManager.Instance.EffectRoot.Children, static icon => icon.IsActive);
    }

    /// <summary>All of the yard is mended but the pond and what needs keys.</summary>
    static Story BeforeThePond()
    {
        var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 1, look: 0);
        foreach (var place in DecoWorld.AreaLib[101].Nodes)
            place.Storage.IsPaid = place.Id != Pond;
        Place(Pond).Storage.Status = (int)DecoNode.Status.Unlock;
        Place(Pond).ChangeItemSilence(Place(Pond).Config.defaultItem);
        Saved.Home.Level = 10;
        game.EnterVillage();
        UserData.Instance.AddRes(Coins, 1000, default);
        game.Wait(1);
        GoOn(game, []);
        return game;
    }

    /// <summary>The player came without a line, and the game hears of newer pictures for his yard while he is in it.</summary>
    [Fact]
    public void Newer_content_for_what_is_in_sight_keeps_nobody_from_mending()
    {
        const string Pictures = "decoration/worlds/world1/spriteatlas/build101/hd.ab";
        using var first = Story.AtHome(withServer: true);
        UserData.Instance.AddRes(Coins, 1000, default);
        using var game = first.StartAgain(static folder => ServerContent.Renew(folder, Pictures), isOffline: true);
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        game.EnterVillage();
        game.Runtime.Device.Network = NetworkState.Local;
        game.WaitFor(static () => !VersionManager.Instance.IsAtHand(Pictures), "the server's list");

        Restore(game, Place(Mailbox), []);
        game.WaitFor(static () => NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, Place(Gate)) != null, "the next price");
        Restore(game, Place(Gate), []);
        game.EnterBoard();
        GoHome(game, []);
        Restore(game, Place(101003), []);
    }

    static SceneObject BubbleOf(DecoNode place) => NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, place)!.Object;

    static void Restore(Story game, DecoNode place, HashSet<string> seen)
    {
        GoOn(game, seen);
        game.Press(BubbleOf(place));
        game.Press(Buy);
        game.Press(Keep);
        GoOn(game, seen);
    }

    /// <summary>Fills orders at the board until the purse holds so much. What they want is there.</summary>
    static void Earn(Story game, int coins, HashSet<string> seen)
    {
        game.EnterBoard();
        while (Purse < coins)
        {
            foreach (var id in TaskModuleManager.Instance.CurTaskList.SelectMany(order => order.ItemIds))
                if (!MergeManager.Instance.GetMergeItemCounts().ContainsKey(id) && MergeManager.Instance.FindEmptyGrid(31) is >= 0 and var cell)
                    MergeManager.Instance.SetNewBoardItem(cell, id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
            if (Dismiss(game, seen) && game.CanTouch(WayHome) && MergeTaskTipsController.Instance!.GetTaskItemByIndex(0) is { completButton.IsActive: true } card)
                game.Press(card.completButton);
            game.Wait(0.3);
        }
        GoHome(game, seen);
    }

    /// <summary>Leaves the board, and reads what comes up there and in the village.</summary>
    static void GoHome(Story game, HashSet<string>? seen = null)
    {
        seen ??= [];
        game.Wait(1);
        while (!Dismiss(game, seen) || !game.CanTouch(WayHome))
            game.Wait(0.3);
        game.Press(WayHome);
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
        GoOn(game, seen);
    }

    /// <summary>Reads and closes what comes up, until the player may go on in the village.</summary>
    static void GoOn(Story game, HashSet<string> seen)
    {
        for (var tries = 0; !Dismiss(game, seen) || !game.CanTouch(Play); tries++)
        {
            Assert.True(tries < 100, "The village does not go on.");
            game.Wait(0.3);
        }
    }

    /// <summary>Notes and closes what has come up by itself; true when there is nothing.</summary>
    static bool Dismiss(Story game, HashSet<string> seen)
    {
        if (UIManager.Instance.GetTopPopUp() is not { } window || window is MergeMainController)
            return true;
        seen.Add(window.GetType().Name);
        if (game.CanTouch("UIStory/Dialog/TopGroup/Play"))
            game.Press("UIStory/Dialog/TopGroup/Play");
        else
            game.PressBack();
        return false;
    }
}
