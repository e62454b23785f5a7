/// <summary>The way to the board.</summary>
public static class WayToBoard
{
    /// <summary>Takes the player to a board.</summary>
    public static void TransitionGame(this SceneFsm flow, MergeBoardEnum boardType = MergeBoardEnum.Main)
    {
        DecoManager.Instance.SetOut();
        MergeManager.Instance.Refresh((int)boardType);
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.PlayButton);
        flow.ChangeState(StatusType.Transition, StatusType.Game);
    }
}
