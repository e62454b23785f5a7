/// <summary>
/// The mermaid at the moonlit river. Orders bring pearls, pearls mend her places, and after some of them a chest opens. She is
/// announced for some hours before it begins. The player's time is over some hours before the event is; until then more can be bought.
/// What was earned and mended stays for her next visit.
/// </summary>
public class MermaidModel : TimedEvent<MermaidModel, StorageMermaid>
{
    /// <summary>Chests that were opened, and that the player has not seen open.</summary>
    readonly Queue<StageReward> opened = [];

    /// <summary>Her times; null before she was ever announced.</summary>
    public MermaidConfig? Times => Config.GetConfig<MermaidConfig>().FirstOrDefault();

    public IReadOnlyList<ExchangeReward> GetExchangeRewards => Config.GetConfig<ExchangeReward>();
    public IReadOnlyList<StageReward> GetStageRewards => Config.GetConfig<StageReward>();

    /// <summary>The river as it could be: what the last chest brings, and each place in its first look.</summary>
    public int[] AllLooks => [GetStageRewards[^1].RewardId, .. GetExchangeRewards.Select(static place => place.RewardId)];

    /// <summary>Orders bring pearls.</summary>
    public bool IsStart => base.IsOpened() && Record.IsShowStartView && GetActivityLeftTime() > 0;

    public override UnlockRule Unlock { get; } = new("mermaid_unlock", UnlockRule.Measure.Place);
    protected override EventConfigManager Config => MermaidConfigManager.Instance;
    protected override StorageDictionary<string, StorageMermaid> Records => Saved.Home.Mermaid;
    protected override ulong PlayEnd => (ulong)Record.EndTime;
    protected override int PreheatHours => Times?.PreheatTime ?? 0;

    static new long Now => (long)ActivityEntityBase<MermaidModel>.Now;

    /// <summary>Open while the player has time left, and while he could buy more and has something left to mend. Who has mended everything is not invited again.</summary>
    public override bool IsOpened(bool hasLog = false)
    {
        if (!base.IsOpened(hasLog) || IsExchangeAll && !Record.IsShowStartView)
            return false;
        return GetActivityLeftTime() > 0 || IsWaitBuyExtendDay && Record.IsShowStartView && !IsExchangeAll;
    }

    public override void UpdateActivityState()
    {
        if (ActivityId == "" || Times is not { } times)
            return;
        TakeOver();
        var (record, end) = (Record, (long)EndTime - Hours(times.ExtendBuyWaitTime) - Hours(times.ExtendBuyTime));
        if (IsMoreTimeKept(record) && base.IsOpened())
            record.BuyExtendTime = Math.Max(Now, end);
        record.EndTime = record.BuyExtendTime > 0 ? record.BuyExtendTime + Hours(times.ExtendBuyTime) : end;
    }

    /// <summary>The player's time is over, and he can still buy more.</summary>
    public bool IsWaitBuyExtendDay => !Record.IsBuyEntendDay && BuyTimeLeft > 0;
    public string GetActivityExtendBuyWaitLeftTimeString() => CommonUtils.FormatLongToTimeStr(BuyTimeLeft);

    long BuyTimeLeft => Now < Record.EndTime ? 0 : Math.Max(0, Record.EndTime + Hours(Times?.ExtendBuyWaitTime ?? 0) - Now);

    /// <summary>The player has been told of it.</summary>
    public bool IsShowStart() => Record.IsShowStartView;

    /// <summary>The player joins in.</summary>
    public void StartActivity() => Record.IsShowStartView = true;

    public bool IsExchangeAll => GetExchangeRewards.Count > 0 && Record.ExchangeCount >= GetExchangeRewards.Count;
    public int GetExchangeCount => Record.ExchangeCount;
    public bool IsClaimed(int rewardId) => Record.Reward.ContainsKey(rewardId);

    /// <summary>The player has pearls enough for something.</summary>
    public bool IsCanClaim() => GetExchangeRewards.Any(place => place.ExchangeScore <= Record.Score && !IsClaimed(place.RewardId));

    public int GetScore() => Record.Score;

    /// <summary>Adds pearls, or takes some.</summary>
    public void AddScore(int points)
    {
        Record.Score += points;
        Record.TotalScore += points;
    }

    /// <summary>The pearls that an order brings: the more, the more its things are worth. Those of guests bring none, and so do all once nothing is left to mend.</summary>
    /// <param name="isMultiply">Counts what else multiplies them now.</param>
    public int GetTaskValue(StorageTaskItem order, bool isMultiply)
    {
        if (!IsStart || IsExchangeAll || TaskModuleManager.IsSealTask(order.OrgId) || TaskModuleManager.IsDolphinTask(order.OrgId))
            return 0;
        var worth = order.ItemIds.Sum(static id => GameConfigManager.Instance.GetItemConfig(id)?.price ?? 0);
        var pearls = Config.GetConfig<TaskReward>().FirstOrDefault(row => row.Max_value >= worth)?.Output ?? 0;
        return isMultiply ? pearls * MultipleScoreModel.Instance.GetMultiple(MultipleScoreModel.InfluenceFuncType.Mermaid) : pearls;
    }

    /// <summary>The row of a place at the river; null for one that she does not know.</summary>
    public ExchangeReward? RowOf(DecoNode place) => GetExchangeRewards.FirstOrDefault(row => row.RewardId == place.Id * 10 + 1);

    /// <summary>A place was paid for. A chest that it opens is the player's at once.</summary>
    public void RecordExchange(int rewardId)
    {
        Record.ExchangeCount++;
        Record.Reward.TryAdd(rewardId, true);
        foreach (var chest in GetStageRewards.Where(chest => chest.ExchangeTimes <= Record.ExchangeCount && Record.ExchangeReward.TryAdd(chest.Id, true)))
        {
            if (DecoManager.Instance.FindItem(chest.RewardId) is { } look)
                PutUp(look);
            else
                UserData.Instance.Give([new(chest.RewardId, chest.RewardNum)], new(ItemChangeReason.MermaidDeco), MergeEventType.MergeChangeReasonMermaidChestGet);
            opened.Enqueue(chest);
        }
    }

    /// <summary>Shows what was in the chest that the last place opened. False, after the call, if there was none.</summary>
    /// <param name="callback">Not called after a look for the village: the player is led there.</param>
    public bool ClaimStateReward(Action? callback = null)
    {
        if (!opened.TryDequeue(out var chest))
        {
            callback?.Invoke();
            return false;
        }
        var isLook = DecoManager.Instance.FindItem(chest.RewardId) != null;
        CommonRewardManager.Instance.PopCommonReward([new(chest.RewardId, chest.RewardNum)], CurrencyGroupManager.Instance.currencyController, autoAddRes: false,
            new(ItemChangeReason.MermaidDeco), isLook ? () => DecoManager.Instance.InstallItem([chest.RewardId]) : callback);
        return true;
    }

    /// <summary>More time was bought. It begins when the player's own is over; if she has gone meanwhile, it is kept for her next visit.</summary>
    public bool PurchaseSuccess(TableShop row)
    {
        if (PaidRun is not { IsBuyEntendDay: false } run)
            return false;
        run.IsBuyEntendDay = true;
        UpdateActivityState();
        if (IsMoreTimeKept(run))
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_river_more_kept" });
        EventDispatcher.Instance.DispatchEvent(EventEnum.MERMAID_PURCHASE_SUCCESS);
        return true;
    }

    /// <summary>The next player has opened nothing.</summary>
    public void Forget() => opened.Clear();

    /// <summary>Opens what the player should know of now, and says whether it did. Who has mended everything knows.</summary>
    public bool CanShowUI()
    {
        if (!Unlock.IsOpen)
            return false;
        CheckSendOverBI();
        if (!IsOpened() || IsExchangeAll)
            return false;
        if (IsWaitBuyExtendDay)
        {
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMermaidExtendPop);
            return Open(UINameConst.UIPopupMermaidAddDay);
        }
        if (!IsPreheating() && IsShowStart())
            return Open(UINameConst.UIPopupMermaidMain);
        return (IsPreheating() || SceneFsm.mInstance.GetCurrSceneType() != StatusType.Game) && Open(UINameConst.UIPopupMermaidStartPreview);
    }

    protected override bool IsOwing(StorageMermaid run) => IsMoreTimeKept(run);

    /// <summary>More time was paid for and has not begun.</summary>
    static bool IsMoreTimeKept(StorageMermaid record) => record is { IsBuyEntendDay: true, BuyExtendTime: 0 };

    /// <summary>In milliseconds. 32 bits would hold no more than 25 days of them.</summary>
    static long Hours(int hours) => hours * 3_600_000L;

    static bool Open(string window) => UIManager.Instance.OpenHomeWindow(window) != null;

    /// <summary>The chest holds a look: the place wears it from now on, and <see cref="DecoManager.InstallItem"/> only shows it.</summary>
    static void PutUp(DecoItem look)
    {
        look.Buy();
        look.Node.Buy();
        look.Node.Choose(look);
        look.Node.UnlockNextAfterFirstBuy();
    }

    /// <summary>Pearls, mended places and opened chests of earlier visits count in this one, and so does time that was bought too late for them.</summary>
    void TakeOver()
    {
        CheckSendOverBI();
        var now = Record;
        foreach (var before in Records.Where(record => record.Key != StorageKey).Select(static record => record.Value))
        {
            AddScore(before.Score);
            before.Score = before.TotalScore = 0;
            foreach (var place in before.Reward.Keys)
                now.Reward.TryAdd(place, true);
            foreach (var chest in before.ExchangeReward.Keys)
                now.ExchangeReward.TryAdd(chest, true);
            if (IsMoreTimeKept(before) && !now.IsBuyEntendDay)
                (now.IsBuyEntendDay, before.IsBuyEntendDay) = (true, false);
        }
        now.ExchangeCount = Math.Max(now.ExchangeCount, now.Reward.Count);
    }

    /// <summary>Reports each visit that is over, once.</summary>
    void CheckSendOverBI()
    {
        foreach (var record in AllRecords.Where(static record => record.EndTime > 0 && record.EndTime < Now && !record.IsSendOverBi))
        {
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMermaidOverState, $"{record.TotalScore}", string.Concat(record.Reward.Keys.Select(static id => $"{id},")), $"{record.Score}");
            record.IsSendOverBi = true;
        }
    }
}
