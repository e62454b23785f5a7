using static Decoration.Bubble.NodeBubbleManager;

/// <summary>
/// Puts a look in place while the player watches, and after a first one shows what it earned and what it opens. All that was
/// earned is the player's before the show begins; whoever leaves in the middle has lost nothing.
/// </summary>
public partial class DecoChoseNodeView
{
    const float FogSeconds = 0.5f;

    static EventDispatcher Events => EventDispatcher.Instance;
    static AnimControlManager Parts => AnimControlManager.Instance;
    static FlyGameObjectManager Flights => FlyGameObjectManager.Instance;
    static StoryMovieSubSystem Scenes => StoryMovieSubSystem.Instance;
    static UICurrencyGroupController? Bar => CurrencyGroupManager.Instance.currencyController;

    /// <summary>Keeps the chosen look.</summary>
    public void OnClickOk()
    {
        if (node is not { } place)
            return;
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        Guide.FinishCurrent(GuideTargetType.ConfirmNode, $"{place.Id}");
        Guide.FinishCurrent(GuideTargetType.ConfirmNode, $"{place.Config.costId}");
        if (!fromFirstBuy && chosen != null)
            place.Choose(chosen);
        View.Play(fromFirstBuy ? ApplyFirst(place, chosen, place.PayFirstLook()) : Apply(place, chosen));
    }

    static IEnumerator Apply(DecoNode place, DecoItem? look)
    {
        yield return Build(place, look, isFirst: false);
        yield return View.Tell(StoryTrigger.DecoItemSuccess, look?.Id ?? 0);
        Leave();
    }

    IEnumerator ApplyFirst(DecoNode place, DecoItem? look, (IReadOnlyList<ResData> Rewards, bool IsNewDay) earned)
    {
        InteractLogicManager.Instance.Interact(place.Config.interactLogic);
        var closed = place.Area.World.AreaDict.GetValueOrDefault(place.Area.Config.nextAreaId) is { IsUnlock: false } next ? next : null;
        yield return Build(place, look, isFirst: true);
        yield return Wait.Seconds(0.1);
        AudioManager.Instance.PlaySound(SoundId.DecoDone);
        yield return View.Tell(StoryTrigger.BuyNodeShowSuccess, place.Id);
        if (earned.IsNewDay && UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTaskNewDay) is { } thanks)
            yield return Wait.Until(() => !thanks.Exists() || !thanks.IsWindowOpened);
        PlayerManager.Instance.PlayAnimation(place, isDeco: false);
        if (PlaceSales.Instance.Of(place) is { } sale)
        {
            UIManager.Instance.OpenHomeWindow(sale.Done);
            Forget();
            yield break;
        }
        place.UnlockNextAfterFirstBuy();
        yield return ShowRewards(place, earned.Rewards, closed is { IsUnlock: true } ? closed : null);
    }

    /// <summary>All that was earned flies at once. Who has nothing more to see may go on meanwhile.</summary>
    /// <param name="opened">The area that has opened with this place.</param>
    IEnumerator ShowRewards(DecoNode place, IReadOnlyList<ResData> rewards, DecoArea? opened)
    {
        var things = rewards.Where(static reward => !UserData.Instance.IsResource(reward.id)).ToList();
        var isFlying = true;
        Parts.AnimShow(AnimKey.Main_ResBar, true);
        Flights.FlyObject([.. rewards.Except(things)], () => isFlying = false);
        if (opened != null || ExperenceModel.Instance.IsCanLevelUp() || Scenes.IsDue(StoryMovieTrigger.FinishNode, $"{place.Id}"))
            yield return Wait.Until(() => !isFlying);
        if (opened != null)
            yield return OpenArea(opened);
        // A new level is seen before the player can go on, or its window would come up over what he does next.
        if (Bar is { } bar)
            yield return Wait.ForCall(seen => bar.CheckLevelUp(seen));
        if (!SceneFsm.mInstance.IsHome)
        {
            // Who followed a lesson to the board meanwhile finds the village as it always is.
            Forget();
            PlayerManager.Instance.UpdatePlayersState(isAnim: false);
        }
        else if (opened != null)
            Leave();
        else
            yield return GoOn(place);
        yield return Wait.Until(static () => !Scenes.IsShowing);
        // These belong to the buttons, which are back now.
        Flights.FlyObject(things, static () => Events.DispatchEvent(EventEnum.ASMR_REFRESH_REDPOINT));
        yield return Wait.Until(() => !isFlying);
        if (opened == null && SceneFsm.mInstance.IsPlayerIdle && AdSubSystem.Instance.CanPlayInterstitial(ADConstDefine.IN_Room_Decorate))
            AdSubSystem.Instance.PlayInterstital(ADConstDefine.IN_Room_Decorate);
    }

    /// <summary>The three at home go to work, and the look appears.</summary>
    static IEnumerator Build(DecoNode place, DecoItem? look, bool isFirst)
    {
        UIHomeMainController.HideUI(isAnim: true);
        Parts.AnimShow(AnimKey.Der_Select, false);
        PlayerManager.Instance.PlayAnimation(place, isDeco: true);
        var tables = DecorationConfigManager.Instance;
        yield return Wait.Seconds(tables.GetNpcInfo(tables.GetNpcConfig(place.Config.npcConfigId)?.chiefInfoId ?? 0)?.waitHeroTime ?? 0);
        TakeLeaderAlong(place, look);
        GameBIManager.Instance.SendDecoEvent_ChangeItem(place.Id / 1000, place.Id, $"{look?.Id ?? place.Id}");
        yield return DecoManager.Instance.ChangeItemAsync(place, look, isFirst);
        PlayerManager.Instance.SwitchPlayerStatusIdle(place);
    }

    /// <summary>A place that goes with another one changes that to the look at the same position.</summary>
    static void TakeLeaderAlong(DecoNode place, DecoItem? look)
    {
        if (look == null || DecoManager.Instance.FindNode(place.Config.nodeDepends) is not { } leader)
            return;
        var index = Math.Max(0, place.SelectItemIndex(look.Id));
        if (index < leader.Config.itemList.Length)
            leader.ChangeItemSilence(leader.Config.itemList[index]);
    }

    /// <summary>The next area has opened: the camera goes there, its lock springs open and the fog lifts.</summary>
    static IEnumerator OpenArea(DecoArea area)
    {
        var bubbles = NodeBubbleManager.Instance;
        DynamicMapManager.Instance.ForceLoadCurrentChunk();
        var first = DecoManager.Instance.GetFirstNode(area.Id);
        if (first != null)
        {
            bubbles.SetBubbleActive(BubbleType.Lock, first);
            bubbles.OnLoadBubble(BubbleType.Lock, first);
        }
        yield return Wait.ForCall(arrived =>
        {
            if (!DecoManager.Instance.TriggerAreaUnlock(area.Id, arrived))
                arrived();
        });
        if (first != null && bubbles.GetBubble(BubbleType.Lock, first) is LockBubbleController bubble)
            yield return bubble.PlayUnLockAnim();
        yield return Wait.ForCall(gone => WorldFogManager.Instance.Hide(area.Id, isAnim: true, gone, FogSeconds));
        area.RemoveMask();
        if (first != null)
            bubbles.UnLoadBubble(BubbleType.Lock, first);
        yield return View.Tell(StoryTrigger.UnLockNewArea, area.Id);
    }

    /// <summary>No area has opened: a film may follow, and then the player is led on.</summary>
    IEnumerator GoOn(DecoNode place)
    {
        if (Scenes.Trigger(StoryMovieTrigger.FinishNode, $"{place.Id}", LookOn))
            // The film brings the village's buttons back.
            Forget();
        else
        {
            yield return Wait.Seconds(0.5);
            Leave();
        }

        // Also told when there was no film.
        void LookOn(bool hasSeen)
        {
            if (hasSeen)
                PlayerManager.Instance.UpdatePlayersState(isAnim: true);
            Events.DispatchEvent(new SuggestedNodeSought(place));
        }
    }

    static void Leave()
    {
        UIRoot.Instance.EnableEventSystem = true;
        Events.DispatchEventImmediately(new NodeLeft());
    }
}
