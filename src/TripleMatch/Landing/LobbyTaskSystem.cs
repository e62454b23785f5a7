namespace TMatch;

/// <summary>
/// What happens on the landing when the player comes there: one thing after the other. Whoever makes the next one wait says
/// so when it has ended.
/// </summary>
public sealed partial class LobbyTaskSystem : GlobalSystem<LobbyTaskSystem>
{
    /// <summary>How long the level's last window takes to leave, and the chests to move on.</summary>
    const float LeavingSeconds = 0.3f, LastSeconds = 1;

    /// <summary>Whoever forgets to say that something has ended must not lock the player out for longer.</summary>
    const float MostSeconds = 10;

    bool inAnyTask, breakTaskList, isSkipped;

    /// <summary>Counts the visits, for the player may leave in the middle of one.</summary>
    int visit;

    /// <summary>Nothing can be touched. A window that lies over the block waits for the player.</summary>
    static bool IsPlayerBlocked => UIManager.Instance.Top is NormalLayerBlock;

    static UILobbyView? Lobby => UIViewSystem.Instance.Get<UILobbyView>();

    /// <summary>Begins, and returns at once.</summary>
    public void Star() => CheckList(++visit).WrapErrors();

    /// <summary>Counts the bottles of a won level that came before the server had said which week it is. False if there are none.</summary>
    public bool CountLateBottles() => Execute(TMatchResultExecuteType.WeeklyChallenge);

    /// <summary>What the next one waited for has ended.</summary>
    public void FinishCurrentTask() => inAnyTask = false;

    /// <summary>The player does not want to wait: what flies arrives, and the next thing begins.</summary>
    public void Skip()
    {
        FlySystem.Instance.CompleteAll();
        isSkipped = true;
    }

    /// <summary>Lets nothing more happen.</summary>
    public void BreakTaskList() => breakTaskList = true;

    async Task CheckList(int visit)
    {
        (inAnyTask, breakTaskList) = (false, false);
        UIViewSystem.Instance.Open<NormalLayerBlock>();
        Func<UILobbyView, bool>[] tasks =
        [
            _ => Rest(LeavingSeconds),
            lobby => lobby.MainView.WeekGate.IsThere && Execute(TMatchResultExecuteType.WeeklyChallenge),
            static lobby => lobby.MainView.WeekGate.TryPay(),
            _ => Execute(TMatchResultExecuteType.Last),
            static lobby => lobby.LevelButton.TryShowGoldenHatter(),
            RemoveTouchBlock,
            static lobby => lobby.MainView.WeekGate.TryOpenView(),
            StartGuide,
        ];
        foreach (var task in tasks)
        {
            for (var waited = 0f; inAnyTask && waited < MostSeconds; waited += IsPlayerBlocked ? Time.UnscaledDelta : 0)
            {
                await Wait.NextFrame;
                if (breakTaskList || visit != this.visit)
                    return;
            }
            if (Lobby is not { } lobby)
                return;
            inAnyTask = true;
            // Whatever goes wrong here, the player is not locked out.
            try { inAnyTask = task(lobby) && inAnyTask; }
            catch (Exception error)
            {
                inAnyTask = false;
                Log.Error("The landing leaves out what failed", error);
            }
        }
    }

    /// <summary>Lets those act on the last won level who have not yet. Done is what they have changed by then, whatever they still show.</summary>
    bool Execute(TMatchResultExecuteType type)
    {
        var landed = Saved.TMatch.Landed;
        if (landed.Contains((int)type) || TMatchModel.KeptResult() is not { } result)
            return false;
        EventDispatcher.Instance.DispatchEventImmediately(new TMatchResultExecuteEvent(result, type));
        landed.Add((int)type);
        StorageManager.Instance.SaveToLocal();
        if (type == TMatchResultExecuteType.Last)
            Rest(LastSeconds);
        return true;
    }

    /// <summary>Lets so much time pass before the next thing, less if the player does not want to wait.</summary>
    bool Rest(float seconds)
    {
        Pass().WrapErrors();
        return true;

        async Task Pass()
        {
            isSkipped = false;
            for (var waited = 0f; waited < seconds && !isSkipped; waited += Time.Delta)
                await Wait.NextFrame;
            FinishCurrentTask();
        }
    }

    static bool RemoveTouchBlock(UILobbyView lobby)
    {
        UIViewSystem.Instance.Close<NormalLayerBlock>();
        return false;
    }

    static bool StartGuide(UILobbyView lobby)
    {
        TMatchModel.Instance.TryGuideOnLanding(lobby.LevelButton.Button);
        return false;
    }
}
