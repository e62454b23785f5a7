using MiniGame;

namespace Willowmend.Stories;

/// <summary>The tidying game, played with the hand from the first touch of a level to the last.</summary>
public class TidyingStories
{
    const string Finish = "UIGameMain/Root/Finish", Yes = "UIPopupNotice/Root/ButtonGroup/ButtonNew", No = "UIPopupNotice/Root/ButtonGroup/ButtonReturn";
    const string Button = "UIHomeMain/Root/BottomGroup/Middle/Game", List = "UIPopupGameTabulation/Root/Scroll View/Viewport/Content";
    const int Biscuit = 1, MusicBox = 3, Toolbox = 5;

    static MakeoverModel Progress => MakeoverModel.Instance;

    [Theory]
    [InlineData(Biscuit)]
    [InlineData(2)]
    [InlineData(MusicBox)]
    [InlineData(4)]
    public void Gestures_take_a_level_from_its_first_step_to_its_last(int id)
    {
        using var game = Story.AtHome();
        var (hand, level) = (new LevelHand(game.Runtime), LevelHand.Enter(game.Runtime, id));
        var groups = MakeoverConfigManager.Instance.groupList.Where(group => level.Config.groupIds.Contains(group.id));
        Assert.Equal(groups.Sum(static group => group.stepIds.Length), level.Steps.Count());

        // What it earns is the player's with the last step, whatever happens afterwards.
        Story.Gives(level.Config.rewardID, level.Config.rewardCnt, () => Play(hand, level.Steps), "the level");
        game.Press(Finish);
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");
        Assert.True(Progress.IsFinish(level.Config));
    }

    [Fact]
    public void Two_quick_taps_on_the_last_button_lead_home_and_no_farther()
    {
        using var game = Story.AtHome();
        LevelHand.Enter(game.Runtime, Biscuit);
        UIGameMainController.Opened!.SetFinishLevel();
        game.PressTwice(Finish, gap: 0.15);
        game.Wait(3);
        Assert.Equal(StatusType.Home, game.Scene);
    }

    [Theory]
    [InlineData(0, "the comb passes over a leaf")]
    [InlineData(3, "the bar is full")]
    public void A_step_is_done_before_the_finger_lets_go(int index, string when)
    {
        using var game = Story.AtHome();
        var (hand, level) = (new LevelHand(game.Runtime), LevelHand.Enter(game.Runtime, Biscuit));
        var (step, next) = (level.Steps.ElementAt(index), level.Steps.ElementAt(index + 1));
        var tool = level.gameObject.Find(next.Config.toolPath)!;
        Play(hand, level.Steps.Take(index));
        hand.Begin(step);
        game.WaitFor(() => step.Finish, when);

        // It takes no other tool with it.
        game.Wait(1);
        var place = tool.Position;
        game.Runtime.Input.Move(Layout.Size / 2);
        game.Wait(0.5);
        Assert.Equal(place, tool.Position);
        Assert.True(level.TipShowing);
    }

    [Fact]
    public void A_tool_that_is_carried_out_of_the_window_stays_in_sight()
    {
        using var game = Story.AtHome();
        var level = LevelHand.Enter(game.Runtime, Biscuit);
        var comb = level.gameObject.Find(level.Steps.First().Config.toolPath)!;
        game.Wait(1);
        game.Drag(Place(), new(-500, 300));
        Assert.InRange(Place().X, 0, Layout.Width);

        Vector2 Place() => level.camera.ToScreen(comb.Position).AsVector2();
    }

    /// <summary>One more start may still go by the last answer.</summary>
    [Fact]
    public void What_the_operator_has_taken_back_closes()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(static () => Makeover.Utils.isOpen, "the tidying game to open");
        using var next = game.StartAgain(static folder =>
        {
            foreach (var file in Directory.GetFiles(Path.Combine(folder, "server/live/configuration"), "asmr_*"))
                File.Delete(file);
        });
        next.EnterVillage();
        next.WaitFor(() => next.Complaints.Any(static line => line.Contains("whether the tidying game is open")), "the server's answer");
        next.ForgetComplaints();
        using var later = next.StartAgain();
        later.EnterVillage();
        later.Wait(5);
        later.ForgetComplaints();
        Assert.False(Makeover.Utils.isOpen);
    }

    [Fact]
    public void Taps_take_a_level_of_timelines_to_its_end()
    {
        using var game = Story.AtHome();
        var (level, hand, taps) = (Makeover.Utils.GetLevelCfg(Toolbox)!, new Hand(game.Runtime), 0);
        SceneFsm.mInstance.ChangeState(StatusType.Makeover, level);
        game.WaitFor(() => game.See("UIGameMain") != null, "the level");

        Story.Gives(level.rewardID, level.rewardCnt, () =>
        {
            for (; !game.CanTouch(Finish); taps++)
            {
                game.WaitFor(() => game.CanTouch(Finish) || Target() != null, "something to tap");
                if (Target() is { } target)
                    hand.Tap(DecoSceneRoot.Instance.mSceneCamera.ToScreen(target.Position).AsVector2());
                game.Wait(1);
            }
            return true;
        }, "the level");
        Assert.InRange(taps, 7, 10);

        SceneObject? Target() => game.Runtime.Scene.Roots.Single(root => root.Name == "Makeover").GetBelow<OperateTarget>()?.Object;
    }

    /// <summary>The toolbox is seen through the village's camera, and the village is put aside meanwhile.</summary>
    [Fact]
    public void Everybody_is_in_the_village_when_the_player_comes_back()
    {
        using var game = Story.AtHome();
        SceneFsm.mInstance.ChangeState(StatusType.Makeover, Makeover.Utils.GetLevelCfg(Toolbox)!);
        game.WaitFor(() => game.See("UIGameMain") != null, "the level");
        game.Wait(15);
        game.PressBack();
        game.Press(Yes);
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");
        for (var i = 0; i < 6; i++)
        {
            Assert.All(Enum.GetValues<PlayerManager.PlayerType>().Select(PlayerManager.Instance.GetPlayer).OfType<SceneObject>(),
                static one => Assert.InRange(one.Position.AsVector2().Length(), 0, 100));
            game.Wait(0.5);
        }
    }

    [Fact]
    public void A_question_and_a_lost_focus_leave_a_level_as_it_is_and_who_goes_begins_anew()
    {
        using var first = Story.AtHome();
        var (hand, level) = (new LevelHand(first.Runtime), LevelHand.Enter(first.Runtime, Biscuit));
        Play(hand, level.Steps.Take(3));
        var soap = level.Steps.ElementAt(3);

        hand.Begin(soap, 0.5f);
        first.Runtime.Focus(false);
        first.Wait(2);
        var done = UIGameMainController.Opened!.Progress;
        Assert.InRange(done, 0.5f, 0.8f);
        Assert.True(level.TipShowing);

        first.PressBack();
        first.Press(No);
        first.WaitFor(() => first.See("UIPopupNotice") == null, "the answer");
        Assert.Equal(done, UIGameMainController.Opened!.Progress);
        hand.Do(soap);
        Assert.Equal(1, Progress.GetBodyStep(level.Config));

        // The program ends in the middle, and later the player leaves by himself.
        first.Wait(6);
        using var game = first.StartAgain();
        game.EnterVillage();
        Assert.Equal(1, Progress.GetBodyStep(level.Config));
        Assert.False(LevelHand.Enter(game.Runtime, Biscuit).Steps.First().Finish);
        game.PressBack();
        game.Press(Yes);
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");
        Assert.True(game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"));
        Assert.False(Progress.IsFinish(level.Config));
    }

    [Fact]
    public void A_level_is_left_before_it_has_begun()
    {
        using var game = Story.AtHome();
        SceneFsm.mInstance.ChangeState(StatusType.Makeover, Makeover.Utils.GetLevelCfg(Biscuit));
        game.WaitFor(() => game.Scene == StatusType.Makeover, "the level");
        game.Wait(1);
        game.PressBack();
        game.Press(Yes);
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");
        game.Wait(4);
        Assert.Null(UIGameMainController.Opened);
    }

    [Theory]
    [InlineData("a template")]
    [InlineData("a group of steps")]
    [InlineData("a target")]
    public void A_level_of_which_something_is_missing_says_so_and_leads_home(string missing)
    {
        using var game = Story.AtHome();
        var level = Makeover.Utils.GetLevelCfg(Biscuit)!;
        if (missing == "a template")
            level.resName = "Nobody";
        else if (missing == "a target")
            MakeoverConfigManager.Instance.stepNewList[4].target = "Scene/Targets/tail";
        else
            level.groupIds = [11, 99];
        UILoadingTransitionController.Show(() => SceneFsm.mInstance.ChangeState(StatusType.Makeover, level));

        game.Press(Yes);
        game.WaitFor(() => game.Scene == StatusType.Home && game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play"), "the village");
        Assert.Contains(game.Complaints, complaint => complaint.Contains("The level 1 of the tidying game cannot be played"));
        game.ForgetComplaints();
    }

    [Fact]
    public void The_cottage_leads_into_the_first_level_and_the_village_into_all_others()
    {
        using var first = Story.AtTheDoor(withServer: true);
        SampleGame.RestoreVillage(areas: 2, look: 0);
        first.EnterVillage();
        first.Upload();
        // The server has a level anew.
        using var game = first.StartAgain(folder => ServerContent.Renew(folder, $"makeover/levels/level{MusicBox}/prefabs.ab"));
        game.EnterVillage();
        TeachTidying(game);

        game.Press(Button);
        game.WaitFor(() => UIGameMainController.Opened != null, "the first level");
        game.PressBack();
        game.Press(Yes);
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");

        game.Press(Button);
        var row = game.See(List)!.Children[MusicBox - 1];
        game.Press(row.Find("Normal/Download/DownloadButton")!);
        game.Press(row.Find("Normal/PlayButton")!);
        game.WaitFor(() => ASMR.Model.Instance.Level?.Config.id == MusicBox, "the level that was fetched");
    }

    [Fact]
    public void Whoever_looks_in_too_early_finds_a_lock_and_is_shown_when_a_shelf_opens()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(() => game.See(Button + "/Lock") != null, "the lock");
        game.Press(Button);
        var shelf = game.See(List)!.Children[0];
        game.Press(shelf.Find("Lock/Cover")!);
        game.Wait(0.1);
        Assert.NotEqual(0, shelf.Find("Lock/Text")!.LocalAngles.Z);
    }

    [Fact]
    public void A_lesson_of_the_village_does_not_come_along_into_a_level()
    {
        using var game = Story.AtTheDoor(withServer: true);
        SampleGame.RestoreVillage(areas: 2, look: 0);
        game.EnterVillage();
        TeachTidying(game);

        LevelHand.Enter(game.Runtime, Biscuit);
        game.Wait(10);

        Assert.Null(game.See("UIGuidePortrait"));
    }

    /// <summary>The cottage stands, and its lesson begins.</summary>
    static void TeachTidying(Story game)
    {
        Saved.Home.Guide.GuideFinished.Remove(10);
        GuideSubSystem.Instance.CacheGuideFinished.Clear();
        game.Wait(2);
        UIManager.Instance.Back();
        Assert.True(BackHomeControl.CheckMainGuide(isEnterHome: false, checkLevel: false));
    }

    static bool Play(LevelHand hand, IEnumerable<AsmrStep> steps)
    {
        foreach (var step in steps.ToList())
            hand.Do(step);
        return true;
    }
}
