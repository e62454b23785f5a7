namespace Willowmend.Stories;

/// <summary>The tidying game, played with the hand from the first touch of each level to the last.</summary>
public class TidyingStories
{
    const string Window = "UIGameMain/Root";

    static MakeoverConfigManager Tables => MakeoverConfigManager.Instance;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Gestures_take_a_level_from_its_first_step_to_its_last(int id)
    {
        using var game = Story.AtHome();
        var level = Enter(game, id);
        foreach (var step in level.groupIds.SelectMany(group => Tables.groupList.Single(row => row.id == group).stepIds).Select(step => Tables.stepNewList.Single(row => row.id == step)))
            Do(game, step);

        game.Press($"{Window}/Finish");
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");
        Assert.True(MakeoverModel.Instance.IsFinish(level));
    }

    static TableMoLevel Enter(Story game, int id)
    {
        var level = Makeover.Utils.GetLevelCfg(id)!;
        SceneFsm.mInstance.ChangeState(StatusType.Makeover, level);
        game.WaitFor(() => game.See(Window) != null, "the level");
        return level;
    }

    /// <summary>Does what a step asks for, and waits until it is done.</summary>
    static void Do(Story game, TableAsmrStepNew step)
    {
        var hand = new Hand(game.Runtime);
        var level = game.Runtime.Scene.Roots.Single(root => root.Name == "Makeover").Children[0];
        var target = level.Find(step.target)!;
        game.WaitFor(() => target.IsActive, $"the step {step.id}");
        game.Wait(0.6);
        var at = At(target);
        switch (step.actionType)
        {
            case 1:
                hand.Tap(at);
                break;
            case 2:
                hand.Drag(At(level.Find(step.toolPath)!), at);
                break;
            default:
                hand.Press(at + new Vector2(20, 0));
                var (bar, side) = (game.See($"{Window}/Scrollbar")!.Get<ScrollBar>()!, 1);
                while (bar.Size < 0.95f)
                    hand.MoveTo(at + new Vector2(100 * (side = -side), 0));
                hand.Release();
                break;
        }
        game.WaitFor(() => !target.IsActive, $"the end of the step {step.id}");

        Vector2 At(SceneObject thing) => level.Find("Camera")!.Get<Camera>()!.ToScreen(thing.Position).AsVector2();
    }
}
