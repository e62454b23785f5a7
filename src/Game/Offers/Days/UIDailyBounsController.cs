/// <summary>Biscuit digs out a present a day. While one waits there is nothing to close.</summary>
public class UIDailyBounsController : UIWindowController, IPopsUp, ISampled
{
    const float BubbleSeconds = 3, MissedAlpha = 0.35f, SlideSeconds = 0.5f;

    int showDay = 1;
    IReadOnlyList<DailyBonusChest> chests = [];

    /// <summary>The presents before this round of chests. The last one opens before the next round is shown.</summary>
    int before;

    static DailyBonusModel Model => DailyBonusModel.Instance;
    static int Total => Saved.Home.DailyBonus.TotalClaimDay;

    /// <summary>How far the player is on the way to the last chest, 0 to 1.</summary>
    float Way => Model.GetSliderValue(chests, Total - before) / chests.Count;

    public static bool CanShowUI()
    {
        if (!FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.SignIn) || !Model.CheckIsHaveCanClaim())
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyBouns);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDailySignInDesc, $"{Model.CheckConsecutiveLoginDays()}", $"{Total}");
        return true;
    }

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => Claim());
        BindEvent("Root/Rest/ButtonRv", action: static _ => UIPopupDailyController.ShowUI());
        chests = Model.GetDailyBoxConfig(Total);
        before = Total - Total % chests[^1].Day;
        ShowChests();
        Refresh();
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    void Claim()
    {
        var day = showDay;
        if (Model.ClaimBonus(day, () => TickOff(day)))
            Refresh();
    }

    /// <summary>
    /// Stamps the day and moves on towards the chests, now that the present no longer hides them. Then the window goes by itself,
    /// unless there is one more find to decide on. The player may have left the village while the present was flying.
    /// </summary>
    void TickOff(int day)
    {
        if (!this.Exists())
            return;
        GetItem("Root/Content")!.Children[day - 1].Find("Finish/Finish")!.Get<Animator>()!.Play(UIAnimationConst.Appear);
        GetItem<Slider>("Root/Slider/Bar").SlideTo(Way, SlideSeconds).WhenDone(() =>
        {
            ShowChests();
            if (!UIPopupDailyController.IsThere)
                AnimCloseWindow();
        });
    }

    void Refresh()
    {
        var days = Enumerable.Range(1, DailyBonusModel.DailyDays).ToDictionary(static day => day, Model.GetDailyBonusState);
        showDay = days.First(static day => day.Value != DailyBonusModel.BonusState.NotCanClaim).Key;
        var canClaim = days[showDay] == DailyBonusModel.BonusState.CanClaim;
        GetItem("Root/Button")!.ActiveSelf = canClaim;
        GetItem("Root/CloseButton")!.ActiveSelf = !canClaim;
        GetItem("Root/Rest")!.ActiveSelf = !canClaim;
        GetItem<Label>("Root/Slider/Day/Text").Text = $"{Total}";
        foreach (var day in days.Keys)
            ShowDay(GetItem("Root/Content")!.Children[day - 1], day, canClaim);
    }

    void ShowDay(SceneObject cell, int day, bool canClaim)
    {
        var (isNow, isMissed) = (canClaim && day == showDay, Model.IsMissed(day));
        cell.Find("Finish")!.ActiveSelf = day < showDay && !isMissed;
        cell.Find("Reward")!.ActiveSelf = day >= showDay || isMissed;
        cell.Find("Reward")!.GetOrAdd<Group>().Alpha = isMissed ? MissedAlpha : 1;
        cell.Find("Current")!.ActiveSelf = isNow;
        cell.Find("Normal")!.ActiveSelf = !isNow;
        BindClick("", isNow ? _ => Claim() : _ => GetItem<Animator>("Reward", cell).Play("click"), cell, playAudio: isNow);
        if (Model.GetDailyBonus(day) is { } present)
            cell.Find("Reward")!.ShowRows([.. present.ItemId.Zip(present.ItemNum)], (find, thing) =>
            {
                find.Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(thing.First, UserData.ResourceSubType.Reward);
                find.Find("Card/Num")!.Get<Label>()!.Text = Utils.FormatCount(thing.Second);
                find.Find("Earth")!.ActiveSelf = !isNow;
            });
    }

    void ShowChests()
    {
        GetItem<Slider>("Root/Slider/Bar").Value = Way;
        for (var i = 0; i < chests.Count; i++)
        {
            var chest = chests[i];
            var cell = GetItem($"Root/Slider/Reward{i + 1}")!;
            GetItem<Label>("Card/Text", cell).Text = $"{before + chest.Day}";
            GetItem<Image>(cell).Sprite = Runtime.Current.Assets.Sprite($"ShopAtlas/Trunk_{i + 1}{(Total >= before + chest.Day ? "_Open" : "")}");
            BindClick("", _ => ShowContents(cell, chest), cell);
        }
    }

    void ShowContents(SceneObject cell, DailyBonusChest chest)
    {
        var bubble = GetItem("Root/Slider/Bubble")!;
        bubble.ActiveSelf = true;
        bubble.LocalPosition = bubble.LocalPosition with { X = Math.Min(cell.LocalPosition.X, 150) };
        GetItem("Wares", bubble)!.ShowWares(chest.ItemId, chest.ItemNum);
        CancelRepeat(nameof(ShowContents));
        Repeat(nameof(ShowContents), BubbleSeconds, BubbleSeconds, () => bubble.ActiveSelf = false);
    }

    void ShowTime()
    {
        // Another day may begin while the window is open, also while a present waits.
        var isShown = GetItem("Root/Button")!.ActiveSelf && Model.GetDailyBonusState(showDay) == DailyBonusModel.BonusState.CanClaim;
        if (!isShown && Model.CheckIsHaveCanClaim())
            Refresh();
        var now = Time.DeviceMilliseconds;
        GetItem<Label>("Root/Rest/TimeGroup/TimeText").Text = CommonUtils.FormatLongToTimeStr(CommonUtils.GetMidnight(now, 1) - now);
        GetItem("Root/Rest/ButtonRv")!.ActiveSelf = UIPopupDailyController.IsThere;
    }

    public static void OpenSample()
    {
        var record = Saved.Home.DailyBonus;
        Model.CheckConsecutiveLoginDays();
        (record.ConsecutiveLoginDays, record.TotalClaimDay) = (4, 10);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyBouns);
    }
}
