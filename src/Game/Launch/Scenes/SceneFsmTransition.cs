/// <summary>The way between the village and the board, which lies over it as a window.</summary>
public class SceneFsmTransition : IFsmState
{
    const string TransitionSound = "sfx_ui_transition";

    StatusType nextSceneType;
    object?[] param = [];

    public StatusType Type => StatusType.Transition;

    /// <summary>Takes the state at the end of the way, and its arguments.</summary>
    public void Enter(params object?[] objs)
    {
        Quelmar.AudioManager.Instance.PlaySound(TransitionSound);
        nextSceneType = (StatusType)objs[0]!;
        param = objs[1..];
        if (nextSceneType == StatusType.Game)
            EnterGameLogic();
        else if (nextSceneType == StatusType.BackHome)
            EnterHomeLogic();
    }

    void EnterGameLogic()
    {
        if (UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain) == null)
            SceneFsm.mInstance.ChangeState(StatusType.BackHome);
        else
            SceneFsm.mInstance.ChangeState(nextSceneType, param);
    }

    void EnterHomeLogic()
    {
        UIManager.Instance.CloseWindow(UINameConst.MergeMain);
        SceneFsm.mInstance.ChangeState(nextSceneType, param);
    }
}
