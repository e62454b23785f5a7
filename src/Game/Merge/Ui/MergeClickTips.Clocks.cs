/// <summary>What the bar offers for each state of a thing, and the clocks and prices that go with it.</summary>
public partial class MergeClickTips
{
    /// <summary>What the bar counts down.</summary>
    enum Clock
    {
        none,

        /// <summary>Until a thing opens.</summary>
        active,

        /// <summary>Until a producer has charges again.</summary>
        product,

        /// <summary>Until a producer drops by itself.</summary>
        timeProduct,

        /// <summary>Until a bubble bursts.</summary>
        bubble,

        /// <summary>Until another thing has opened.</summary>
        otherItem,
    }

    Clock clock;

    /// <summary>The gems that end the wait now; null when no price can be told.</summary>
    int? cdCost;

    void SetSpeedUpStatus(TableMergeItem config)
    {
        if (Model.GetLeftActiveTime(selecGridIndex) > 0)
            StartClock(Clock.active);
        else if (Model.GetLeftProductTime(selecGridIndex) > 0)
        {
            Guide.Trigger(GuideTriggerPosition.CdProductSpeedUp);
            StartClock(Clock.product);
        }
        else if (boardItem.ProductItems.Count == 0 && Model.GetTimeProductCd(selecGridIndex, out _) > 0)
            StartClock(Clock.timeProduct);
        else
        {
            SetSellButton(config);
            if (Rules.GetActiveCostType(config) != ActiveCostType.none)
                SetTipContentText(config.next_level < 1 ? "item_note_text12" : "item_note_text11");
        }
    }

    void SetBubbleStatus(TableMergeItem config)
    {
        // A bubble that bursts already is not for sale.
        if (Model.GetBubbleLeftCdTime(selecGridIndex) < 1)
            return;
        SetSpeedButton("button_open", PriceOrNone(config.unlcok_cost_bubble));
        thumbtackBtn.ActiveSelf = true;
        StartClock(Clock.bubble);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBubbleView);
    }

    void SetTimeStatus(TableMergeItem config)
    {
        SetSellButton(config);
        if (Rules.GetActiveCostType(config) != ActiveCostType.time_inactive)
            return;
        if (Model.IsHaveOpenBox())
        {
            SetTipContentText("item_note_text32");
            StartClock(Clock.otherItem);
            return;
        }
        timeBtn.ActiveSelf = true;
        timeText.SetText(() => $"{config.active_cost[1]} {Localized("UI_common_time_min")}");
    }

    /// <summary>What is worth nothing can be given away.</summary>
    void SetSellButton(TableMergeItem config)
    {
        var canSell = UnlockManager.IsOpen(UnlockManager.MergeUnlockType.ItemSell) && Model.IsCanSold(config.id);
        (sellBtn.ActiveSelf, destoryBtn.ActiveSelf) = (canSell && config.sold_gold > 0, canSell && config.sold_gold < 1);
        coinText.SetText($"{config.sold_gold}");
    }

    /// <summary>A button without a price is hidden.</summary>
    void SetSpeedButton(string label, int? gems)
    {
        speedBtn.ActiveSelf = gems != null;
        speedBtnText.SetTerm(label);
        speedBtn.Find("Price/Icon")!.ActiveSelf = gems > 0;
        diamondsText.SetTerm(gems > 0 ? $"{gems}" : "UI_common_free");
    }

    static int? PriceOrNone(int gems) => gems > 0 ? gems : null;

    void StartClock(Clock started)
    {
        clock = started;
        Repeat(nameof(Tick), 1, 1, Tick);
        Tick();
    }

    void Tick()
    {
        if (clock == Clock.otherItem)
        {
            if (!Model.IsHaveOpenBox())
                Refresh();
            return;
        }
        var left = LeftTime();
        if (left < 1)
        {
            if (clock == Clock.active)
                FinishSpeedUpSteps();
            Refresh();
            return;
        }
        (contentText.Object.ActiveSelf, cdGroup.ActiveSelf) = (false, true);
        // Beside the buttons there is room for the name alone.
        titleText.SetTerm(curMergeItem!.name_key);
        cdContentText.SetTerm(clock == Clock.bubble ? "item_note_text45" : "item_note_text31");
        cdText.SetText(CommonUtils.DisplayTimeStr(left));
        if (clock == Clock.bubble)
        {
            rvBtn2.ActiveSelf = boardItem.BubbleType == 1 && AdSubSystem.Instance.CanPlayRV(ADConstDefine.RV_BUBBLE_OPEN);
            return;
        }
        cdCost = PriceOf(left);
        SetSpeedButton("button_speedup", cdCost);
        rvBtn.ActiveSelf = clock != Clock.active && curMergeItem!.rv_speedup && AdSubSystem.Instance.CanPlayRV(ADConstDefine.RV_BULIDING_CD);
        rvBtnDesText.SetTerm(clock == Clock.timeProduct || VideosFor(left) < 2 ? "UI_common_free" : $"{boardItem.PlayRvNum}/{VideosFor(left)}");
    }

    int LeftTime() => clock switch
    {
        Clock.active => Model.GetLeftActiveTime(selecGridIndex),
        Clock.product => Model.GetLeftProductTime(selecGridIndex),
        Clock.timeProduct => Model.GetTimeProductCd(selecGridIndex, out _),
        _ => Model.GetBubbleLeftCdTime(selecGridIndex),
    };

    /// <summary>Gems for the rest of a wait, in proportion to the whole one; null when the thing names no price.</summary>
    int? PriceOf(int left)
    {
        if (WholeWait() is not (var seconds and > 0, var gems and > 0))
            return null;
        return IsSpeedUpTaught ? 0 : (int)MathF.Ceiling((float)left / seconds * gems);
    }

    /// <summary>How long the whole wait is, and the gems that skip it.</summary>
    (int Seconds, int Gems) WholeWait()
    {
        var config = curMergeItem!;
        var (seconds, cost) = clock switch
        {
            Clock.active => (config.active_cost is [_, var minutes, ..] ? minutes * 60 : 0, config.cdspeed_cost),
            Clock.timeProduct => (MergeManager.GetTimeProductCdTime(config), config.time_cdspeed_cost),
            _ => (MergeManager.GetProductCdTime(config, boardItem), MergeManager.GetCdSpeedCost(config, boardItem)),
        };
        return (seconds, cost is [1, var gems, ..] ? gems : 0);
    }

    /// <summary>The seconds that one video is worth; all of them for a producer without a price.</summary>
    int SecondsOfVideo(int left) => WholeWait() is (var seconds and > 0, var gems and > 0)
        ? Math.Max(1, (int)MathF.Ceiling((float)AdConfigHandle.Instance.GetRvSpeedUpFactor() / gems * seconds))
        : Math.Max(1, left);

    /// <summary>The videos for a whole wait, those already watched for this thing among them.</summary>
    int VideosFor(int left) => boardItem.PlayRvNum + (left + SecondsOfVideo(left) - 1) / SecondsOfVideo(left);
}
