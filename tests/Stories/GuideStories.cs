namespace Willowmend.Stories;

public sealed class GuideStories
{
    const string Play = "UIHomeMain/Root/BottomGroup/Middle/Play";
    static readonly Vector2 corner = new(30, 700);

    static GuideSubSystem Guide => GuideSubSystem.Instance;
    static IReadOnlyList<TableGuide> Steps => GlobalConfigManager.Instance.GetGuides();

    public static TheoryData<string> Interruptions => ["a tap elsewhere", "the back key", "its target goes", "another program", "another step", "a new login"];

    /// <summary>Whatever a step points at stands here for it: a button in the middle of the village.</summary>
    static SceneObject MakeTarget(TableGuide step)
    {
        var target = new SceneObject("Target", UIHomeMainController.GetRootTransform());
        target.Add<TouchArea>().Rect.Size = new(120);
        target.Add<Button>().Clicked += () => Guide.FinishCurrent((GuideTargetType)step.targetType, step.finishParam);
        Guide.RegisterTarget((GuideTargetType)step.targetType, target);
        return target;
    }

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void Nothing_that_interrupts_a_step_locks_the_player_out(string interruption)
    {
        using var game = Story.AtHome();
        game.Wait(1);
        foreach (var step in Steps)
        {
            var target = MakeTarget(step);
            Guide.Trigger(step);
            game.Wait(0.5);
            Assert.True(game.See("UIGuidePortrait") != null, $"Step {step.id} does not show.");

            switch (interruption)
            {
                case "a tap elsewhere":
                    game.Drag(corner, corner);
                    game.Wait(0.2);
                    game.Press(target);
                    break;
                case "the back key":
                    game.PressBack();
                    break;
                case "its target goes":
                    target.ActiveSelf = false;
                    game.Wait(0.1);
                    Assert.False(Guide.IsShowingGuide());
                    break;
                case "another program":
                    game.Runtime.Pause(true);
                    game.Runtime.Pause(false);
                    game.Press(target);
                    break;
                case "a new login":
                    SceneFsm.mInstance.BackToLogin();
                    game.EnterVillage();
                    break;
                case "another step":
                    Guide.Trigger(new TableGuide { targetType = (int)GuideTargetType.EnterTaskCenter });
                    break;
            }
            game.Wait(0.5);
            Assert.True(game.CanTouch(Play), $"After step {step.id} the way to the board is barred.");
            Assert.True(Guide.CanBackHome() && Guide.CanEnterGame() && Guide.CanProduct());
            Guide.CloseCurrent();
            if (target.Exists())
                target.DestroyNow();
            SampleGame.KnowTheWay();
        }
    }

    [Fact]
    public void A_step_goes_on_after_a_restart_until_it_is_done()
    {
        using var game = Story.AtHome();
        Story.Save<StorageHome>().Guide.GuideFinished.Clear();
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
}
