/// <summary>The fair: a way of levels with something for everybody and something for who has a ticket, and the tasks that lead along it.</summary>
public class UIBattlePassMainController : UIWindowController, ISampled
{
    /// <summary>
    /// The height of one row in the list. The gold bar and the scroll position are both reckoned
    /// from it, so it has to match the row that is really shown.
    /// </summary>
    const float RowHeight = 230, HalfRow = RowHeight / 2;

    readonly EventListeners events = new();

    static BattlePassModel Model => BattlePassModel.Instance;
    static BattlePassTaskModel Tasks => BattlePassTaskModel.Instance;
    static IReadOnlyList<TableBattlePassReward> Levels => BattlePassConfigManager.Instance.Levels;

    protected override void PrivateAwake()
    {
        // The tasks are refreshed and collected before the first drawing, so that the rows show
        // the result. Collect gets a copy of the completed data, or an empty dictionary while
        // there is no task record.
        Tasks.Refresh();
        Tasks.Collect(Tasks.battlePassTask?.CompleteDatas.ToDictionary() ?? []);
        BindClick("Root/Ticket", _ => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassBuy));
        events.Add(EventEnum.BATTLE_PASS_PURCHASE, _ => Refresh());
        events.Add(EventEnum.BATTLE_PASS_REFRESH, _ => Refresh());
        Refresh();
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpMainPop);
        // The list is as long as its rows a moment later.
        After(0.05f, ShowCurrentLevel);
    }

    protected override void Destroyed()
    {
        // The listeners hold on to this window; left in place, they would call Refresh on one that
        // is gone.
        events.Clear();
        base.Destroyed();
    }

    /// <summary>
    /// Redraws everything but the times from the season's record. Runs at the start, on both events
    /// and after a reward is taken; without a season it leaves the window as it is.
    /// </summary>
    void Refresh()
    {
        if (Model.storageBattlePass is not { } season)
            return;
        GetItem("Root/Levels")!.ShowRows(season.Reward.ToList(), (row, level) => ShowLevel(row, season, level));
        GetItem<Button>("Root/Ticket").Interactable = !season.IsPurchase;
        GetItem("Root/Ticket/Finish")!.ActiveSelf = season.IsPurchase;

        // With no further level to reach, the last one stands in, so the bar stays full instead of
        // vanishing.
        var (score, next) = (season.ActivityScore, Model.GetRewardConfig(season.ActivityScore) ?? Levels[^1]);
        // The bar covers only the stretch between two levels. With levels at 100 and 250, the
        // second being next, a score of 180 shows 80/150; a score of 300 is capped and shows
        // 150/150. Before the first level the stretch begins at 0.
        var before = Levels.LastOrDefault(level => level.exchangeItemNum < next.exchangeItemNum)?.exchangeItemNum ?? 0;
        var (done, all) = (Math.Min(score, next.exchangeItemNum) - before, next.exchangeItemNum - before);
        GetItem<Slider>("Root/BottomGroup/Next/Slider").Value = (float)done / all;
        GetItem<Label>("Root/BottomGroup/Next/Slider/Text").Text = $"{done}/{all}";
        GetItem<Label>("Root/BottomGroup/Next/LV/Text").Text = $"{next.id}";
        ShowTasks();
    }

    void ShowLevel(SceneObject row, StorageBattlePass season, StorageBattlePassRewardConfig level)
    {
        var isReached = level.UnlockScore <= season.ActivityScore;
        row.Find("LV")!.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite(isReached ? "ShopAtlas/Stone_Gold" : "ShopAtlas/Stone");
        row.Find("LV/Text")!.Get<Label>()!.Text = $"{level.Id}";
        var index = season.Reward.IndexOf(level);
        // The way between two levels runs from middle to middle, so a row shows the second half of
        // the way to it and the first half of the way on. With from at 0.75 and to at 0 the gold
        // is 172.5 - 115 = 57.5 high; with 1 and 0.2 it is 115 + 46 = 161.
        var (from, to) = (Share(season, index - 1), Share(season, index));
        row.Find("Gold")!.Rect!.Height = Math.Max(0, from * RowHeight - HalfRow) + Math.Min(HalfRow, to * RowHeight);
        ShowSide(row.Find("Free")!, level, isNormal: true, isReached, level.IsNormalGet, level.NormalRewardIds, level.NormalRewardCounts);
        // The paid side needs both the score and the ticket; the free one needs only the score.
        ShowSide(row.Find("Paid")!, level, isNormal: false, isReached && season.IsPurchase, level.IsPurchaseGet, level.PurchaseRewardIds, level.PurchaseRewardCounts);
        row.Find("Paid/Lock")!.ActiveSelf = !season.IsPurchase;
    }

    /// <summary>How much of the way from the middle of a row to the middle of the next one the player has gone.</summary>
    static float Share(StorageBattlePass season, int index)
    {
        // Index -1 stands for the way from 0 points to the first level. After the last level the
        // goal is int.MaxValue, so practically no gold shows below its middle.
        var (from, to) = (index < 0 ? 0 : season.Reward[index].UnlockScore, index + 1 < season.Reward.Count ? season.Reward[index + 1].UnlockScore : int.MaxValue);
        return Math.Clamp((float)(season.ActivityScore - from) / (to - from), 0, 1);
    }

    void ShowSide(SceneObject side, StorageBattlePassRewardConfig level, bool isNormal, bool isOpen, bool isTaken, IReadOnlyList<int> ids, IReadOnlyList<int> counts)
    {
        side.Find("IconGroup")!.ShowWares(ids, counts);
        side.Find("Finish")!.ActiveSelf = isTaken;
        side.Find("Button")!.ActiveSelf = isOpen && !isTaken;
        BindClick("Button", _ =>
        {
            // A successful claim redraws the whole window, which swaps this button for the finish
            // mark.
            if (Model.GetReward(level.Id, isNormal))
                Refresh();
        }, side);
    }

    void ShowTasks()
    {
        if (Tasks.battlePassTask is not { } tasks)
            return;
        // An empty list of daily tasks counts as done, too.
        var isDayDone = tasks.DailyTask.TaskInfos.TrueForAll(static task => task.IsComplete);
        // Challenges open one by one: the first that is incomplete is the only one that can be
        // worked on.
        var open = tasks.ChallengeTask.TaskInfos.Find(static task => !task.IsComplete);
        // False sorts before true, so unfinished daily tasks come first and otherwise keep their
        // order; challenges and fixation tasks follow.
        var all = tasks.DailyTask.TaskInfos.OrderBy(static task => task.IsComplete).Concat(tasks.ChallengeTask.TaskInfos).Concat(tasks.FixationTask.TaskInfos).ToList();
        GetItem("Root/BottomGroup/Tasks")!.ShowRows(all, (card, task) =>
        {
            if (BattlePassConfigManager.Instance.GetTaskConfig(task.Id) is not { } row)
                return;
            // With all daily tasks done, challenge A complete and B and C not, B is open and C
            // locked. While a daily task is missing, B is locked as well.
            var isLocked = row.difficulty == (int)DifficultyType.Challenge && !task.IsComplete && (!isDayDone || task != open);
            // Fixation tasks are never shown as done, so they go on showing their count.
            var done = task.IsComplete && row.difficulty != (int)DifficultyType.Fixation;
            card.Find("Icon")!.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite("CoomonAtlas/" + row.image);
            card.Find("Points/Num")!.Get<Label>()!.Text = $"{row.reward}";
            card.Find("Text")!.Get<Label>()!.Text = isLocked
                ? LocalizationManager.Instance.GetLocalizedString("UI_fair_challenge")
                : LocalizationManager.Instance.GetLocalizedStringWithFormats(row.contentKey, row.number);
            card.Find("Slider")!.ActiveSelf = !isLocked;
            // A done task fills the bar whatever its count says. The cast keeps the fraction,
            // which a division of integers would drop.
            card.Find("Slider")!.Get<Slider>()!.Value = done ? 1 : (float)task.TotalNum / row.number;
            card.Find("Slider/Text")!.Get<Label>()!.Text = $"{(done ? row.number : Math.Min(task.TotalNum, row.number))}/{row.number}";
            card.Find("Finish")!.ActiveSelf = done;
            card.Find("Lock")!.ActiveSelf = isLocked;
        });
    }

    /// <summary>Brings the level that the player is working on into the middle.</summary>
    void ShowCurrentLevel()
    {
        var list = GetItem<ScrollArea>("Root/Levels");
        var (view, content) = (list.Object.Rect!.Height, Levels.Count * RowHeight);
        // The number of reached levels is also the index of the row being worked on. With 3
        // reached and a view 800 high, its middle lies at 690 + 115 = 805, and the view has to
        // begin at 405.
        var at = Levels.Count(static level => level.exchangeItemNum <= Model.CurScoreRatio) * RowHeight + HalfRow - view / 2;
        // Position 1 is the top and 0 the end, hence the reversal. The clamp holds the first rows
        // at the top and, once all levels are reached, the list at its end.
        list.VerticalPosition = 1 - Math.Clamp(at / (content - view), 0, 1);
    }

    /// <summary>
    /// Runs each second and closes the window as soon as the season is no longer open. It draws no
    /// task cards itself; those wait for Refresh.
    /// </summary>
    void ShowTime()
    {
        if (!Model.IsOpened())
        {
            CloseWindowWithinUIMgr(true);
            return;
        }
        GetItem<Label>("Root/TimeGroup/TimeText").Text = Model.GetActivityLeftTimeString();
        var now = (long)APIManager.Instance.GetServerTime();
        // The time left until the next day, by the server's clock and not the device's.
        GetItem<Label>("Root/BottomGroup/Tomorrow/TimeGroup/TimeText").Text = CommonUtils.FormatLongToTimeStr(CommonUtils.GetTomorrow(now, 1) - now);
        Tasks.Refresh();
    }

    public static void OpenSample()
    {
        // The season has to begin before the window opens: without its record nothing is drawn,
        // and ShowTime closes a window whose season is not open.
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIBattlePassMain);
    }
}
