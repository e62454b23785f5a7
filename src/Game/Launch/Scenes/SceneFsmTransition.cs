/*
 * Moves the player between village and board in a coroutine that ends by changing to the state
 * given to Enter. Enter starts GoToBoard when that state is Game and GoHome for any other, and
 * turns touches off for the routine's time. GoToBoard sends the village's screen away and plays
 * the board's appearance, while GoHome brings the village back as CloseBoard runs beside it. The
 * destination and its arguments wait in nextSceneType and param until the routine reads them.
 */
using static CurrencyGroupManager;

/// <summary>The way between the village and the board, which lies over it as a window.</summary>
public class SceneFsmTransition : IFsmState
{
    const string TransitionSound = "sfx_ui_transition";
    const float HalfWay = 0.5f;
    const double LongestSlide = 1, LongestWay = 5;

    StatusType nextSceneType;
    object?[] param = [];
    Routine way = Routine.Ended;

    public StatusType Type => StatusType.Transition;

    static AnimControlManager Parts => AnimControlManager.Instance;

    /// <summary>Takes the state at the end of the way, and its arguments.</summary>
    public void Enter(params object?[] objs)
    {
        AudioManager.Instance.PlaySound(TransitionSound);
        nextSceneType = (StatusType)objs[0]!;
        param = objs[1..];
        GuideSubSystem.Instance.BeginVisit();
        MergeResourceManager.Instance.CancelMergeResource(MergeResourceManager.MergeSourcesType.None, mandatory: true);
        UserGroupManager.Instance.UpdateSubUserGroup();
        var isToBoard = nextSceneType == StatusType.Game;
        // Routine.Ended stands in when no routine comes back, so that HoldPlayer has one to hand
        // on.
        way = CoroutineManager.Instance.StartCoroutine(isToBoard ? GoToBoard() : GoHome()) ?? Routine.Ended;
        HoldPlayer();
        CurrencyGroupManager.Instance.UpdateShowType(isToBoard ? CurrencyShowType.Game : CurrencyShowType.Home);
    }

    /// <summary>Nothing can be touched on the way, and whatever cuts it short gives the touches back.</summary>
    void HoldPlayer() => Runtime.Current.Input.Switch.TurnOff(way, LongestWay);

    IEnumerator GoToBoard()
    {
        TaskModuleManager.Instance.RefreshLevelUpUnLockTask();
        HideVillage();
        if (UIManager.Instance.OpenHomeWindow<MergeMainController>(UINameConst.MergeMain) is not { } board)
        {
            // HideVillage has already sent the village's screen away, so it must come back before
            // the player is left in the BackHome state without a board.
            UIHomeMainController.ShowUI(isAnim: true);
            SceneFsm.mInstance.ChangeState(StatusType.BackHome);
            yield break;
        }
        board.MergeBoard.RefreshGridsStatus();
        EventDispatcher.Instance.DispatchEvent(new WalletChanged());
        // HideVillage has just hidden this bar. It is brought back on a schedule of its own, while
        // the routine waits for the board's animation.
        TimeScheduler.Schedule(HalfWay, () => Parts.AnimShow(AnimKey.Main_ResBar, true));
        yield return Play(board, UIAnimationConst.Appear);
        SceneFsm.mInstance.ChangeState(nextSceneType, param);
        MergeGuideLogic.Instance.CheckMergeGuide();
    }

    /// <summary>Sends away what is there of the village's screen: the view for restoring a place at once, all else with its animation.</summary>
    static void HideVillage()
    {
        var isRestoring = Parts.IsShow(AnimKey.Der_Select);
        // Both answers are taken before anything is hidden. With Der_Select in sight this is
        // false, and the screen and the resource bar go at once; with only Main_Bottom, all parts
        // slide; with neither, the bar goes at once and the lower parts are left alone.
        var isWhole = !isRestoring && Parts.IsShow(AnimKey.Main_Bottom);
        UIHomeMainController.HideUI(isAnim: true, isImmediately: isRestoring);
        MainDecorationController.mainController?.Leave();
        Parts.AnimShow(AnimKey.Main_ResBar, false, isImmediately: !isWhole);
        if (isWhole)
        {
            Parts.AnimShow(AnimKey.Main_Group, false);
            Parts.AnimShow(AnimKey.Main_Bottom, false);
        }
    }

    IEnumerator GoHome()
    {
        UIManager.Instance.CloseWindow(UINameConst.UIStore, destroy: true);
        MergeInfoView.Instance.CloseAllMergeInfo();
        UIHomeMainController.HideUI(isAnim: true, isImmediately: true);
        EventDispatcher.Instance.DispatchEvent(new WalletChanged());
        // Runs on its own, so the village starts to return after HalfWay even if the board is
        // still disappearing.
        CoroutineManager.Instance.StartCoroutine(CloseBoard());
        yield return Wait.Seconds(HalfWay);
        // With arguments the home screen is not brought up here, so there is no slide to wait for.
        if (param.Length > 0)
        {
            Parts.AnimShow(AnimKey.Main_ResBar, true);
            Arrive(showsPlaces: false);
            yield break;
        }
        // A part that something else moves meanwhile never reports back.
        var latest = Time.RealSeconds + LongestSlide;
        // The end call sets the limit to 0, which ends the loop below at its next check. Begun at
        // second 40, the wait ends at 41, or sooner if the call comes at 40.4.
        UIHomeMainController.ShowUI(isAnim: true, endCall: () => latest = 0);
        HoldPlayer();
        while (Time.RealSeconds < latest)
            yield return Wait.NextFrame;
        Arrive(showsPlaces: true);
    }

    static IEnumerator CloseBoard()
    {
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.MergeMain) is { } board)
            yield return Play(board, UIAnimationConst.DisAppear);
        UIManager.Instance.CloseWindow(UINameConst.MergeMain);
    }

    void Arrive(bool showsPlaces)
    {
        SceneFsm.mInstance.ChangeState(nextSceneType, param);
        EventDispatcher.Instance.DispatchEventImmediately(new BuildBubblesShown(showsPlaces));
    }

    /// <summary>
    /// Gives null for a window without an Animator; callers then have no playback to wait for.
    /// </summary>
    static Playback? Play(UIWindow window, string clip) => window.Object.Get<Animator>()?.Play(clip);
}
