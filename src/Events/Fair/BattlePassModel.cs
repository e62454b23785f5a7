namespace Activity.BattlePass.Model;

/// <summary>
/// The season's ladder. Each season has its record in the save, with a copy of its levels, so that what was earned can still be
/// paid when another season runs.
/// </summary>
public partial class BattlePassModel : ActivityEntityBase<BattlePassModel>, IActivity
{
    /// <summary>The row of the shop that opens the paid rewards of a season that is over.</summary>
    public const int EndShopId = 7013;

    /// <summary>Energy that comes with them.</summary>
    const int EndPresent = 150;

    public string Guid => Tables.Type;

    public UnlockRule Unlock { get; } = new("battle_pass_unlock", UnlockRule.Measure.Level);

    /// <summary>The running season; null before the first one.</summary>
    public StorageBattlePass? storageBattlePass => Seasons.GetValueOrDefault(StorageKey);

    /// <summary>The player has been told of the season.</summary>
    public bool IsShowStart => storageBattlePass?.IsShowStart == true;

    /// <summary>The season is there, and the player has not been told of it.</summary>
    public bool IsUntold => IsOpened() && !IsShowStart;

    public void RecordShowStart() => storageBattlePass?.IsShowStart = true;

    /// <summary>The points of the season.</summary>
    public int CurScoreRatio => storageBattlePass?.ActivityScore ?? 0;

    static BattlePassConfigManager Tables => BattlePassConfigManager.Instance;
    static StorageDictionary<string, StorageBattlePass> Seasons => Saved.Home.BattlePass;

    public override bool IsOpened(bool hasLog = false) =>
        storageBattlePass != null && Unlock.IsOpen && base.IsOpened(hasLog);

    public bool IsPurchase() => storageBattlePass?.IsPurchase == true;

    /// <summary>Done tasks, and rewards that the player could take now.</summary>
    public int GetNewsCount() => BattlePassTaskModel.Instance.GetCompleteNum() + CanGetRewardCount();

    public int CanGetRewardCount() => storageBattlePass is { } season ? Owed(season, season.IsPurchase).Count() : 0;

    public override void InitFromServerData(ResActivity activity)
    {
        Tables.InitConfig(activity.Config);
        base.InitFromServerData(activity);
        UpdateActivityState();
        GiveBuyReward();
        var passes = Seasons.Values.Count(static season => season.IsPurchase);
        ActivityManager.Instance.LetGo(Seasons, IsOwing);
        Saved.Home.OldPasses += passes - Seasons.Values.Count(static season => season.IsPurchase);
    }

    /// <summary>Notes in the season's record what the server says; a new one gets its levels and its first tasks, and one that a wrong clock has ended goes on.</summary>
    public void UpdateActivityState()
    {
        if (ActivityId == "")
            return;
        var season = Seasons.GetOrAdd(StorageKey);
        if (season.Reward.Count == 0)
            season.Reward.AddRange(Tables.Levels.Select(CopyOf));
        (season.StartTime, season.EndTime, season.ManualEnd) = ((long)StartTime, (long)EndTime, ManualEnd);
        if (IsRunning(season))
            (season.IsGetAllReward, season.IsShowEnd) = (false, false);
        season.ShopId = Tables.Settings?.shopItemId ?? 0;
        BattlePassTaskModel.Instance.InitTask();
    }

    public void AddScore(int score)
    {
        if (IsOpened())
            storageBattlePass!.ActivityScore += score;
    }

    /// <summary>Where a score stands on the ladder.</summary>
    public BattlePassStage StageAt(int score)
    {
        var levels = (List<StorageBattlePassRewardConfig>?)storageBattlePass?.Reward ?? [];
        var reached = levels.Count(level => level.UnlockScore <= score);
        var from = reached == 0 ? 0 : levels[reached - 1].UnlockScore;
        return reached == levels.Count ? new(reached, 0, 0) : new(reached, score - from, levels[reached].UnlockScore - from);
    }

    /// <summary>Gives a reward of a level, if it is reached and was not taken yet.</summary>
    public bool GetReward(int id, bool isNormal)
    {
        if (storageBattlePass is not { } season || Owed(season, season.IsPurchase).FirstOrDefault(one => one.Level.Id == id && one.IsNormal == isNormal).Level is not { } level)
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpReward, isNormal ? "1" : "2", $"{id}");
        CommonRewardManager.Instance.Give([.. Take(level, isNormal)], new(isNormal ? ItemChangeReason.Bp1 : ItemChangeReason.Bp2) { data1 = $"{id}" },
            isNormal ? MergeEventType.MergeChangeReasonBp1 : MergeEventType.MergeChangeReasonBp2);
        return true;
    }

    /// <summary>
    /// Opens the paid rewards of the season for which the player began to pay. If this village does not know it, they are those of the
    /// running season, or of the last one that was over. False if there is none to open. A ticket that came too late for every season
    /// gives gems.
    /// </summary>
    public bool PurchaseSuccess(TableShop row)
    {
        if (row.id == EndShopId)
        {
            if (Seasons.Keys.Where(static key => Seasons[key] is { IsPurchase: false } one && (one.IsEndOffered || !IsRunning(one)))
                .MaxBy(static key => (Seasons[key].IsEndOffered, Seasons[key].EndTime)) is not { } key)
                return StoreModel.Instance.GiveWorth(row);
            var ended = Seasons[key];
            ended.IsPurchase = true;
            BattlePassTaskModel.Settle(ended);
            PopCommonReward(key, StoreModel.Instance.OnPurchaseAniFinish, new ResData((int)UserData.ResourceId.Energy, EndPresent));
            EventDispatcher.Instance.DispatchEventImmediately(EventEnum.BATTLE_PASS_PURCHASE);
            return true;
        }
        var begun = StoreModel.Instance.purchaseParam1 is string paid ? GetSeason(paid) : null;
        if ((begun is { IsPurchase: false } ? begun : storageBattlePass ?? Seasons.Values.LastOrDefault()) is not { } season)
            return false;
        // A season that was closed meanwhile owes its paid rewards now.
        (season.IsPurchase, season.IsBuyRewardOwed, season.IsGetAllReward) = (true, true, false);
        GiveBuyReward();
        return true;
    }

    /// <summary>Notes which season the player is about to buy after its end: the payment may come much later.</summary>
    public void OfferEnded(string season)
    {
        foreach (var (key, record) in Seasons)
            record.IsEndOffered = key == season;
    }

    /// <summary>The first season that is over and still owes something, or of whose end the player has not heard though he was told of the season. Others are closed.</summary>
    public string? GetRewardData()
    {
        foreach (var (key, season) in Seasons)
        {
            if (IsRunning(season))
                continue;
            BattlePassTaskModel.Settle(season);
            // Older programs have closed seasons unpaid.
            if (season is { IsShowStart: true, IsShowEnd: false, IsGetAllReward: false } || Owed(season, season.IsPurchase).Any())
                return key;
            season.IsGetAllReward = true;
        }
        return null;
    }

    /// <summary>The season of a key; null for none.</summary>
    public StorageBattlePass? GetSeason(string key) => Seasons.GetValueOrDefault(key);

    /// <summary>What a season still has for who has the pass. Nothing is taken yet.</summary>
    public List<ResData> GetRewardList(string key) =>
        GetSeason(key) is { } season ? ResData.AddUp(Owed(season, withPaid: true).SelectMany(static one => RewardsOf(one.Level, one.IsNormal))) : [];

    /// <summary>Pays all that a season still owes, and closes it. False if there was nothing.</summary>
    /// <param name="shown">Runs when the window with the rewards has gone.</param>
    /// <param name="presents">Come along.</param>
    public bool PopCommonReward(string key, Action? shown = null, params ReadOnlySpan<ResData> presents)
    {
        if (GetSeason(key) is not { } season)
            return false;
        List<ResData> rewards = [.. presents];
        foreach (var (level, isNormal) in Owed(season, season.IsPurchase).ToList())
            rewards.AddRange(Take(level, isNormal));
        season.IsGetAllReward = true;
        CommonRewardManager.Instance.Give(rewards, new(ItemChangeReason.BpEnd), MergeEventType.MergeChangeReasonBpEnd, shown);
        return rewards.Count > 0;
    }

    /// <summary>There are rewards that were not taken, or the player was about to buy them.</summary>
    static bool IsOwing(StorageBattlePass season) => season.IsBuyRewardOwed
        || season is { IsEndOffered: true, IsPurchase: false }
        || season.BattlePassTask.CompleteScore > 0
        || Owed(season, season.IsPurchase).Any();

    static bool IsRunning(StorageBattlePass season) => !season.ManualEnd && season.EndTime >= (long)APIManager.Instance.GetServerTime();

    /// <summary>The rewards of all reached levels that were not taken.</summary>
    static IEnumerable<(StorageBattlePassRewardConfig Level, bool IsNormal)> Owed(StorageBattlePass season, bool withPaid)
    {
        foreach (var level in season.Reward.Where(level => level.UnlockScore <= season.ActivityScore))
        {
            if (!level.IsNormalGet)
                yield return (level, true);
            if (withPaid && !level.IsPurchaseGet)
                yield return (level, false);
        }
    }

    static IEnumerable<ResData> Take(StorageBattlePassRewardConfig level, bool isNormal)
    {
        if (isNormal)
            level.IsNormalGet = true;
        else
            level.IsPurchaseGet = true;
        return RewardsOf(level, isNormal);
    }

    static List<ResData> RewardsOf(StorageBattlePassRewardConfig level, bool isNormal) => isNormal
        ? ResData.ListOf(level.NormalRewardIds, level.NormalRewardCounts)
        : ResData.ListOf(level.PurchaseRewardIds, level.PurchaseRewardCounts);

    static StorageBattlePassRewardConfig CopyOf(TableBattlePassReward row)
    {
        var level = new StorageBattlePassRewardConfig { Id = row.id, UnlockScore = row.exchangeItemNum };
        level.NormalRewardIds.AddRange(row.normalRewardId);
        level.NormalRewardCounts.AddRange(row.normalRewardNum);
        level.PurchaseRewardIds.AddRange(row.keyRewardId);
        level.PurchaseRewardCounts.AddRange(row.keyRewardNum);
        return level;
    }

    /// <summary>Gives what comes with the pass. A pass that was paid before any tables are there waits for them, be it those of the next season.</summary>
    static void GiveBuyReward()
    {
        if (Tables.Settings?.buyReward is not [var id, var count])
            return;
        foreach (var season in Seasons.Values.Where(static season => season.IsBuyRewardOwed))
        {
            season.IsBuyRewardOwed = false;
            StoreModel.Instance.GiveGoods([id], [count], new(ItemChangeReason.Iap), MergeEventType.MergeItemChangeIapBundle,
                static () => EventDispatcher.Instance.DispatchEventImmediately(EventEnum.BATTLE_PASS_PURCHASE));
        }
    }
}
