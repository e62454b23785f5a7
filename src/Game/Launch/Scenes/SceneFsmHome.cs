/// <summary>The first arrival in the village after a login.</summary>
public class SceneFsmHome : IFsmState
{
    const int HomeMusic = 1;

    public StatusType Type => StatusType.Home;

    public void Enter(params object?[] objs)
    {
        Quelmar.AudioManager.Instance.PlayMusic(HomeMusic, true);
        SceneFsm.mInstance.ClientLogin = true;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIMainHome);
        // Listeners get the arguments unchanged; SceneFsmLoadRoom has by then cut off the one
        // meant for itself.
        EventDispatcher.Instance.DispatchEvent(EventEnum.EnterHome, objs);
        Runtime.Current.Input.TakesManyTouches = true;
    }

    /// <summary>
    /// Undoes the last step of Enter, so that this permission ends with the state.
    /// </summary>
    public void Exit() => Runtime.Current.Input.TakesManyTouches = false;
}
