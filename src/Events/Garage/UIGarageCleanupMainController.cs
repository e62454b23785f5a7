/// <summary>The shelves of the garage. The player uncovers one, puts in what lies on his board, and sees what lines bring.</summary>
public class UIGarageCleanupMainController : EventWindow, ISampled
{
    const string Buttons = "Root/ButtonGroup/";
    const string ThingSound = "sfx_event_shelf", LineSound = "sfx_event_shelf_line";
    const int Side = 5;
    const float BetweenCorners = 0.1f, FillSeconds = 0.3f;
    const float BeforeFeast = 1.5f, Feast = 4;
    static readonly string[] band = ["Drum", "Accordion", "Saxophone"];

    readonly EventListeners events = new();
    readonly List<GarageCleanupBoardItem> places = [];

    static GarageCleanupModel Model => GarageCleanupModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    protected override void PrivateAwake()
    {
        BindEvent(Buttons + "HelpButton", action: static _ => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGarageCleanupHelp));
        BindEvent(Buttons + "PlayButton", action: _ => ToBoard());
        BindEvent(Buttons + "ShowButton", action: _ => Reveal());
        BindEvent(Buttons + "StartButton", action: _ => Unlock());
        for (var i = 1; i <= GarageCleanupConfigManager.Places; i++)
            places.Add(GetItem($"Root/Grid/{i}")!.GetOrAdd<GarageCleanupBoardItem>());
        CountDown("Root/TimeGroup/TimeText", Model.GetActivityLeftTimeString, static () => Model.GetActivityLeftTime() == 0, Leave);
        events.Add<GarageTurnedIn>(ShowTurnIn);
        events.Add(EventEnum.GARAGE_CLEANUP_LevelFinish, _ => StartRoutine(Celebrate()));
    }

    protected override void Destroyed() => events.Clear();

    protected override void OnOpenWindow(params object?[] objs) => ShowShelf();

    void ShowShelf()
    {
        for (var i = 0; i < places.Count; i++)
            places[i].SetData(i);
        UpdateStatus();
    }

    /// <summary>Shows all but the places.</summary>
    void UpdateStatus()
    {
        var (board, shelf) = (Model.GetBoard(), Model.Shelf);
        Show(GetItem("Root/RewardGroup/1")!, new(shelf.RowReward[0], shelf.RowRewardCount[0]));
        Show(GetItem("Root/RewardGroup/2")!, new(shelf.DiagonalsReward[0], shelf.DiagonalsRewardCount[0]));
        Show(GetItem("Root/RewardGroup/3")!, new(shelf.FullReward[0], shelf.FullRewardCount[0]));
        Show(GetItem("Root/Slider")!, new(shelf.FullReward[0], shelf.FullRewardCount[0]));
        GetItem<Label>("Root/ActivityNumber/Text").Text = $"{shelf.Level + 1}/{Model.Shelves.Count}";
        GetItem<Label>(Buttons + "StartButton/Num").Text = $"{GarageCleanupModel.PriceOf(shelf)}";
        for (var i = 1; i < band.Length; i++)
            GetItem($"Root/Band/{i}")!.ActiveSelf = Model.Record.Level >= i;
        ShowProgress(Model.Progress);

        var (isCovered, isLocked) = (!board.IsReveal, board is { IsReveal: true, IsStart: false });
        GetItem("Root/Label")!.ActiveSelf = Model.IsLastShelf && !isLocked;
        GetItem(Buttons + "ShowButton")!.ActiveSelf = isCovered;
        GetItem(Buttons + "StartButton")!.ActiveSelf = isLocked;
        GetItem("Root/DiamondText")!.ActiveSelf = isLocked;
        foreach (var path in (string[])[Buttons + "PlayButton", "Root/Slider", "Root/RewardGroup"])
            GetItem(path)!.ActiveSelf = !isCovered && !isLocked;
    }

    void ShowProgress(int progress)
    {
        GetItem<Label>("Root/Slider/Text").Text = Utils.FormatPercent(progress / 100f);
        var bar = GetItem<Slider>("Root/Slider");
        bar.Value = bar.Maximum * progress / 100;
    }

    /// <summary>Opens all boxes of the shelf, once.</summary>
    internal void Reveal()
    {
        if (Model.GetBoard().IsReveal)
            return;
        Model.RevealBoard();
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventGarageCleanTapReceal, $"{Model.Record.Level}");
        GetItem(Buttons + "ShowButton")!.ActiveSelf = false;
        StartRoutine(Sweep());
    }

    /// <summary>The covers go from one corner to the other.</summary>
    IEnumerator Sweep()
    {
        for (var step = 0; step < Side; step++)
        {
            for (var i = 0; i <= step; i++)
            {
                places[step * Side + i].Reveal();
                if (i < step)
                    places[i * Side + step].Reveal();
            }
            yield return Wait.Seconds(BetweenCorners);
        }
        UpdateStatus();
    }

    void Unlock()
    {
        if (Model.UnlockLevel())
        {
            UpdateStatus();
            places.ForEach(static place => place.UpdateStatus());
            return;
        }
        BuyResourceManager.Instance.TryShowBuyResource((int)UserData.ResourceId.Diamond, "", "", "", true, GarageCleanupModel.PriceOf(Model.Shelf));
    }

    void ShowTurnIn(GarageTurnedIn thing)
    {
        var place = places[thing.Index];
        place.ShowRewards(thing.Rewards);
        if (thing.Rewards.Any(static reward => UserData.Instance.IsResource(reward.id)))
            ShowPurse("Root/TimeGroup", Buttons + "ButtonClose", Buttons + "HelpButton");
        place.PutIn(() =>
        {
            AudioManager.Instance.PlaySound(thing.Lines.Count > 0 ? LineSound : ThingSound, loop: false);
            place.LightUp();
            foreach (var one in thing.Lines.SelectMany(static line => line).Distinct().Where(one => one != thing.Index))
                places[one].LightUp();
        });
        if (thing.Lines.Any(static line => line.Length > Side))
            return;
        places.ForEach(static one => one.UpdateIsHave());
        var bar = GetItem<Slider>("Root/Slider");
        Tweens.Count((long)bar.Value, (long)bar.Maximum * Model.Progress / 100, FillSeconds, now => bar.Value = now).Of(this);
        GetItem<Label>("Root/Slider/Text").Text = Utils.FormatPercent(Model.Progress / 100f);
    }

    /// <summary>A shelf is full, and the band gets its next instrument. After the last one all is told.</summary>
    IEnumerator Celebrate()
    {
        ShowProgress(100);
        yield return Wait.Seconds(BeforeFeast);
        var feast = GetItem("Root/Finish")!;
        feast.Find("Instrument")!.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite("EventGarageAtlas/" + band[Math.Min(Model.Record.Level, band.Length) - 1]);
        feast.ActiveSelf = true;
        yield return Wait.Seconds(Feast);
        feast.ActiveSelf = false;
        if (GarageCleanupModel.IsActivityFinish(Model.Record))
            Leave();
        else
            ShowShelf();
    }

    /// <summary>The time is over, or all is at home.</summary>
    void Leave()
    {
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIPopupGarageCleanupSubmit) is { } submit)
            UIManager.Instance.CloseWindow(submit.WindowName, destroy: true);
        var run = Model.Record;
        AnimCloseWindow(() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGarageCleanupEnd, run));
    }

    public static void OpenSample()
    {
        GarageSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIGarageCleanupMain);
    }
}
