/// <summary>
/// A balloon that drifts past the board now and then, with something below it that helps with the orders. It sinks beside the last
/// column, from below the tabs that stick out there to above the way home, so that no tap can mean both.
/// </summary>
public class MergeMainBalloon : Component
{
    const float lane = 335, startPosY = 40, endPosY = -455, FlySeconds = 60;

    /// <summary>It comes and goes over the edge of the screen.</summary>
    const float EdgeSeconds = 2;

    ResData? reward;

    /// <summary>From the start of a flight until it ends or the player has taken what it brought.</summary>
    bool isMoving;

    static MergeManager Model => MergeManager.Instance;
    static GameConfigManager Tables => GameConfigManager.Instance;
    static StorageLuckBallRecord Record => Saved.Home.LuckBall;

    /// <summary>Sends a balloon on its way, if it is time for one and it has something to bring.</summary>
    /// <param name="isDebug">It is always time.</param>
    public void Check(bool isDebug)
    {
        if (!isDebug && !CanShowUI()
            || AdConfigHandle.Instance.GetCommon() is not { } settings
            || ChooseReward(settings) is not { } chosen)
            return;
        reward = chosen;
        Object.Find("Cell/Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(chosen.id);
        Object.Find("Cell/Num")!.Get<LocalizeText>()!.SetText(chosen.count > 1 ? Utils.FormatCount(chosen.count) : "");
        Object.LocalPosition = new(Outside, startPosY, 0);
        DoMove();
    }

    protected override void Created() => Object.Get<Button>()!.Clicked += () =>
    {
        Object.KillTweens();
        UIPopupLuckyBalloonController.ShowUI(reward!, isTaken =>
        {
            if (isTaken)
                Leave();
            else
                DoMove();
        });
    };

    float Outside => Object.Parent!.Rect!.Local.Max.X + Object.Rect!.Width;

    void DoMove()
    {
        (isMoving, Object.ActiveSelf) = (true, true);
        Object.MoveXTo(lane, EdgeSeconds);
        Object.MoveYTo(endPosY, FlySeconds).Ease(Ease.Linear).WhenDone(() => Object.MoveXTo(Outside, EdgeSeconds).WhenDone(Leave));
    }

    void Leave() => (isMoving, Object.ActiveSelf) = (false, false);

    /// <summary>Whether it is time. If so, the wait for the next balloon begins.</summary>
    bool CanShowUI()
    {
        const string place = ADConstDefine.RV_BALLOON;
        if (isMoving
            || GuideSubSystem.Instance.IsShowingGuide()
            || !FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.RvBalloon)
            || !UnlockManager.IsOpen(UnlockManager.MergeUnlockType.Balloon)
            || IsFailedWithinLimit()
            || !AdSubSystem.Instance.CanPlayRV(place) && !(IsOutOfVideos(place) && ConsumeExtendManager.Instance.CanShowConsumeExtend(AdConfigHandle.Instance.GetLuckBalloonData()))
            || CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.LossTime, place))
            return false;
        CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.LossTime, place, Time.DeviceMilliseconds, GlobalConfigManager.Instance.GetNumValue("ballon_cd") * 1000L);
        return true;
    }

    /// <summary>Whether no video will come today; one that is only late is worth waiting for.</summary>
    static bool IsOutOfVideos(string place) => AdSubSystem.Instance.IsFailedByRvConfiged(place) || AdSubSystem.Instance.IsFailedByRVWithinLimit(place);

    /// <summary>Whether the player has taken all balloons of the day.</summary>
    static bool IsFailedWithinLimit()
    {
        if (AdConfigHandle.Instance.GetCommon() is not { } settings)
            return false;
        if (!CommonUtils.IsSameDayWithToday(Record.LastPlayTime))
            (Record.PlayCount, Record.LastPlayTime) = (0, 0);
        return Record.PlayCount >= settings.LuckyBalloonLimit;
    }

    /// <summary>A partner for a lone thing of a wanted line, something from the settings, or a few cheap things of a wanted line.</summary>
    static ResData? ChooseReward(Common settings)
    {
        var counts = Model.storageBoard.Items.Where(MergeManager.IsOpen).Concat(Model.storageBoard.Bags).Concat(Model.storageBoard.Rewards)
            .CountBy(item => item.Id).ToDictionary();
        bool IsLone(TableMergeItem item) => counts.GetValueOrDefault(item.id) % 2 == 1;

        if (Pick(Wanted(settings.LuckyBalloonValue1, counts).Where(wanted => IsLone(wanted.Item))) is { } partner)
            return new(partner.id, 1);
        if (Chance.Range(0, 100) < settings.LuckBalloonResRatio
            && Pick(settings.LuckBalloonResIds.Select(Tables.GetItemConfig).OfType<TableMergeItem>().Where(IsLone).Select(item => (item, true))) is { } special)
            return new(special.id, 1);
        return Pick(Wanted(settings.LuckyBalloonValue2, counts)) is { } cheap ? new(cheap.id, Math.Max(1, settings.LuckyBalloonPrice / Math.Max(1, cheap.price))) : null;
    }

    /// <summary>The things in the lines that the orders ask for, within a range of prices, and whether the order still lacks something.</summary>
    static IEnumerable<(TableMergeItem Item, bool IsMissing)> Wanted(int[] prices, Dictionary<int, int> counts) =>
        from order in TaskModuleManager.Instance.StorageTaskGroup.CurTasks
        from need in order.ItemIds.Zip(order.ItemNums)
        from id in MergeConfigManager.Instance.GetMergeLine(need.First)?.output ?? []
        let item = Tables.GetItemConfig(id)
        where item != null
            && prices is [var least, var most, ..]
            && item.price >= least
            && item.price <= most
        select (item, counts.GetValueOrDefault(need.First) < need.Second);

    /// <summary>One of those that an order lacks, else one of the others.</summary>
    static TableMergeItem? Pick(IEnumerable<(TableMergeItem Item, bool IsMissing)> from)
    {
        var all = from.ToList();
        var missing = all.FindAll(wanted => wanted.IsMissing);
        var rest = missing.Count > 0 ? missing : all;
        return rest.Count > 0 ? rest[Chance.Range(0, rest.Count)].Item : null;
    }
}
