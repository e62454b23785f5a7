/*
 * Requested as ExitMakeover but reporting itself as Home, this state brings the player back on
 * entry and then updates the village on each call.
 */
namespace Makeover;

/// <summary>The village again, after a level of the tidying game.</summary>
public class SceneFsmExitMakeover : IFsmState
{
    public StatusType Type => StatusType.Home;
    public StatusType Request => StatusType.ExitMakeover;

    public void Enter(params object?[] objs)
    {
        BackHomeControl.CheckMainGuide(isEnterHome: false, checkLevel: false);
        PlayerManager.Instance.RecoverPlayer();
    }

    public void Update(float deltaTime) => DecoManager.Instance.Update();

    /// <summary>
    /// SceneFsmMakeover.Enter turns this on, and its own Exit leaves it on.
    /// </summary>
    public void Exit() => Runtime.Current.Input.TakesManyTouches = false;
}
