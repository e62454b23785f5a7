namespace Willowmend.Stories;

/// <summary>The first minutes of somebody who does what the hand shows, and tries things where there is none.</summary>
public sealed class LessonStories : IDisposable
{
    const string Panels = "UIHomeMain/Root/Views/UIDecorationMain/", Village = "UIHomeMain/Root/BottomGroup/Middle/";
    const string Buy = Panels + "RenovationTask/ButtonGroup/StartButton", Keep = Panels + "SelectUI/SelectFurnituresGroup/SureSelectButton";
    const int Hut = 100004, Coins = (int)UserData.ResourceId.Coin, Energy = (int)UserData.ResourceId.Energy;
    static readonly Vector2 beside = new(30, 700);

    readonly HashSet<int> met = [];
    Story game = null!;

    public static TheoryData<string> Interruptions => ["nothing", "a tap elsewhere", "the back key", "a resized window", "a lost connection", "a restart"];

    public static TheoryData<string, int[]> Later =>
        new() { { "45 orders", [320] }, { "150 orders", [285, 286] }, { "level 10", [287, 288] }, { "keys", [309, 311] }, { "a seal", [312, 313] }, { "a cottage", [10] } };

    static GuideSubSystem Guide => GuideSubSystem.Instance;
    static MergeBoard Board => MergeMainController.Instance!.MergeBoard;
    static bool CanMend => UserData.Instance.GetRes(Coins) >= Next.Config.price;
    static DecoNode Next => Place(101001).IsFinish ? Place(101002) : Place(101001);
    static DecoNode Place(int id) => DecoManager.Instance.FindNode(id)!;

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void Whoever_follows_the_hand_mends_two_places_whatever_interrupts_each_step(string interruption)
    {
        MeetTheMailbox(withServer: interruption == "a lost connection");

        PlayUntil(() => Place(101001).IsFinish, interruption: interruption);
        PlayUntil(() => Place(101002).IsFinish, atMost: 150, interruption);
        // Who has sent the first one away buys the mailbox in the list, where one press is enough.
        Assert.Superset(new HashSet<int> { 300, interruption == "the back key" ? 300 : 301, 101, 110, 111 }, met);
    }

    /// <summary>The second tap may come when the bubble has just gone and the price is about to come.</summary>
    [Theory]
    [InlineData(18)]
    [InlineData(19)]
    [InlineData(20)]
    public void Whoever_taps_the_first_bubble_twice_can_go_on(int gap)
    {
        MeetTheMailbox();
        game.Wait(3);
        var place = Interface.ToScreen(TutorialMask.Middle(NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, Place(101001))!.Object));
        Tap(place);
        new Hand(game.Runtime).WaitFrames(gap);
        Tap(place);
        game.Wait(4);
        PlayUntil(() => Place(101001).IsFinish);
    }

    /// <summary>The button is much wider than high, and the gate stands above it.</summary>
    [Fact]
    public void The_gate_offers_nothing_while_the_hand_points_at_the_way_to_the_board()
    {
        const int letter = 101;
        MeetTheMailbox();
        PlayUntil(() => Place(101001).IsFinish);
        game.WaitFor(() => Guide.CurrentConfig?.id == letter && game.See("UIGuidePortrait") != null, "the lesson");
        game.Wait(2);
        Tap(HandPlace + new Vector2(0, 210));
        game.Wait(2);
        Assert.NotNull(game.See("UIGuidePortrait"));
    }

    /// <summary>The letter's lesson speaks of a mailbox that stands.</summary>
    [Fact]
    public void Whoever_leaves_when_he_has_just_chosen_a_look_is_led_to_the_mailbox_again()
    {
        MeetTheMailbox();
        PlayUntil(() => Guide.isFinished(302));
        Assert.False(Place(101001).IsFinish);
        using (game)
            game = game.StartAgain();
        game.EnterVillage();
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");
        Assert.Equal(300, Guide.CurrentConfig?.id);

        PlayUntil(() => game.Scene == StatusType.Game);
        Assert.True(Place(101001).IsFinish);
    }

    [Fact]
    public void Whoever_has_still_to_mend_the_mailbox_is_not_called_to_the_gate()
    {
        const int gate = 306;
        game = Story.AtHome();
        Saved.Home.Guide.GuideFinished.Remove(gate);
        UserData.Instance.AddRes(Coins, 50, default);
        game.EnterBoard();
        game.Wait(1);
        Assert.True(MergeTaskTipsController.Instance!.IsVillageCalling);
        Assert.Null(Guide.CurrentConfig);

        Place(101001).PayPrice(default);
        Place(101001).UnlockNextAfterFirstBuy();
        MergeGuideLogic.Instance.CheckMergeGuide();
        Assert.Equal(gate, Guide.CurrentConfig?.id);
    }

    /// <summary>The gate waits for him where he cannot see it.</summary>
    [Fact]
    public void Whoever_looks_at_the_next_area_first_is_not_held_there()
    {
        MeetTheMailbox();
        PlayUntil(() => game.Scene == StatusType.Game);
        game.Wait(2);
        game.PressBack();
        game.Press("MergeMain/Root/BottomGroup/BackBtn");
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
        game.Wait(2);
        UserData.Instance.AddRes(Coins, 500, default);
        DecoManager.Instance.SelectNode(DecoManager.Instance.GetFirstNode(102)!);
        game.Wait(3);
        game.Tap(beside);
        game.Wait(6);

        Assert.True(game.See("UIGuidePortrait") == null || new Box(Vector2.Zero, Layout.Size).Contains(HandPlace));
        game.EnterBoard();
    }

    /// <summary>The upper one would make room for the lesson, but not the lower one.</summary>
    [Fact]
    public void A_lesson_waits_until_both_windows_over_its_target_have_gone()
    {
        game = Story.AtHome();
        game.Wait(1);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergeLevelTips);
        MergeInfoView.Instance.OpenMergeInfo(Hut);
        Guide.Trigger(GlobalConfigManager.Instance.GetGuides().First(static step => step.id == GuideSubSystem.FirstVisit));
        game.Wait(3);
        Assert.Null(game.See("UIGuidePortrait"));

        game.PressBack();
        game.Wait(1);
        game.PressBack();
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");
    }

    [Fact]
    public void The_first_refill_costs_nothing_also_for_those_who_leave_it_at_first()
    {
        game = Story.AtHome();
        foreach (var id in (ReadOnlySpan<int>)[290, 291])
            Saved.Home.Guide.GuideFinished.Remove(id);
        game.EnterBoard();
        game.Wait(1);
        UserData.Instance.SetRes(Energy, 0, default);
        var gems = UserData.Instance.GetRes((int)UserData.ResourceId.Diamond);

        TapHut();
        Assert.Equal(290, Guide.CurrentConfig?.id);
        Assert.True(game.See("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup1/ButtonAdd/Icon")!.Rect!.ContainsScreenPoint(HandPlace));
        // Whoever takes his time has a little again.
        UserData.Instance.SetRes(Energy, 1, default);
        Follow();
        game.Wait(1);
        Assert.Equal(291, Guide.CurrentConfig?.id);
        game.PressBack();
        game.PressBack();
        game.Wait(1);
        UserData.Instance.SetRes(Energy, 0, default);

        TapHut();
        Assert.Equal(291, Guide.CurrentConfig?.id);
        Follow();
        game.Wait(2);
        Assert.Equal((100, gems), (UserData.Instance.GetRes(Energy), UserData.Instance.GetRes((int)UserData.ResourceId.Diamond)));
    }

    [Fact]
    public void Whoever_empties_the_hut_hears_that_it_needs_a_rest()
    {
        const int rest = 283;
        UseUp(rest);
        Assert.Equal(rest, Guide.CurrentConfig?.id);
        Assert.NotNull(game.See("UIGuidePortrait"));
        Tap(HandPlace);
        game.Wait(0.5);
        Assert.True(Guide.isFinished(rest));
        // Most tap on without looking up, and hear it while the hand shows them how to go on.
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the next step");
        Assert.Equal("Even tools need a rest.", game.Read("UIGuidePortrait/UIGuideNPC/BgImage/Text"));
    }

    [Theory]
    [InlineData(283)]
    [InlineData(290)]
    public void A_lesson_about_what_is_used_up_goes_when_that_has_come_back(int lesson)
    {
        UseUp(lesson);
        Assert.Equal(lesson, Guide.CurrentConfig?.id);

        game.Skip(TimeSpan.FromHours(3));
        game.Wait(0.5);
        Assert.Null(game.See("UIGuidePortrait"));
        Assert.False(Guide.isFinished(lesson));
    }

    [Fact]
    public void Nobody_hears_in_the_village_either_that_energy_is_used_up_which_has_come_back()
    {
        game = Story.AtHome();
        foreach (var id in (ReadOnlySpan<int>)[290, 291])
            Saved.Home.Guide.GuideFinished.Remove(id);
        game.Wait(1);
        UserData.Instance.SetRes(Energy, 0, default);
        game.Press(Guide.GetTarget(GuideTargetType.AddEnergy)!);
        game.Wait(1);
        game.PressBack();
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");

        game.Skip(TimeSpan.FromHours(3));
        game.Wait(0.5);
        Assert.Null(game.See("UIGuidePortrait"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_finds_nothing_to_merge_is_led_to_the_order_that_is_ready_or_else_to_the_hut(bool isReady)
    {
        game = Story.AtHome();
        SampleGame.FillOrders(2);
        game.EnterBoard();
        foreach (var thing in Board.Grids.Where(static grid => grid.id is > 0 and not Hut && grid.state == (int)MergeItemStatus.open).ToList())
            MergeManager.Instance.RemoveBoardItem(thing.index);
        if (isReady)
            MergeManager.Instance.SetNewBoardItem(30, TaskModuleManager.Instance.CurTaskList[0].ItemIds.Single(), (int)MergeItemStatus.open, RefreshItemSource.rewards);
        game.Wait(1);
        MergeGuideLogic.Instance.CheckProduct();
        game.Wait(3);
        Assert.Equal(isReady ? null : Hut, MergeResourceManager.Instance.ResourcesTableMerge?.id);
        Assert.Equal(isReady, game.See("MergeMain/Root/TaskList/Viewport/Content/MergeTaskItem(Clone)/Arrow") != null);
    }

    [Fact]
    public void Each_web_with_the_right_thing_will_do()
    {
        const int sprout = 1002, web = 113;
        game = Story.AtHome();
        Saved.Home.Guide.GuideFinished.Remove(web);
        game.EnterBoard();
        foreach (var (cell, state) in (ReadOnlySpan<(int, MergeItemStatus)>)[(30, MergeItemStatus.open), (32, MergeItemStatus.locked), (34, MergeItemStatus.locked)])
            MergeManager.Instance.SetNewBoardItem(cell, sprout, (int)state, RefreshItemSource.rewards);
        MergeGuideLogic.Instance.CheckMergeGuide();
        game.WaitFor(() => Guide.MergeStartIndex() == 30 && game.See("UIGuidePortrait") != null, "the lesson");

        game.Drag(PlaceOf(30), PlaceOf(Guide.MergeEndIndex() == 32 ? 34 : 32));
        Assert.True(Guide.isFinished(web));
    }

    [Fact]
    public void Whoever_sends_a_lesson_away_is_left_alone_until_the_next_visit()
    {
        const int doll = 50001, choose = 282;
        game = Story.AtHome();
        Saved.Home.Guide.GuideFinished.Remove(choose);
        game.EnterBoard();
        MergeManager.Instance.SetNewBoardItem(30, doll, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        MergeGuideLogic.Instance.CheckMergeGuide();
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");

        game.PressBack();
        for (var i = 0; i < 4; i++)
            TapHut();
        Assert.Null(game.See("UIGuidePortrait"));

        game.Press("MergeMain/Root/BottomGroup/BackBtn");
        game.EnterBoard();
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");
        Assert.Equal(choose, Guide.CurrentConfig?.id);
    }

    [Fact]
    public void Whoever_does_not_want_to_tidy_up_still_meets_his_daily_present()
    {
        const int tidy = 10;
        game = Story.AtTheDoor(withServer: true);
        Saved.Home.Guide.GuideFinished.Remove(tidy);
        SampleGame.RestoreVillage(areas: 1, look: 0);
        SampleGame.FillOrders(20);
        game.EnterVillage();
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");
        Assert.Equal(tidy, Guide.CurrentConfig?.id);
        game.PressBack();

        game.EnterBoard();
        game.Press("MergeMain/Root/BottomGroup/BackBtn");
        game.WaitFor(() => UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIDailyBouns) != null, "the daily present");
    }

    [Theory]
    [MemberData(nameof(Later))]
    public void What_comes_later_is_taught_when_it_is_due(string when, int[] steps)
    {
        game = Story.AtTheDoor(withServer: true);
        foreach (var step in steps)
            Saved.Home.Guide.GuideFinished.Remove(step);
        Prepare(when);
        game.EnterVillage();
        // A look into the list is no reason to learn less later.
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTask);

        for (var i = 1; i <= 40 && !steps.All(Guide.isFinished); i++)
        {
            game.Wait(1);
            if (UIManager.Instance.GetTopPopUp() is not (null or UIGuidePortraitController))
                game.PressBack();
            else if (game.See("UIGuidePortrait/Arrow") != null)
                Follow();
            else if (game.CanTouch(Village + "Play"))
                game.Press(Village + "Play");
            else if (game.Scene == StatusType.Game && i % 6 > 0)
                TapHut();
            else if (game.Scene == StatusType.Game)
                Tap(Interface.ToScreen(MergeMainController.Instance!.backTrans.Position));
        }
        Assert.All(steps, step => Assert.True(Guide.isFinished(step), $"Step {step} did not come."));
    }

    [Fact]
    public void The_fair_can_be_left_also_by_those_who_have_nothing_to_take_there()
    {
        game = Story.AtTheDoor();
        Saved.Home.Level = 12;
        game.EnterVillage();
        game.Wait(1);
        WindowSamples.Open(UINameConst.UIBattlePassMain);
        Guide.Trigger(GlobalConfigManager.Instance.GetGuides().First(step => step.targetType == (int)GuideTargetType.Bp_Reward));
        game.Wait(2);
        Assert.NotNull(game.See("UIGuidePortrait"));
        Tap(beside);
        game.Wait(1);
        Assert.Null(game.See("UIGuidePortrait"));
        Assert.True(Guide.isFinished(330));
    }

    /// <summary>A new player has seen the film, and is about to see the first bubble.</summary>
    void MeetTheMailbox(bool withServer = false)
    {
        game = Story.Begin(withServer);
        game.Press("PrivacyPolicy/PrivacyPolicy/UI/AgreeButton");
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        game.EnterVillage();
        game.Press("UICGVideo/SkipButton");
    }

    static void Prepare(string when)
    {
        switch (when.Split(' '))
        {
            case [var orders, "orders"]:
                Saved.Home.Level = 9;
                SampleGame.FillOrders(int.Parse(orders, CultureInfo.InvariantCulture));
                break;
            case ["level", var level]:
                Saved.Home.Level = int.Parse(level, CultureInfo.InvariantCulture);
                break;
            case ["keys"]:
                Offer(areas: 1, place: 101011);
                break;
            case ["a", "cottage"]:
                SampleGame.RestoreVillage(areas: 1, look: 0);
                break;
            case ["a", "seal"]:
                Offer(areas: 8, place: 108012);
                break;
        }
    }

    /// <summary>All is mended but one place, and the player has what that costs.</summary>
    static void Offer(int areas, int place)
    {
        SampleGame.RestoreVillage(areas, look: 0);
        Place(place).Storage.Status = (int)DecoNode.Status.Unlock;
        UserData.Instance.AddRes(Place(place).Config.costId, Place(place).Config.price, default);
    }

    /// <summary>Taps the hut until there is no energy, or nothing in it.</summary>
    void UseUp(int lesson)
    {
        const int outputs = 60, energy = 290;
        game = Story.AtHome();
        foreach (var step in (ReadOnlySpan<int>)[lesson, lesson + 1])
            Saved.Home.Guide.GuideFinished.Remove(step);
        game.EnterBoard();
        game.Wait(1);
        if (lesson == energy)
            UserData.Instance.SetRes(Energy, 0, default);
        for (var i = 0; i <= outputs && Guide.CurrentConfig == null; i++)
        {
            foreach (var seed in Board.Grids.Where(grid => grid.id is 1001 or 1101 && grid.state == (int)MergeItemStatus.open).ToList())
                MergeManager.Instance.RemoveBoardItem(seed.index);
            Tap(PlaceOf(Board.GetGridsById(Hut)[0].index));
        }
        game.Wait(1);
    }

    /// <summary>The first tap chooses it.</summary>
    void TapHut()
    {
        var place = PlaceOf(Board.GetGridsById(Hut)[0].index);
        Tap(place);
        Tap(place);
        game.Wait(1);
    }

    void Interrupt(string how)
    {
        switch (how)
        {
            case "a tap elsewhere":
                Tap(beside);
                break;
            case "the back key":
                game.PressBack();
                break;
            case "a resized window":
                // The layout moves away under the finger.
                game.Drag(HandPlace, beside);
                break;
            case "a lost connection":
                game.Runtime.Device.Network = game.Runtime.Device.Network == NetworkState.None ? NetworkState.Local : NetworkState.None;
                break;
            case "a restart":
                using (game)
                    game = game.StartAgain();
                game.EnterVillage();
                break;
        }
    }

    /// <param name="interruption">What happens when a step shows for the first time.</param>
    void PlayUntil(Func<bool> isDone, double atMost = 30, string? interruption = null)
    {
        for (var passed = 0.0; !isDone(); passed += 0.6)
        {
            game.Wait(0.6);
            // The hand comes a moment after the buttons.
            if (game.CanTouch(Village + "Play"))
                game.Wait(0.8);
            if (interruption != null && game.See("UIGuidePortrait") != null && met.Add(Guide.CurrentConfig!.id))
                Interrupt(interruption);
            else
                Play();
            Assert.True(passed < atMost, $"After {atMost} seconds the player is still at step {Guide.CurrentConfig?.id} in {game.Scene}.");
        }
    }

    void Play()
    {
        foreach (var button in (ReadOnlySpan<string>)[Buy, Keep])
            if (game.See("UIGuidePortrait") == null && game.CanTouch(button))
            {
                game.Press(button);
                return;
            }
        if (game.See("UIStory") != null)
            game.Press("UIStory/Dialog/TopGroup/Play");
        else if (game.See("UIPopupMergeLevelTipsShow") != null)
            game.PressBack();
        else if (game.See("UIGuidePortrait") != null)
            Follow();
        else if (game.See("UIPopupTask") != null)
            game.Press(Guide.GetTarget(GuideTargetType.GoDeco)!);
        else if (game.Scene == StatusType.Game)
            TryThings();
        else if (game.CanTouch(Village + "Play"))
            game.Press(Village + (CanMend ? "Decoration" : "Play"));
    }

    /// <summary>Does what the hand shows.</summary>
    void Follow()
    {
        if (Guide.IsTargetTypeGuide(GuideTargetType.MergeItem))
            game.Drag(PlaceOf(Guide.MergeStartIndex()), PlaceOf(Guide.MergeEndIndex()));
        else
            Tap(HandPlace);
    }

    /// <summary>Hands over what is ready, goes home with enough coins, merges what is alike, or taps the hut.</summary>
    void TryThings()
    {
        var cells = Board.Grids.Where(grid => grid is { id: > 0, board: not null }).ToList();
        if (MergeTaskTipsController.Instance!.GetTaskItemByIndex(0) is { IsComplteTask: true } card)
            Tap(Interface.ToScreen(card.completButton.Position));
        else if (CanMend)
            Tap(Interface.ToScreen(MergeMainController.Instance!.backTrans.Position));
        else if (cells.Where(grid => grid.state is (int)MergeItemStatus.open).SelectMany(one => cells.Where(other => other != one && other.id == one.id
            && other.state is (int)MergeItemStatus.open or (int)MergeItemStatus.locked).Select(other => (one, other))).FirstOrDefault() is ({ } from, { } to))
            game.Drag(PlaceOf(from.index), PlaceOf(to.index));
        else
            Tap(PlaceOf(cells.Find(grid => grid.id == Hut)!.index));
    }

    void Tap(Vector2 place) => game.Drag(place, place);

    /// <summary>Where the hand points.</summary>
    Vector2 HandPlace => Interface.ToScreen(game.See("UIGuidePortrait/Arrow")!.Position);

    static Vector2 PlaceOf(int cell) => Interface.ToScreen(Board.IndexToPosition(cell));
}
