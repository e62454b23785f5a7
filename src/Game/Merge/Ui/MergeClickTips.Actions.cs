/// <summary>What the buttons of the bar do, besides selling.</summary>
public partial class MergeClickTips
{
    static GameBIManager Reports => GameBIManager.Instance;
    static MergeBoard? Board => MergeMainController.Instance?.MergeBoard;

    MergeBoardItem? View => Board?.GetGridByIndex(selecGridIndex)?.board;

    /// <summary>Frees the chosen thing, opens its bubble or ends its wait.</summary>
    /// <param name="useRv">A video has paid for it.</param>
    public void OnSpeedUp(bool useRv)
    {
        if (curMergeItem is not { } config)
            return;
        if (useRv)
            boardItem.PlayRvNum++;
        switch ((MergeItemStatus)boardItem.State)
        {
            case MergeItemStatus.locked when Pay(config.unlcok_cost_net, "diamond_lack_spider", ItemChangeReason.Debug):
                FreeFromWeb(config);
                break;
            case MergeItemStatus.open when useRv:
                SpeedUpByVideo(config);
                break;
            case MergeItemStatus.open when cdCost is { } gems:
                SpeedUpByGems(config, gems);
                break;
            case MergeItemStatus.bubble when Model.GetBubbleLeftCdTime(selecGridIndex) > 0:
                OpenBubble(config, useRv);
                break;
        }
        FinishSpeedUpSteps();
        Refresh();
    }

    void OnClickTipsBtn()
    {
        Guide.FinishCurrent(GuideTargetType.ClickInfoButton);
        MergeInfoView.Instance.OpenMergeInfo(curMergeItem, isShowGetResource: true);
    }

    /// <summary>Lets the chosen thing begin to open; one at a time.</summary>
    public void OnClickTime()
    {
        if (curMergeItem == null || !Model.IsActiveItem(selecGridIndex) || Model.IsHaveOpenBox())
            return;
        if (!Guide.isFinished(GuideTriggerPosition.BoxOpen))
        {
            Guide.FinishCurrent(GuideTargetType.BoxOpen);
            Guide.Trigger(GuideTriggerPosition.BoxSpeedUp);
            Guide.SaveStorage(GuideTriggerPosition.BoxSpeedUp);
        }
        Model.BeginToOpen(selecGridIndex);
        View?.RefreshAllStatus();
    }

    /// <summary>Plays a video that pays. Bubbles wait for its end.</summary>
    void PlayVideo(string placement)
    {
        Model.PauseAllCdTime();
        AdSubSystem.Instance.PlayRV(placement, isWatched =>
        {
            Model.ResumAllCdTime();
            if (isWatched)
                OnSpeedUp(useRv: true);
        }, outer_reward: true);
    }

    /// <summary>Takes gems, or offers more of them and answers false.</summary>
    bool Pay(int gems, string storeSource, ItemChangeReason reason)
    {
        if (gems < 1)
            return true;
        const int id = (int)UserData.ResourceId.Diamond;
        AudioManager.Instance.PlaySound(SoundId.GemPay);
        if (UserData.Instance.CanAford(id, gems, out var need))
        {
            UserData.Instance.CosumeRes(id, gems, new(reason));
            return true;
        }
        BuyResourceManager.Instance.TryShowBuyResource(id, "", $"{curMergeItem!.id}", storeSource, true, need);
        return false;
    }

    void FreeFromWeb(TableMergeItem config)
    {
        if (Rules.GetActiveCostType(config) == ActiveCostType.none)
            Model.SetBoardItem(selecGridIndex, config.id, (int)MergeItemStatus.open, RefreshItemSource.webUnlock);
        else
            Model.SetNewBoardItem(selecGridIndex, config.id, (int)MergeItemStatus.open, RefreshItemSource.webUnlock);
        Board?.TryOpenBoxes(selecGridIndex);
        View?.PlayWebOpen();
    }

    void OpenBubble(TableMergeItem config, bool useRv)
    {
        Reports.SendGameEvent(useRv ? GameEventType.GameEventBubbleClickRv : GameEventType.GameEventBubbleClickGem);
        if (!useRv && !Pay(config.unlcok_cost_bubble, "diamond_lack_building_cd", ItemChangeReason.BreakBubble))
            return;
        Model.ResumAllCdTime();
        Model.SetBoardItem(selecGridIndex, config.id, (int)MergeItemStatus.open, RefreshItemSource.webUnlock);
        View?.PlayBubbleOpen();
        Report(MergeEventType.MergeItemChangeBubble, config, "type", useRv ? "rv" : "gem");
    }

    void SpeedUpByGems(TableMergeItem config, int gems)
    {
        if (MergeManager.IsBox(config))
            Reports.SendGameEvent(GameEventType.GameEventChestClickGem);
        Reports.SendGameEvent(GameEventType.GameEventBuildingsCdClickGem);
        if (!Pay(gems, clock == Clock.active ? "diamond_lack_box_cd" : "diamond_lack_building_cd", ItemChangeReason.SpeedUp))
            return;
        switch (clock)
        {
            case Clock.active:
                Model.ResetActiveCD(selecGridIndex);
                break;
            case Clock.timeProduct:
                EndTimeProductWait(isUseRv: false);
                break;
            default:
                MergeManager.SetOrginalStoreCount(boardItem);
                Model.ResetProductCD(selecGridIndex);
                MergeManager.ResumeBuildCD(boardItem);
                break;
        }
        CountSpeedUp();
        View?.PlaySpeedUpAnimator();
        Reports.SendGameEvent(GameEventType.GameEventBuildingsCdSuccessGem, $"{config.id}");
    }

    void SpeedUpByVideo(TableMergeItem config)
    {
        if (MergeManager.IsBox(config))
            Reports.SendGameEvent(GameEventType.GameEventChestClickRv);
        Reports.SendGameEvent(GameEventType.GameEventBuildingsCdClickRv);
        if (AdConfigHandle.Instance.GetRvAd(UserGroupManager.Instance.SubUserGroup, ADConstDefine.RV_BULIDING_CD) == null)
            return;
        if (clock == Clock.timeProduct)
        {
            EndTimeProductWait(isUseRv: true);
            CountSpeedUp();
        }
        else
        {
            var left = Model.GetLeftProductTime(selecGridIndex);
            var cut = SecondsOfVideo(left);
            boardItem.InCdTime -= Math.Min(boardItem.InCdTime, (ulong)Math.Min(cut, left));
            boardItem.ProductTime -= Math.Min(boardItem.ProductTime, (ulong)Math.Min(cut, left));
            if (cut >= left)
            {
                MergeManager.SetOrginalStoreCount(boardItem);
                MergeManager.ResumeBuildCD(boardItem);
                CountSpeedUp();
            }
            Reports.SendGameEvent(GameEventType.GameEventBuildingsCdSuccessRv, $"{config.id}");
        }
        View?.PlaySpeedUpAnimator();
    }

    void EndTimeProductWait(bool isUseRv)
    {
        MergeManager.SetTimeProductStoreCount(boardItem, isUseRv);
        Model.ResetTimeProductCD(selecGridIndex);
    }

    static void CountSpeedUp() =>
        EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.updateBildCD, 1));

    /// <summary>Lets the chosen bubble burst, once the player has agreed.</summary>
    void Thumbtack()
    {
        if (curMergeItem is not { } config || UIManager.Instance.OpenHomeWindow<UIPopupThumbtackController>(UINameConst.UIPopupThumbtack) is not { } question)
            return;
        var index = selecGridIndex;
        question.Init(() =>
        {
            if (Model.IsBubble(index) && index == selecGridIndex)
                View?.BubbleBreak();
        }, config);
    }

    static void Report(MergeEventType what, TableMergeItem config, string key, string value) =>
        Reports.SendMergeEvent(new(what, config) { isChange = true, extras = new() { [key] = value } });
}
