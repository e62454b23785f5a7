/// <summary>The way of a step onto the screen, and what it allows there.</summary>
public partial class GuideSubSystem
{
    const float UsualWait = 0.3f;

    /// <summary>Whoever waits for a step waits so long for its target.</summary>
    const float Patience = 3;

    /// <summary>What moves farther in the moment before the step shows is still on its way to its place.</summary>
    const float Sway = 20;

    /// <summary>Windows that would cover what a step points at, unless it points into them.</summary>
    static readonly (string Window, GuideTargetType[] Inside)[] inTheWay =
    [
        (UINameConst.UIPopupMergeInformation, [GuideTargetType.InfoDes, GuideTargetType.CloseItemInfo]),
        (UINameConst.UIPopupMergeInformationExplain, [GuideTargetType.InfoDes, GuideTargetType.CloseItemInfo]),
        (UINameConst.UIPopupMergePackage, []),
        (UINameConst.UIStore, [GuideTargetType.GetFreeReward]),
    ];

    bool isHideGuide, isLockGuide;

    /// <summary>The step waits for its target, which has gone or does not come, or the player has sent it away. It holds nobody meanwhile.</summary>
    bool hasLostTarget, isSentAway;

    /// <summary>Steps that the player has sent away, each with the window that it pointed into.</summary>
    readonly Dictionary<int, UIWindow?> away = [];

    /// <summary>Which of several targets of its kind the present step points at.</summary>
    string? targetKey;

    /// <summary>The step that was last on the screen. What it forbids holds until the next one is there, or until none follows.</summary>
    TableGuide? shown;

    /// <summary>The way onto the screen, and the moment at its end in which the player is held.</summary>
    Routine? showing, pause;

    /// <summary>A step that others wait for is under way; those that wait for nobody do not count.</summary>
    public bool IsShowingGuide() => CurrentConfig is { isWeak: false } && !hasLostTarget && !isSentAway;
    public bool IsTargetTypeGuide(GuideTargetType type) => !isSentAway && CurrentConfig?.targetType == (int)type;
    public bool ShieldDecoClose() => IsShowingGuide() && CurrentConfig!.shieldDecoClose;
    public bool AutoChoose() => IsShowingGuide() && CurrentConfig!.autoChose;

    /// <summary>Whether taps may make or use things now.</summary>
    public bool CanProduct() => shown?.canProduct ?? true;
    public bool CanEnterGame() => shown is not { maskEnterGame: true };
    public bool CanBackHome() => shown?.canBackHome ?? true;

    /// <summary>The cell that a thing must be dragged from; below 1 for any.</summary>
    public int MergeStartIndex() => isSentAway ? -1 : CurrentConfig?.mergeStartIndex ?? -1;

    /// <summary>The cell that it must be dropped on.</summary>
    public int MergeEndIndex() => isSentAway ? -1 : CurrentConfig?.mergeEndIndex ?? -1;

    /// <summary>What the player has to act on now.</summary>
    public string? GetActionParams() => CurrentConfig?.finishParam;
    public bool IsActionParams(string param) => !GetActionParams().IsEmptyString() && GetActionParams() == param;
    public int GetIntActionParams() => int.TryParse(GetActionParams(), CultureInfo.InvariantCulture, out var id) ? id : -1;
    public bool IsTargetParams(string param) => !(CurrentConfig?.triggerParam).IsEmptyString() && CurrentConfig!.triggerParam == param;

    /// <summary>Takes the step off the screen until its position is triggered again.</summary>
    public void HideCurrent()
    {
        if (CurrentConfig == null || isHideGuide)
            return;
        TakeOffScreen();
        isHideGuide = true;
    }

    /// <summary>
    /// Takes the step off the screen and lets the player do as he likes. If he does what it asked for, it is finished all the
    /// same; else it comes back at the next visit to the place or the window.
    /// </summary>
    internal void SendAway()
    {
        if (CurrentConfig is { } step)
            away[step.id] = GetTarget((GuideTargetType)step.targetType, targetKey)?.GetAbove<UIWindow>();
        TakeOffScreen();
        (isHideGuide, isSentAway, shown) = (true, true, null);
    }

    /// <summary>The player goes elsewhere: the present step is forgotten, and those that he has sent away may come again.</summary>
    public void BeginVisit()
    {
        away.Clear();
        CloseCurrent();
    }

    /// <summary>Forgets the step without finishing it. Nothing is forbidden any more.</summary>
    public void CloseCurrent()
    {
        Drop();
        shown = null;
    }

    /// <summary>What the step pointed at has gone, as a window that was closed. The step comes back with it, and until then is in nobody's way.</summary>
    internal void TargetLost()
    {
        BeginToShow();
        (hasLostTarget, shown) = (true, null);
    }

    bool IsAway(TableGuide step) => away.TryGetValue(step.id, out var window) && (window == null || window is { IsActive: true });

    void Drop()
    {
        (CurrentConfig, isLockGuide) = (null, false);
        TakeOffScreen();
    }

    void TakeOffScreen()
    {
        (isHideGuide, hasLostTarget, isSentAway) = (false, false, false);
        Saved.Home.IsBackGame = false;
        showing?.Stop();
        pause?.Stop();
        UIManager.Instance.CloseWindow(UINameConst.UIGuidePortrait);
        MergeMainController.Instance?.SetGuideMaskActive(false);
    }

    void BeginToShow()
    {
        TakeOffScreen();
        showing = CoroutineManager.Instance.StartCoroutine(ShowGuide(CurrentConfig!));
    }

    /// <summary>Waits until the target can be seen, then for a moment in which nothing can be touched. A pop-up may still come up in that moment, or the target be flying to its place.</summary>
    IEnumerator ShowGuide(TableGuide step)
    {
        var (began, place) = (Time.Seconds, Vector2.Zero);
        do
        {
            while (!IsInSight(step))
            {
                yield return Wait.Frames(2);
                hasLostTarget |= Time.Seconds - began > Patience;
            }
            if (step.isImmedShow)
                break;
            place = PlaceOf(step);
            var seconds = step.waitTime > 0 ? step.waitTime : UsualWait;
            pause = CoroutineManager.Instance.StartCoroutine(Pause(seconds))!;
            Runtime.Current.Input.Switch.TurnOff(pause, seconds);
            yield return pause;
        }
        while (!IsInSight(step) || Time.Seconds - began < Patience && Vector2.Distance(place, PlaceOf(step)) > Sway);
        Show(step);
    }

    /// <summary>Where the target is on the screen.</summary>
    Vector2 PlaceOf(TableGuide step) =>
        GetTarget((GuideTargetType)step.targetType, targetKey) is { } target ? Interface.ToScreen(TutorialMask.Middle(target)) : default;

    bool IsInSight(TableGuide step) =>
        step.targetType <= 0 || GetTarget((GuideTargetType)step.targetType, targetKey) is { } target && IsOnScreen(target) && !IsCovered(target, step);

    /// <summary>It is shown and, unless a list can bring it there, within the screen.</summary>
    internal static bool IsOnScreen(SceneObject target) => target.IsActive
        && (new Box(Vector2.Zero, Layout.Size).Contains(Interface.ToScreen(TutorialMask.Middle(target))) || target.GetAbove<ScrollArea>() != null);

    /// <summary>A pop-up lies over the target, and will not make room for the step. The purse stands above pop-ups, but a step about it waits for them, too, and for a purse that is still away.</summary>
    static bool IsCovered(SceneObject target, TableGuide step)
    {
        var isInPurse = target.GetAbove<UIWindow>() is { uiWindowLayer: UIWindowLayer.Currency };
        if (isInPurse && !AnimControlManager.Instance.IsShow(AnimKey.Main_ResBar))
            return true;
        var top = isInPurse
            ? UIManager.Instance.GetTopWindow(Stays)
            : Runtime.Current.Interface.ElementsAt(Interface.ToScreen(TutorialMask.Middle(target))).Select(static element => element.GetAbove<UIWindow>()).FirstOrDefault(Stays);
        return top is { IsPopUp: true } && !target.IsBelow(top.Object);

        bool Stays(UIWindow? window) => window != null && !WindowsInTheWay(step).Contains(window.WindowName);
    }

    static IEnumerable<string> WindowsInTheWay(TableGuide step) =>
        inTheWay.Where(one => !one.Inside.Contains((GuideTargetType)step.targetType)).Select(static one => one.Window);

    static IEnumerator Pause(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    void Show(TableGuide step)
    {
        (shown, hasLostTarget) = (step, false);
        if (GetTarget((GuideTargetType)step.targetType, targetKey) is { } target)
            MergeTaskTipsController.Instance?.BringIntoSight(target);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIGuidePortrait, step, targetKey);
        foreach (var window in WindowsInTheWay(step))
            UIManager.Instance.CloseWindow(window, destroy: true);
        Saved.Home.IsBackGame = step.backGame;
        MergeMainController.Instance?.MergeBoard.RestoreInput();
    }
}
