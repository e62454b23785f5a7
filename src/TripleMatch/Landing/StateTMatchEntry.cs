/*
 * Opens the lobby window before the task list starts, because LobbyTaskSystem looks that window up
 * and gives up when there is none. Leaving lets whatever flies arrive before the windows close.
 */
namespace TMatch;

/// <summary>The player is on the landing.</summary>
public sealed class StateTMatchEntry : FerryPlace
{
    public override StatusType Type => StatusType.TripleMatchEntry;

    public override void Enter(params object?[] objs)
    {
        UIViewSystem.Instance.Open<UILobbyView>();
        LobbyTaskSystem.Instance.Star();
        AudioSysManager.Instance.PlayMusic("Home_bgm_03");
    }

    public override void Exit()
    {
        FlySystem.Instance.CompleteAll();
        UIViewSystem.Instance.CloseAll();
    }
}
