/// <summary>
/// A section of the shop: its sign, its goods, and its clock. The flash sale can be drawn anew before its time; packs lie on pages
/// that turn by themselves.
/// </summary>
public class GameGiftTitleItem : Component
{
    const int RefreshOffer = 2;

    /// <summary>Beside a clock and two buttons there is less room for a title.</summary>
    const float NarrowTitle = 196;

    ShowArea showArea;
    Label? time;
    PageView? pages;
    SceneObject dots = null!;
    double nextPress;
    (int Server, int Device) day;
    Action<SceneObject>? restock;

    /// <summary>Where the cells go.</summary>
    public SceneObject Goods { get; private set; } = null!;

    /// <summary>Makes it the section of an area.</summary>
    public void Init(ShowArea area)
    {
        showArea = area;
        day = Today;
        LocalizeText.AddBelow(Object);
        Object.Find("TitleBg/TextTitle")!.Get<LocalizeText>()!.SetTerm(area switch
        {
            ShowArea.gem_shop => "button_gemshop",
            ShowArea.sale_of_day => "button_saleofday",
            ShowArea.flash_sale => "button_flashsale",
            ShowArea.daily_deals => "ui_shop_title_1",
            ShowArea.daily_reward => "button_dailydeals",
            _ => "ui_shop_title_task_assistant",
        });
        Goods = Choose(("NormalContent", area is not (ShowArea.sale_of_day or ShowArea.task_assist)), ("BundleContent", area == ShowArea.sale_of_day),
            ("SpecialContent", area == ShowArea.task_assist))!;
        var beside = Choose(("PlayMoney", area == ShowArea.gem_shop), ("UIShopRefresh", area == ShowArea.flash_sale),
            ("TimeGroup", area is ShowArea.daily_reward or ShowArea.daily_deals or ShowArea.sale_of_day));
        if (area == ShowArea.task_assist)
            InitPages();
        time = area == ShowArea.flash_sale ? beside!.Find("TimeBG/Text")!.Get<Label>() : beside?.Find("Text")?.Get<Label>();
        if (area != ShowArea.flash_sale)
            return;
        Object.Find("TitleBg/TextTitle")!.Get<SizeFitter>()!.MostWidth = NarrowTitle;
        InitRefresh(beside!.Find("ButtonGroup")!);
    }

    /// <summary>Starts the clock, now that the goods are there.</summary>
    /// <param name="restock">Lays out others on another day.</param>
    public void Begin(Action<SceneObject>? restock)
    {
        this.restock = restock;
        RefreshTime();
        Repeat(nameof(RefreshTime), 1, 1, RefreshTime);
    }

    /// <summary>Some things go by the server's clock, others by the device's.</summary>
    static (int Server, int Device) Today => (Utils.GetDayBySeconds(Now / 1000), Utils.GetDayBySeconds(Utils.GetTimeStampSeconds()));
    static long Now => (long)APIManager.Instance.GetServerTime();

    /// <summary>Shows one of several parts and hides the others.</summary>
    SceneObject? Choose(params ReadOnlySpan<(string Path, bool IsWanted)> parts)
    {
        SceneObject? chosen = null;
        foreach (var (path, isWanted) in parts)
        {
            var part = Object.Find(path)!;
            part.ActiveSelf = isWanted;
            chosen = isWanted ? part : chosen;
        }
        return chosen;
    }

    /// <summary>Says when the next day begins, and begins it: whatever is sold by the day starts anew at the player's midnight.</summary>
    void RefreshTime()
    {
        UpdatePacks();
        time?.Text = CommonUtils.DisplayTimeStr((CommonUtils.GetMidnight(Now, 1) - Now) / 1000);
        // What has been scrolled away follows when it is seen again.
        if (day == Today || !Object.Parent!.IsActive)
            return;
        day = Today;
        if (restock != null)
        {
            Object.ActiveSelf = true;
            restock(Goods);
        }
        UIStoreController.Instance?.RefreshDailyShop();
    }

    void InitRefresh(SceneObject buttons)
    {
        UIAdRewardButton.Create(ADConstDefine.RV_FLASH_REFRESH, UIAdRewardButton.ButtonStyle.Hide, buttons.Find("FreeButton")!, isSeen =>
        {
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopFlashsaleFleshWork, "rv");
            if (isSeen)
                StoreModel.Instance.RefreshFlashShop(StoreModel.Refresh.Film);
        }, isOutReward: true, onBtnClick: () => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopFlashsaleFleshClick, "rv"));

        var button = buttons.Find("BuyButton")!;
        button.ActiveSelf = GetDiamondsRefreshPrice() != null;
        if (GetDiamondsRefreshPrice() is not { } price)
            return;
        button.Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(price.id);
        button.Find("Text")!.Get<Label>()!.Text = Utils.FormatNumber(price.count);
        button.Get<Button>()!.Clicked += OnDimondsRefreshBtn;
    }

    /// <summary>What another flash sale costs; null if it cannot be bought.</summary>
    static ResData? GetDiamondsRefreshPrice() =>
        AdConfigHandle.Instance.GetDailyShops().FirstOrDefault(row => row.Type == RefreshOffer)?.Refresh_gem_price switch
        {
            [1, var coins, ..] => new((int)UserData.ResourceId.Coin, coins),
            [2, var gems, ..] => new((int)UserData.ResourceId.Diamond, gems),
            _ => null,
        };

    void OnDimondsRefreshBtn()
    {
        if (Time.RealSeconds < nextPress || GetDiamondsRefreshPrice() is not { } price)
            return;
        nextPress = Time.RealSeconds + 1;
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopFlashsaleFleshClick, "gem");
        // The new list comes first, so that nobody pays where there is none. Who cannot pay is told so by Pay.
        if (UserData.Instance.CanAford(price) && !StoreModel.Instance.RefreshFlashShop(StoreModel.Refresh.Price)
            || !GoodsPrice.Pay((UserData.ResourceId)price.id, price.count, ItemChangeReason.RefreshFlashSale))
            return;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventShopFlashsaleFleshWork, "gem");
    }

    void InitPages()
    {
        pages = Goods.Find("Scroll View")!.Get<PageView>()!;
        dots = Goods.Find("ViewTag")!;
        Goods = Goods.Find("Scroll View/Viewport/Content")!;
        pages.Turned += ShowDots;
    }

    /// <summary>Packs leave by themselves; the last one takes its section along.</summary>
    void UpdatePacks()
    {
        if (showArea is ShowArea.sale_of_day or ShowArea.task_assist)
            Object.ActiveSelf = Goods.Children.Any(static pack => pack.ActiveSelf);
        if (pages != null && pages.PageCount != dots.Children.Count(static dot => dot.ActiveSelf))
            pages.TurnTo(0, atOnce: true);
    }

    void ShowDots(int page)
    {
        dots.ShowRows([.. Enumerable.Range(0, pages!.PageCount)], (dot, number) => dot.Find("Fill")!.ActiveSelf = number == page);
        dots.ActiveSelf = pages.PageCount > 1;
    }
}
