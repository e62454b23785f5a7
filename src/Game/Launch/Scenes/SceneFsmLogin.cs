/// <summary>The door of the game.</summary>
public class SceneFsmLogin : IFsmState
{
    public StatusType Type => StatusType.Login;

    public void Enter(params object?[] objs)
    {
        UIManager.Instance.OpenHomeWindow(UINameConst.UILogin);
        AudioMusicLogic.Instance.PlayMusic(isRest: true);
    }

    /// <summary>
    /// Brings tweens that are still running to their end, so that none goes on into the next state.
    /// </summary>
    public void Exit() => Runtime.Current.Tweens.CompleteAll();
}
