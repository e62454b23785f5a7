/// <summary>Offers a gift that nobody can look into, for a film or a few gems. What it holds is drawn when the window opens.</summary>
public class UIPopupMysteryGiftController : UIWindowController, ISampled
{
    const string Place = ADConstDefine.Rv_TASK_BONUS, Source = "MysteryGift";

    List<ResData> rewards = [];
    ConsumeExtend? price;
    string ways = "";

    protected override void PrivateAwake()
    {
        rewards = MysteryGiftModel.GetRandomReward();
        GetItem("Root/RewardGroup")!.ShowRows(rewards, static (cell, _) =>
        {
            cell.Find("Text")!.Get<Label>()!.Text = "?";
            cell.Find("HelpButton")!.ActiveSelf = false;
        });
        var film = GetItem("Root/ButtonGroup/PlayButton")!;
        UIAdRewardButton.Create(Place, UIAdRewardButton.ButtonStyle.Hide, film, OnWatched, isOutReward: true, onBtnClick: () =>
        {
            Report(GameEventType.GameEventMisterygiftClick, "rv");
            CloseWindowWithinUIMgr(true);
        });
        var buy = BindClick("Root/ButtonGroup/ButtonBuy", _ => Buy())!;
        price = AdConfigHandle.Instance.GetConsumeExtendID(AdConfigHandle.Instance.GetMysteryGiftConsumeData());
        // Nobody is asked for gems that he lacks while a film would do.
        buy.ActiveSelf = price != null && ConsumeExtendManager.Instance.CanShowConsumeExtend(price.Id)
            && (!film.ActiveSelf || UserData.Instance.CanAford(price.ConsumeType, price.ConsumeValue));
        GetItem<Image>("Price/Diamond", buy).Sprite = UserData.GetResourceIcon(price?.ConsumeType ?? 0);
        GetItem<Label>("Price/Text", buy).Text = $"{price?.ConsumeValue}";
        ways = film.ActiveSelf && buy.ActiveSelf ? "dia&rv" : buy.ActiveSelf ? "diamond" : "rv";
        Report(GameEventType.GameEventMisterygiftPop);
        BindEvent("Root/CloseButton", action: _ =>
        {
            Report(GameEventType.GameEventMisterygiftClose);
            AnimCloseWindow();
        });
    }

    /// <summary>The window has gone by now; what was in it has not.</summary>
    void OnWatched(bool isWatched)
    {
        if (isWatched)
            AddReward("rv");
    }

    void Buy()
    {
        Report(GameEventType.GameEventMisterygiftClick, "diamond");
        if (!UserData.Instance.CanAford(price!.ConsumeType, price.ConsumeValue, out var need))
        {
            BuyResourceManager.Instance.TryShowBuyResource(price.ConsumeType, Source, $"{price.ConsumeValue}", Source, true, need);
            return;
        }
        UserData.Instance.CosumeRes(price.ConsumeType, price.ConsumeValue, new(ItemChangeReason.MysteryGiftBuy));
        ConsumeExtendManager.Instance.ADConsumeRecord(price.Id);
        CloseWindowWithinUIMgr(true);
        AddReward("diamond");
    }

    void AddReward(string way)
    {
        Report(GameEventType.GameEventMisterygiftGain, way);
        CommonRewardManager.Instance.Give(rewards, new(ItemChangeReason.Adv) { data2 = Place }, MergeEventType.MergeItemChangeTaskBonus);
    }

    void Report(GameEventType what, string? way = null) => GameBIManager.Instance.SendGameEvent(what, ways, way);

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMysteryGift);
}
