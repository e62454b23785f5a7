/// <summary>The board is played; its window does the rest.</summary>
public class SceneFsmGame : IFsmState
{
    public StatusType Type => StatusType.Game;

    public void Enter(params object?[] objs) => CoroutineManager.Instance.StartCoroutine(BackHomeControl.EnterGamePopUIViewLogic());

    public void Exit() => Runtime.Current.Tweens.CompleteAll();
}
