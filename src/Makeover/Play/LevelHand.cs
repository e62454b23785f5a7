using MiniGame;

/// <summary>Plays the levels as somebody does who knows what to do: for stories, and for pictures of every step.</summary>
public sealed class LevelHand(Runtime runtime)
{
    const double Patience = 20;

    /// <summary>The camera's way to a step.</summary>
    const double Settles = 0.6;

    /// <summary>How far the finger rubs to each side, in layout units.</summary>
    const float Stroke = 100;

    readonly Hand hand = new(runtime);

    /// <summary>Goes into a level and waits until it is the player's turn.</summary>
    public static AsmrLevel Enter(Runtime runtime, int id)
    {
        SceneFsm.mInstance.ChangeState(StatusType.Makeover, Makeover.Utils.GetLevelCfg(id));
        new LevelHand(runtime).WaitFor(static () => ASMR.Model.Instance.Level?.Steps.First() is { } first && IsWaiting(first), $"the level {id}");
        return ASMR.Model.Instance.Level!;
    }

    /// <summary>Does a step to its end, or another one of its group if the tool meets its target on the way.</summary>
    public void Do(AsmrStep step)
    {
        var before = CountDone();
        Begin(step);
        hand.Release();
        WaitFor(() => CountDone() > before, $"the end of the step {step.Config.id}");

        static int CountDone() => ASMR.Model.Instance.Level!.Steps.Count(static one => one.Finish);
    }

    /// <summary>Does so much of a step, from 0 to 1, and keeps the finger down.</summary>
    public void Begin(AsmrStep step, float part = 1)
    {
        WaitFor(() => IsWaiting(step), $"the step {step.Config.id}");
        hand.Wait(Settles);
        var aim = PlaceOf(step.Config.target);
        if (step.Action == AsmrActionType.Drag)
        {
            var from = PlaceOf(step.Config.toolPath);
            hand.Press(from);
            hand.MoveTo(Vector2.Lerp(from, aim, part));
            return;
        }
        // Two hands begin side by side.
        hand.Press(aim + new Vector2(step.Action > AsmrActionType.Swipe_Single ? 20 : 0, 0));
        if (step.Action < AsmrActionType.Swipe_Single)
            return;
        var bar = UIGameMainController.Opened!;
        for (var side = Stroke; bar.Progress < part && !step.Finish; side = -side)
            hand.MoveTo(aim + new Vector2(step.Action == AsmrActionType.LongPress_Double ? 20 : side, 0));
    }

    /// <summary>Lets go, and waits until the step is done.</summary>
    public void Finish(AsmrStep step)
    {
        hand.Release();
        WaitFor(() => step.Finish, $"the end of the step {step.Config.id}");
    }

    static bool IsWaiting(AsmrStep step) => ASMR.Model.Instance.Level!.gameObject.Find(step.Config.target)!.IsActive;

    static Vector2 PlaceOf(string path)
    {
        var level = ASMR.Model.Instance.Level!;
        return level.camera.ToScreen(level.gameObject.Find(path)!.Position).AsVector2();
    }

    void WaitFor(Func<bool> condition, string what)
    {
        for (var end = runtime.Clocks.RealSeconds + Patience; !condition(); hand.WaitFrames())
            if (runtime.Clocks.RealSeconds > end)
                throw new TimeoutException($"Waited in vain for {what} of the tidying game.");
    }
}
