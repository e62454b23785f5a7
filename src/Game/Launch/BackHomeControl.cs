using static GameBIManager;
using static UnlockManager;

/// <summary>
/// Decides what the player sees when the village comes up, and in which order: what he came for, else what there is to learn,
/// and then a few windows, one at a time.
/// </summary>
public static partial class BackHomeControl
{
    const int MostAtHome = 2;
    const int MostAtFirst = 3;
    const int MostElsewhere = 1;

    /// <summary>The place of the seal, and that of the dolphin.</summary>
    const int SealRock = 108012;
    const string DolphinBay = "108013";

    static readonly PerRuntime<object> firstQueue = new(), tidyingCall = new();
    static readonly PerRuntime<PlayerVisit> visit = new(static () => new(0));

    /// <summary>The windows of the first arrival are through, or a new player's film. Before that, events keep quiet.</summary>
    public static bool isFristPopUI => firstQueue.Existing != null;

    static GuideSubSystem Guide => GuideSubSystem.Instance;

    /// <summary>Comes home from somewhere else.</summary>
    /// <param name="subject">As for <see cref="VillageErrand"/>.</param>
    public static void BackHomeLogic(DecoOperationType errand = DecoOperationType.None, object? subject = null) =>
        Watch(BackHome(errand, subject));

    /// <summary>The first arrival of a player who was here before.</summary>
    public static void EnterHomeLogic()
    {
        CoroutineManager.Instance.StartCoroutine(Steps());

        static IEnumerator Steps()
        {
            visit.Existing = PlayerVisit.Arrive(MostAtFirst);
            yield return NewEventLogic();
            yield return DayRetrieve();
            if (SceneFsm.mInstance.IsHome)
            {
                yield return BuildAccountReward();
                yield return GuideLogic(isEnterHome: true);
                yield return Welcome(static turn => turn.FirstHome);
            }
            EndArrival();
        }
    }

    /// <summary>From now on more may come up by itself.</summary>
    public static void EndArrival() => firstQueue.Existing = new();

    public static IEnumerator DayRetrieve() => visit.Value.Offer(static turn => turn.DayRetrieve);
    public static IEnumerator EnterGamePopUIViewLogic() => new PlayerVisit(MostElsewhere).Offer(static turn => turn.EnterGame);
    public static IEnumerator LevelUpPopUIViewLogic() => (SceneFsm.mInstance.IsHome ? visit.Value : new(MostElsewhere)).Offer(static turn => turn.LevelUp);

    /// <summary>Shows what there is reason for by now, if the player stands in the village and this visit still has room for it.</summary>
    public static void LookAround()
    {
        if (SceneFsm.mInstance.IsPlayerIdle)
            CoroutineManager.Instance.StartCoroutine(visit.Value.Offer(static turn => turn.Staying));
    }

    /// <summary>Shows what may come up while the player is busy at the board, unless something is in his hand.</summary>
    public static void BetweenOrders()
    {
        if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game && SceneFsm.mInstance.IsPlayerFree)
            CoroutineManager.Instance.StartCoroutine(new PlayerVisit(MostElsewhere).Offer(static turn => turn.BetweenOrders));
    }

    /// <summary>Shows what there is to learn on arrival.</summary>
    public static IEnumerator GuideLogic(bool isEnterHome)
    {
        if (!CheckMainGuide(isEnterHome, checkLevel: true))
        {
            EventDispatcher.Instance.DispatchEvent(EventEnum.BackHomeStep);
            yield break;
        }
        yield return Wait.Seconds(0.3);
    }

    /// <summary>Begins the first lesson or scene that is due in the village. False when there was none.</summary>
    /// <param name="isEnterHome">The player has just started the game, and may want to go on at the board where he left.</param>
    public static bool CheckMainGuide(bool isEnterHome, bool checkLevel)
    {
        var movies = StoryMovieSubSystem.Instance;
        return TriggerTidying()
            || TriggerBubble()
            || TriggerEnterHome(checkLevel)
            || IsOpen(MergeUnlockType.TaskCenter) && FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.DailyTask)
                && Guide.Trigger(GuideTriggerPosition.ClickTaskCenter)
            || DecoManager.Instance.FindNode(SealRock) is { UnLocked: true, IsFinish: false } && movies.Trigger(StoryMovieTrigger.FinishNode, DolphinBay)
            || movies.Trigger(StoryMovieTrigger.FinishNode, $"{SealRock}")
            || StorySubSystem.Instance.Trigger(StoryTrigger.UnLockNewArea, $"{DecoManager.Instance.CurrentWorld?.GetCurrentAreaId()}")
            || movies.TriggerMissed()
            || isEnterHome && ReturnToBoard();
    }

    /// <summary>Shows the news of the server, and waits until the player has read them.</summary>
    public static IEnumerator NewEventLogic()
    {
        var news = NewEventModel.Instance;
        if (!news.GetOpenState() || news.wwwImage == null || UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupNewEvent) is not { } window)
            yield break;
        visit.Value.TakeRoom();
        yield return Wait.Until(() => !window.Exists() || !window.IsActive);
    }

    /// <summary>Thanks the player for each account that he has linked, once.</summary>
    public static IEnumerator BuildAccountReward()
    {
        var common = Saved.Common;
        if (Guide.IsShowingGuide())
            yield break;
        if (common.AppleAccountId != "" && !Saved.Home.BuildReward_Apple)
        {
            Saved.Home.BuildReward_Apple = true;
            yield return Thank(GlobalStringConfigKey.bind_apple_reward);
        }
        if (common.FacebookId != "" && !Saved.Home.BuildReward_FB)
        {
            Saved.Home.BuildReward_FB = true;
            yield return Thank(GlobalStringConfigKey.link_fb_reward);
        }
    }

    /// <summary>The next player arrives anew.</summary>
    internal static void Forget() => firstQueue.Existing = tidyingCall.Existing = null;

    /// <summary>Asks whether to leave the game, unless another question waits for its answer.</summary>
    public static void BackButtonQuickApp()
    {
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UINotice) != null)
            return;
        CommonUtils.OpenCommonConfirmWindow(new()
        {
            DescString = "UI_quit_game_tips_text",
            HasCancelButton = true,
            CancelButtonText = "UI_button_cancel",
            OKCallback = Runtime.Current.Quit,
        });
    }

    /// <summary>Runs steps during which nothing can be touched, but for the windows that they open.</summary>
    static void Watch(IEnumerator steps)
    {
        if (CoroutineManager.Instance.StartCoroutine(steps) is { } running)
            Runtime.Current.Input.Switch.TurnOff(running);
    }

    static IEnumerator BackHome(DecoOperationType errand, object? subject)
    {
        visit.Existing = new(MostAtHome);
        UIHomeMainController.UpdateAuixControllers();
        if (errand != DecoOperationType.None)
        {
            yield return Wait.Seconds(0.1);
            VillageErrand.Run(errand, subject);
            yield return Wait.Seconds(1);
            yield break;
        }
        yield return Wait.Seconds(0.3);
        yield return GuideLogic(isEnterHome: false);
        yield return Welcome(static turn => turn.BackHome);
    }

    /// <summary>Shows what waits in the village, after a new level and what comes with it.</summary>
    static IEnumerator Welcome(Func<AutoPopUI, int?> occasion)
    {
        if (CurrencyGroupManager.Instance.currencyController is { } bar)
            yield return Wait.ForCall(bar.CheckLevelUp);
        if (SceneFsm.mInstance.IsHome)
            yield return visit.Value.Offer(occasion);
    }

    /// <summary>
    /// Who has never been at the tidying game is led there once a start, as soon as the place is restored that opens it; at each
    /// visit that would keep away what is owed to him.
    /// </summary>
    static bool TriggerTidying()
    {
        if (Saved.Home.MakeOver.IsFinish || tidyingCall.Existing != null
            || !DecoWorld.NodeLib.Values.Any(static place => place.IsFinish && Guide.Trigger(GuideTriggerPosition.EnterAsmr, $"{place.Id}")))
            return false;
        tidyingCall.Existing = new();
        return true;
    }

    static bool TriggerEnterHome(bool checkLevel) =>
        Guide.Trigger(GuideTriggerPosition.EnterHome)
        || checkLevel && Guide.Trigger(GuideTriggerPosition.EnterHome, $"{ExperenceModel.Instance.GetLevel()}")
        || Guide.Trigger(GuideTriggerPosition.EnterHome, UIHomeMainController.IsMatchOpen ? "TMatch" : "None");

    /// <summary>Points at the first place that the player can pay for, or has paid for, and for which there is a lesson.</summary>
    static bool TriggerBubble()
    {
        if (Guide.isFinished(GuideTriggerPosition.TouchBubble) || DecoManager.Instance.CurrentWorld is not { } world)
            return false;
        foreach (var node in world.GetUnlockAndNotOwnedNodes().Values.SelectMany(static nodes => nodes))
        {
            if (!node.CanAfford)
                continue;
            (NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, node) as SuggestBubbleController)?.BecomeGuideTarget();
            if (Guide.Trigger(GuideTriggerPosition.TouchBubble, $"{node.Id}") || Guide.Trigger(GuideTriggerPosition.TouchBubble, $"{node.Config.costId}"))
                return true;
        }
        return false;
    }

    /// <summary>Who left in the middle of a lesson at the board goes on there.</summary>
    static bool ReturnToBoard()
    {
        if (!Saved.Home.IsBackGame || UIHomeMainController.mainController is not { } window)
            return false;
        window.OnButtonPlay();
        return true;
    }

    static IEnumerator Thank(string setting)
    {
        if (ResData.ParseList(GlobalConfigManager.Instance.GetGlobal_Config_Number_Value(setting)) is not { } rewards)
            yield break;
        yield return Wait.ForCall(taken => CommonRewardManager.Instance.PopCommonReward(rewards, CurrencyGroupManager.Instance.currencyController, autoAddRes: true,
            new ItemChangeReasonArgs(ItemChangeReason.BindFacebook), taken));
    }
}
