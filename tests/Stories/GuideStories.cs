namespace Willowmend.Stories;

/// <summary>Whoever is shown something can always go on.</summary>
public sealed class GuideStories : IDisposable
{
    const string Play = "UIHomeMain/Root/BottomGroup/Middle/Play";
    static readonly Vector2 corner = new(30, 700);

    Story game = null!;

    static GuideSubSystem Guide => GuideSubSystem.Instance;

    public static TheoryData<string> Interruptions =>
        ["a tap elsewhere", "the back key", "a resized window", "a lost connection", "a restart", "its target goes", "another program", "another step", "a new login"];

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void Nothing_that_interrupts_a_step_locks_the_player_out(string interruption)
    {
        game = Story.AtHome(withServer: interruption == "a lost connection");
        game.Wait(1);
        foreach (var id in GlobalConfigManager.Instance.GetGuides().Select(step => step.id).ToList())
        {
            Saved.Home.Guide.GuideFinished.Remove(id);
            var step = GlobalConfigManager.Instance.GetGuides().First(step => step.id == id);
            var target = MakeTarget(step);
            // One of them says that there is none.
            UserData.Instance.SetRes((int)UserData.ResourceId.Energy, 0, default);
            Guide.Trigger(step);
            game.Wait(0.5);
            Assert.True(game.See("UIGuidePortrait") != null, $"Step {id} does not show.");

            Interrupt(interruption, target);
            game.Wait(0.5);
            // A step that is still to be learned may have come back, and shows the way.
            Assert.True(game.CanTouch(Play) || CanFollow(), $"After step {id} the way to the board is barred.");
            Assert.True(Guide.CanBackHome() && Guide.CanEnterGame() && Guide.CanProduct());
            Guide.CloseCurrent();
            if (target.Exists())
                target.DestroyNow();
            SampleGame.KnowTheWay();
        }
    }

    /// <summary>Whatever a step points at stands here for it: a button in the middle of the village.</summary>
    static SceneObject MakeTarget(TableGuide step)
    {
        var target = new SceneObject("Target", UIHomeMainController.GetRootTransform());
        target.Add<TouchArea>().Rect.Size = new(120);
        target.Add<Button>().Clicked += () => Guide.FinishCurrent((GuideTargetType)step.targetType, step.finishParam);
        Guide.RegisterTarget((GuideTargetType)step.targetType, target);
        return target;
    }

    void Interrupt(string how, SceneObject target)
    {
        switch (how)
        {
            case "a tap elsewhere":
                game.Drag(corner, corner);
                game.Wait(0.2);
                Follow(target);
                break;
            case "the back key":
                game.PressBack();
                break;
            case "a resized window":
                // The layout moves away under the finger.
                game.Drag(Interface.ToScreen(target.Position), corner);
                Follow(target);
                break;
            case "a lost connection":
                game.Runtime.Device.Network = game.Runtime.Device.Network == NetworkState.None ? NetworkState.Local : NetworkState.None;
                Follow(target);
                break;
            case "a restart":
                using (game)
                    game = game.StartAgain();
                game.EnterVillage();
                game.Wait(3);
                // A lesson that began at the board leads back there.
                if (game.Scene == StatusType.Game)
                {
                    SceneFsm.mInstance.BackHome();
                    game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
                }
                game.Wait(1);
                break;
            case "its target goes":
                target.ActiveSelf = false;
                game.Wait(0.1);
                Assert.False(Guide.IsShowingGuide());
                break;
            case "another program":
                game.Runtime.Pause(true);
                game.Runtime.Pause(false);
                Follow(target);
                break;
            case "a new login":
                SceneFsm.mInstance.BackToLogin();
                game.EnterVillage();
                break;
            case "another step":
                Guide.Trigger(new TableGuide { targetType = (int)GuideTargetType.EnterTaskCenter });
                break;
        }
    }

    /// <summary>Some steps go at any tap.</summary>
    void Follow(SceneObject target)
    {
        if (Guide.CurrentConfig is { blockAll: true })
            game.Drag(corner, corner);
        else
            game.Press(target);
    }

    bool CanFollow() => Guide.CurrentConfig is { } step && Guide.GetTarget((GuideTargetType)step.targetType) is { } target && game.CanTouch(target);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_step_waits_until_nothing_lies_over_what_it_points_at(bool isJustAboutToShow)
    {
        game = Story.AtHome();
        game.Wait(1);
        if (!isJustAboutToShow)
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet);
        Guide.Trigger(GlobalConfigManager.Instance.GetGuides().First(step => step.targetType == (int)GuideTargetType.PlayButton));
        game.Wait(0.1);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet);
        game.Wait(1);
        Assert.Null(game.See("UIGuidePortrait"));

        game.PressBack();
        game.Wait(1);
        Assert.NotNull(game.See("UIGuidePortrait"));
        game.Press(Play);
        game.WaitFor(() => game.Scene == StatusType.Game, "the board");
    }

    [Fact]
    public void A_lesson_makes_room_for_a_window_that_comes_up_over_it_and_returns()
    {
        game = Story.AtHome();
        SampleGame.FillOrders(100);
        game.WaitFor(() => game.See("UIHomeMain/Root/BottomGroup/Middle/TMatch") != null, "the way to the ferry");
        Saved.Home.Guide.GuideFinished.Remove(310);
        Assert.True(GuideSubSystem.Instance.Trigger(GuideTriggerPosition.EnterHome, "TMatch"));
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");

        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTask);
        game.Wait(1);
        Assert.Null(game.See("UIGuidePortrait"));
        game.PressBack();
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson again");
    }

    [Fact]
    public void A_step_about_the_purse_waits_for_pop_ups_and_can_be_followed_then()
    {
        game = Story.AtHome();
        game.EnterBoard();
        game.Wait(1);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet);
        Guide.Trigger(GlobalConfigManager.Instance.GetGuides().First(step => step.targetType == (int)GuideTargetType.ClickStore));
        game.Wait(1);
        Assert.Null(game.See("UIGuidePortrait"));

        game.PressBack();
        game.WaitFor(() => game.See("UIGuidePortrait/SkipButton") != null, "the lesson");
        game.Press(Guide.GetTarget(GuideTargetType.ClickStore)!);
        game.WaitFor(() => game.See("UIStore") != null, "the shop");
    }

    [Fact]
    public void The_shop_calls_nobody_who_has_just_dragged_something()
    {
        game = Story.AtHome();
        game.EnterBoard();
        SampleGame.FillOrders(200);
        Saved.Home.Level = 20;
        Visit.SendAway(game);
        foreach (var step in GlobalConfigManager.Instance.GetGuides().Where(static step => step.targetType == (int)GuideTargetType.ClickStore))
            Saved.Home.Guide.GuideFinished.Remove(step.id);
        game.Drag(At(30), At(24));
        Assert.Null(Guide.CurrentConfig);

        MergeGuideLogic.Instance.CheckMergeGuide();
        Assert.Equal(GuideTargetType.ClickStore, (GuideTargetType)Guide.CurrentConfig!.targetType);

        static Vector2 At(int cell) => Interface.ToScreen(MergeMainController.Instance!.MergeBoard.IndexToPosition(cell));
    }

    [Fact]
    public void What_a_step_says_never_lies_over_a_thing_that_was_still_flying()
    {
        const int doll = 50001, lesson = 282;
        game = Story.AtHome();
        game.EnterBoard();
        Saved.Home.Guide.GuideFinished.Remove(lesson);
        MergeManager.Instance.AddRewardItem(doll, 1);
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
        game.Wait(0.5);
        game.Press("MergeMain/Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn");
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the lesson");
        game.Wait(1);

        var (tip, thing) = (game.See("UIGuidePortrait/UIGuideNPC")!, Guide.GetTarget(GuideTargetType.ChoseItem)!);
        Assert.Equal(lesson, Guide.CurrentConfig!.id);
        Assert.InRange(Math.Abs(Interface.ToScreen(tip.Position).Y - Interface.ToScreen(thing.Position).Y), 200, 300);
    }

    [Fact]
    public void What_is_said_about_the_shop_never_lies_over_it_where_frames_take_long()
    {
        const int lesson = 285;
        const double frame = 0.15;
        game = Story.AtHome();
        SampleGame.FillOrders(200);
        Saved.Home.Level = 20;
        EnergyTorrentModel.Instance.RecordShowStart();
        Saved.Home.Guide.GuideFinished.Remove(lesson);
        game.Press(Play);
        for (var seconds = 0.0; seconds < 3; seconds += frame)
            game.Runtime.Frame(frame);

        var (tip, shop) = (game.See("UIGuidePortrait/UIGuideNPC")!, Guide.GetTarget(GuideTargetType.ClickStore)!);
        Assert.Equal(lesson, Guide.CurrentConfig!.id);
        Assert.InRange(Math.Abs(Interface.ToScreen(tip.Position).Y - Interface.ToScreen(shop.Position).Y), 200, 300);
    }

    [Fact]
    public void A_step_goes_on_after_a_restart_until_it_is_done()
    {
        game = Story.AtHome();
        Saved.Home.Guide.GuideFinished.Clear();
        game.EnterBoard();
        game.WaitFor(() => game.See("UIGuidePortrait") != null, "the first lesson");
        Assert.Equal(110, Guide.CurrentConfig!.id);

        using var later = game.StartAgain();
        later.WaitFor(() => later.Scene == StatusType.Login, "the login");
        later.EnterVillage();
        later.EnterBoard();
        later.WaitFor(() => later.See("UIGuidePortrait") != null, "the first lesson again");
        Assert.Equal(110, Guide.CurrentConfig!.id);
        var board = MergeMainController.Instance!.MergeBoard;
        later.Drag(Place(Guide.MergeStartIndex()), Place(Guide.MergeEndIndex()));
        later.Wait(0.5);
        Assert.True(Guide.isFinished(110) && Guide.isFinished(101));

        Vector2 Place(int cell) => Interface.ToScreen(board.IndexToPosition(cell));
    }

    [Fact]
    public void A_beginner_with_nothing_to_merge_is_shown_where_more_comes_from()
    {
        const int hut = 31;
        game = Story.AtHome();
        game.EnterBoard();
        for (var i = 0; i < MergeManager.Instance.GetBoardCount(); i++)
            if (i != hut)
                MergeManager.Instance.RemoveBoardItem(i);
        foreach (var order in (int[])[101, 102])
            TaskModuleManager.Instance.StorageTaskGroup.CompletedTaskIds[order] = order;
        MergeGuideLogic.Instance.CheckMergeGuide();

        game.Wait(3);
        Assert.NotNull(game.See("MergeResource"));

        var board = MergeMainController.Instance!.MergeBoard;
        game.Drag(Interface.ToScreen(board.IndexToPosition(hut)), Interface.ToScreen(board.IndexToPosition(hut + 1)));
        Assert.Null(game.See("MergeResource"));
    }
}
