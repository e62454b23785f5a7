/// <summary>What a balloon brings, for a video or for gems.</summary>
public class UIPopupLuckyBalloonController : UIWindowController, ISampled
{
    SceneObject playButton = null!, buyButton = null!;
    ResData reward = null!;
    /// <summary>
    /// Null once the answer was given, which is how Answer and Buy know that the offer is settled.
    /// </summary>
    Action<bool>? callBack;
    /// <summary>
    /// Null if the settings have no price; the buy button is then hidden, so Buy can count on a
    /// price.
    /// </summary>
    ConsumeExtend? price;

    /// <summary>Opens the window.</summary>
    /// <param name="callBack">Hears once whether the player took it.</param>
    public static void ShowUI(ResData reward, Action<bool> callBack) => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLuckyBalloon, reward, callBack);

    protected override void PrivateAwake()
    {
        var settings = AdConfigHandle.Instance;
        price = settings.GetConsumeExtendID(settings.GetLuckBalloonData());
        playButton = GetItem("Root/ButtonGroup/PlayButton")!;
        // Only a video watched to its reward gives the gift; a click alone is just reported.
        UIAdRewardButton.Create(ADConstDefine.RV_BALLOON, UIAdRewardButton.ButtonStyle.Hide, playButton, isWatched =>
        {
            if (isWatched)
                Take("rv");
        }, isOutReward: true, onBtnClick: () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            Report(GameEventType.GameEventBalloonClick, "rv");
        });
        // Its visibility is decided once, after the video button is set up, because it depends on
        // it. With a price of 10 and 4 in hand, it hides while the video button shows; without a
        // video it shows, and Buy then offers more of the currency.
        buyButton = BindClick("Root/ButtonGroup/ButtonBuy", _ => Buy())!;
        // Nobody is asked for gems that he lacks while a video would do.
        buyButton.ActiveSelf = price != null && ConsumeExtendManager.Instance.CanShowConsumeExtend(price.Id)
            && (!playButton.ActiveSelf || UserData.Instance.CanAford(price.ConsumeType, price.ConsumeValue));
        // Looks once a second, because the video button's state can change while the window is
        // open; the waiting sign shows only while neither button does.
        Repeat("wait", 0, 1, () => GetItem("Root/Waiting")!.ActiveSelf = !playButton.ActiveSelf && !buyButton.ActiveSelf);
        GetItem<Image>("Price/Icon", buyButton).Sprite = UserData.GetResourceIcon(price?.ConsumeType ?? 0);
        GetItem<LocalizeText>("Price/Text", buyButton).SetText($"{price?.ConsumeValue}");
        // Comes last, because Report reads which of the two buttons are showing.
        Report(GameEventType.GameEventBalloonPop);
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        (reward, callBack) = ((ResData)objs[0]!, (Action<bool>?)objs[1]);
        GetItem<Image>("Root/Reward/Icon").Sprite = UserData.GetResourceIcon(reward.id, UserData.ResourceSubType.Big);
        GetItem<LocalizeText>("Root/Reward/Num").SetText(Utils.FormatCount(reward.count));
    }

    /// <summary>
    /// Counts as a refusal only if nothing was answered yet; after Take the callback is gone and
    /// this does nothing.
    /// </summary>
    protected override void OnCloseWindow(bool destroy) => Answer(isTaken: false);

    void Answer(bool isTaken)
    {
        // The field is cleared before the call, so a callback that closes the window cannot bring
        // about a second answer.
        var answered = callBack;
        callBack = null;
        if (answered != null && !isTaken)
            Report(GameEventType.GameEventBalloonClose);
        answered?.Invoke(isTaken);
    }

    void Buy()
    {
        Report(GameEventType.GameEventBalloonClick, "diamond");
        // Too little in hand leads to the purchase offer for the missing amount; the balloon's own
        // offer stays open and unanswered.
        if (!UserData.Instance.CanAford(price!.ConsumeType, price.ConsumeValue, out var need))
        {
            BuyResourceManager.Instance.TryShowBuyResource(price.ConsumeType, "LuckBalloon", $"{price.ConsumeValue}", "LuckBalloon", true, need);
            return;
        }
        // A further click while the window is closing finds the offer settled and costs nothing.
        if (callBack == null)
            return;
        UserData.Instance.CosumeRes(price.ConsumeType, price.ConsumeValue, new(ItemChangeReason.BalloonGems));
        ConsumeExtendManager.Instance.ADConsumeRecord(price.Id);
        Take("diamond");
    }

    void Take(string way)
    {
        // Answered before the window closes, or OnCloseWindow would report a refusal.
        Answer(isTaken: true);
        var record = Saved.Home.LuckBall;
        (record.PlayCount, record.LastPlayTime) = (record.PlayCount + 1, Time.DeviceMilliseconds);
        UserData.Instance.AddRes(reward, default, isEvent: false);
        GameBIManager.Instance.SendMergeEvent(new()
        {
            MergeEventType = MergeEventType.MergeItemChangeBalloon, itemAId = reward.id, ItemALevel = MergeConfigManager.Instance.GetItemLevel(reward.id), isChange = true,
        });
        Report(GameEventType.GameEventBalloonGain, way);
        // Read now, because the flight starts only after the window has closed.
        var from = Object.Position;
        AnimCloseWindow(() => FlyGameObjectManager.Instance.FlyIntoRewardBox(reward.id, from));
    }

    /// <summary>
    /// Sends which offers were showing along with the event: "dia&amp;rv" for both, "diamond" for
    /// gems alone, and "rv" otherwise, even when neither shows.
    /// </summary>
    void Report(GameEventType what, string? way = null) =>
        GameBIManager.Instance.SendGameEvent(what, playButton.ActiveSelf && buyButton.ActiveSelf ? "dia&rv" : buyButton.ActiveSelf ? "diamond" : "rv", way);

    public static void OpenSample() => ShowUI(new(1003, 2), _ => { });
}
