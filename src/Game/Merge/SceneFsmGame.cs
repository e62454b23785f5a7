/// <summary>The board is played; its window does the rest.</summary>
public class SceneFsmGame : IFsmState
{
    public StatusType Type => StatusType.Game;

    public void Enter(params object?[] objs) => CoroutineManager.Instance.StartCoroutine(BackHomeControl.EnterGamePopUIViewLogic());

    public void Exit() => Runtime.Current.Tweens.CompleteAll();
}

/// <summary>The way to the board.</summary>
public static class WayToBoard
{
    /// <summary>Takes the player to a board.</summary>
    public static void TransitionGame(this SceneFsm flow, MergeBoardEnum boardType = MergeBoardEnum.Main)
    {
        MergeManager.Instance.Refresh((int)boardType);
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.PlayButton);
        flow.ChangeState(StatusType.Transition, StatusType.Game);
    }
}
