namespace Willowmend.Stories;

/// <summary>What the player buys in the shop.</summary>
public class StoreStories
{
    const int Gems = (int)UserData.ResourceId.Diamond;

    [Fact]
    public void Gems_for_play_money_come_when_they_are_paid_and_only_then()
    {
        using var game = Story.AtHome(withServer: true);
        var owned = UserData.Instance.GetRes(Gems);
        UIStoreController.OpenUI("", ShowArea.gem_shop);
        var pack = Cell<UIStoreNormalItem>(0);

        game.Press(pack.Object.Find("ButtonBuy")!);
        game.Press("UIPlayMoney/Root/CancelButton");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        Assert.Equal(owned, UserData.Instance.GetRes(Gems));

        game.Press(pack.Object.Find("ButtonBuy")!);
        game.Press("UIPlayMoney/Root/PayButton");
        game.WaitFor(() => UserData.Instance.GetRes(Gems) == owned + pack.Cfg!.amount, "the gems");
        Assert.Equal(pack.Cfg!.price, Saved.Home.PayMaxAmount);
        game.WaitFor(() => Saved.Home.ShopData.PaidPurchases.Count == 0, "the end of the order");
    }

    /// <summary>A link to a coupon is opened while the shop waits for the player.</summary>
    [Fact]
    public void A_notice_that_comes_while_somebody_pays_takes_the_back_key_and_leaves_the_till_open()
    {
        using var game = Story.AtHome(withServer: true);
        var owned = UserData.Instance.GetRes(Gems);
        StoreModel.Instance.Purchase(1);
        game.WaitFor(() => game.CanTouch("UIPlayMoney/Root/PayButton"), "the till");
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=NONE"));
        game.WaitFor(() => game.CanTouch("UIPopupNotice/Root/ButtonGroup/ButtonNew"), "the notice");
        game.PressBack();
        game.Press("UIPlayMoney/Root/PayButton");
        game.WaitFor(() => UserData.Instance.GetRes(Gems) > owned, "the gems");
    }

    /// <summary>One wrong byte in what the store had noted.</summary>
    [Fact]
    public void A_store_that_cannot_read_its_notes_keeps_nobody_out_and_sells_on()
    {
        using var game = Story.AtHome(withServer: true);
        game.Runtime.Preferences.Set("play_store_open", ";}");

        using var later = game.StartAgain();
        later.EnterVillage();
        later.ForgetComplaints();
        var owned = UserData.Instance.GetRes(Gems);
        StoreModel.Instance.Purchase(1);
        later.Press("UIPlayMoney/Root/PayButton");
        later.WaitFor(() => UserData.Instance.GetRes(Gems) > owned, "the gems");
    }

    static T Cell<T>(int index) where T : UIStoreBaseItem => UIStoreController.Instance!.Object.GetAllBelow<T>()[index];

    static Story AtTheShelvesOfTheDay()
    {
        var game = Story.AtHome();
        Saved.Home.Level = 5;
        UserData.Instance.SetRes(Gems, 20, default);
        UIStoreController.OpenUI();
        return game;
    }

    [Fact]
    public void The_shelves_of_the_day_give_something_free_take_gems_and_run_out()
    {
        using var game = AtTheShelvesOfTheDay();
        var free = Cell<UIStorePigSaleItem>(0);
        var button = free.Object.Find("ButtonBuy")!;

        Assert.Equal("Free", Text(button));
        // The second click of two is no purchase.
        game.Press(button);
        game.Wait(0.2);
        game.Press(button);
        Assert.Equal((1, 20, "2"), (MergeManager.Instance.GetRewardCount(), UserData.Instance.GetRes(Gems), Text(button)));
        game.Wait(1);
        game.Press(button);
        game.Press(button);
        Assert.Equal((3, 15, "Sold out"), (MergeManager.Instance.GetRewardCount(), UserData.Instance.GetRes(Gems), Text(button)));

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        game.WaitFor(() => Text(button) == "Free", "another day");
    }

    [Fact]
    public void The_trolley_holds_what_it_is_said_to()
    {
        using var game = AtTheShelvesOfTheDay();
        var trolley = Cell<UIStorePigSaleItem>(2).Object;

        game.Press(trolley.Find("HelpButton")!);
        game.Wait(1);
        var told = game.See("UIPopupMergeInformationExplain/Root/Content")!.Children.Select(static cell => cell.Find("Icon")!.Get<Image>()!.Sprite).ToList();
        game.PressBack();
        game.Press(trolley.Find("ButtonBuy")!);

        Assert.Contains(MergeConfigManager.Instance.GetIcon(MergeManager.Instance.GetRewardItem(0).Id), told);
    }

    [Theory]
    [InlineData("UIHomeMain/Root/Views/MainGroup/RightGroup/ButtonShop")]
    [InlineData("UICurrencyGroup/Root/ResourcesGroup/ButtonShop")]
    public void The_shop_opens_again_and_gives_the_currency_bar_back(string button)
    {
        const string Plus = "UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup2/ButtonAdd";
        using var game = Story.AtHome();
        Saved.Home.Level = 9;
        if (button.StartsWith("UICurrencyGroup", StringComparison.Ordinal))
            game.EnterBoard();
        for (var visit = 0; visit < 3; visit++)
        {
            game.Press(button);
            game.WaitFor(() => UIStoreController.Instance != null, "the shop");
            Assert.Null(game.See(Plus));
            if (visit == 0)
                ScrollByAButton(game);
            game.Press("UIStore/Root/CloseButton");
            game.WaitFor(() => UIStoreController.Instance == null, "the shop to close");
            Assert.NotNull(game.See(Plus));
            // The button takes no second tap for a moment.
            game.Wait(1);
        }
    }

    [Fact]
    public void Whoever_comes_back_from_the_shop_to_the_cinema_still_sees_his_purse()
    {
        using var game = Story.AtHome();
        DailyRVModel.Instance.RefreshRVShopList();
        var cinema = UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyRV)!;
        UIStoreController.OpenUI();
        game.Press("UIStore/Root/CloseButton");
        game.WaitFor(() => UIStoreController.Instance == null, "the shop to close");
        var purse = CurrencyGroupManager.Instance.currencyController!.Canvas;
        Assert.True(purse.Order > cinema.Canvas.Order);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet);
        Assert.True(purse.Order > cinema.Canvas.Order);
    }

    [Fact]
    public void Help_for_an_order_is_sold_twice_and_then_leaves_the_shop()
    {
        using var game = Story.AtHome(withServer: true);
        var packs = TaskAssistPackModel.Instance;
        packs.DebugGenTaskAssistPack();
        UIStoreController.OpenUI();
        var cell = Cell<UIStorePackItem>(0);
        for (var left = 2; left > 0; left--)
        {
            Assert.Equal($"{left} left", cell.Object.Find("TipGroup/Text")!.Get<Label>()!.Text);
            game.Press(cell.Object.Find("BuyButton")!);
            game.Press("UIPlayMoney/Root/PayButton");
            game.WaitFor(() => game.See("UIPopupReward/Root/getRward") != null, "what is in it");
            game.Wait(2);
            game.Press("UIPopupReward/Root/getRward");
            game.WaitFor(() => game.See("UIPopupReward") == null, "all of it to be taken");
        }
        game.WaitFor(() => !cell.Object.IsActive, "the empty shelf to go");
        Assert.Equal(2, packs.Offers().Count(pack => pack.CanShowInStore()));
    }

    [Fact]
    public void A_section_that_somebody_asks_for_stands_below_the_roof_with_its_sign()
    {
        using var game = Story.AtHome();
        Saved.Home.Level = 20;
        UIStoreController.OpenUI("", ShowArea.flash_sale);
        game.Wait(1);
        Assert.True(game.CanTouch(Cell<UIStoreFlashItem>(0).Object.Parent!.Parent!.Find("UIShopRefresh/ButtonGroup/BuyButton")!));
    }

    /// <summary>Content is read anew at each way through the door.</summary>
    [Theory]
    [InlineData(ProductKind.Consumable)]
    [InlineData(ProductKind.Subscription)]
    public void What_newer_content_sells_can_be_bought_at_once(ProductKind kind)
    {
        using var game = Story.AtHome(withServer: true);
        var row = GlobalConfigManager.Instance.GetTableShopByID(1)!;
        (row.product_id, row.purchaseType) = ("willowmend.newer", (int)kind);
        foreach (var load in new StoreFeature().Loads)
            load();
        StoreModel.Instance.Purchase(1);
        game.WaitFor(() => game.CanTouch("UIPlayMoney/Root/PayButton"), "the till");
        // The server's own shop is the older one.
        game.ForgetComplaints();
    }

    /// <summary>Who buys much is sold three for which the shop's own rows have one name.</summary>
    [Fact]
    public void Each_pack_of_the_day_brings_its_name_into_the_shop_and_the_best_one_its_tag()
    {
        using var game = Story.AtHome();
        Saved.Home.Level = 20;
        var record = DailyPackModel.Instance.packData;
        (record.StartTime, record.CurrentPrice) = (Time.DeviceMilliseconds / 1000, 2);
        UIStoreController.OpenUI("", ShowArea.sale_of_day);
        game.Wait(1);
        Assert.Equal([("Breakfast basket", false), ("Lunch box", false), ("Midnight snack", true)],
            UIStoreController.Instance!.Object.GetAllBelow<UIStorePackItem>().Select(static pack => (pack.Object.Find("TitleText")!.Get<Label>()!.Text, pack.Object.Find("BestTag")!.ActiveSelf)));
    }

    [Fact]
    public void Packs_of_the_day_leave_with_their_shelf_and_others_come_at_midnight()
    {
        using var game = Story.AtHome();
        Saved.Home.Level = 20;
        UIStoreController.OpenUI("", ShowArea.sale_of_day);
        game.Wait(1);
        var shelf = Cell<UIStorePackItem>(0).Object.Parent!;
        while (DailyPackModel.Instance.packData.PackInfo.FirstOrDefault(static pack => DailyPackModel.Instance.IsCanBuyItem(pack.Shopid)) is { } pack)
            DailyPackModel.Instance.RecordBuyItem(pack.Shopid);
        game.WaitFor(() => !shelf.IsActive, "the empty shelf to go");

        game.Skip(TimeSpan.FromDays(1));
        game.WaitFor(() => Packs() == 3, "other packs");

        // The next day begins while the player looks at something else.
        DailyPackModel.Instance.RecordBuyItem(DailyPackModel.Instance.packData.PackInfo[0].Shopid);
        game.WaitFor(() => Packs() == 2, "the pack to go");
        var list = UIStoreController.Instance!.Object.GetBelow<LongList>()!;
        list.GoTo(0);
        game.Skip(TimeSpan.FromDays(1));
        game.Wait(2);
        Assert.False(shelf.IsActive);
        list.GoTo(3);
        game.WaitFor(() => Packs() == 3, "the packs of that day");

        int Packs() => shelf.IsActive ? shelf.Children.Count(static pack => pack.ActiveSelf) : 0;
    }

    /// <summary>A finger that lands on a price and moves on wants to look, not to buy.</summary>
    static void ScrollByAButton(Story game)
    {
        var (button, things) = (Cell<UIStoreFlashItem>(0).Object.Find("ButtonBuy")!, MergeManager.Instance.GetRewardCount());
        var from = Interface.ToScreen(button.Position);
        game.Drag(from, from + new Vector2(0, 300));
        Assert.True(Interface.ToScreen(button.Position).Y > from.Y + 200);
        Assert.Equal(things, MergeManager.Instance.GetRewardCount());
    }

    [Fact]
    public void Energy_for_gems_costs_what_the_row_says()
    {
        using var game = Story.AtHome();
        UserData.Instance.SetRes(Gems, 12, default);
        var energy = EnergyModel.Instance.EnergyNumber();
        UIStoreController.OpenUI();
        var cell = ObjectPoolManager.Instance.Spawn(ObjectPoolName.ShopItemExchangePath)!;
        cell.SetParent(UIStoreController.Instance!.Object, Placing.Reset);
        cell.GetOrAdd<UIStoreExchangeItem>().Init(new() { id = 9999, image = "Shop_Energy", amount = 50, diamondPrice = 10, area = (int)ShowArea.energy }, "");

        game.Press(cell.Find("ButtonBuy")!);
        Assert.Equal((2, energy + 50), (UserData.Instance.GetRes(Gems), EnergyModel.Instance.EnergyNumber()));
        game.Press(cell.Find("ButtonBuy")!);
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        Assert.Equal((2, energy + 50), (UserData.Instance.GetRes(Gems), EnergyModel.Instance.EnergyNumber()));
    }

    [Fact]
    public void Who_lacks_coins_for_a_thing_of_the_sale_is_offered_some_there()
    {
        const int Coins = (int)UserData.ResourceId.Coin;
        using var game = Story.AtHome();
        Saved.Home.Level = 5;
        SampleGame.FillOrders(20);
        UserData.Instance.SetRes(Gems, 20, default);
        UserData.Instance.SetRes(Coins, 10, default);
        UIStoreController.OpenUI();
        var cell = Cell<UIStorePigSaleItem>(0);
        cell.SetItemId(new() { ItemId = 1004, Price = 60, PriceType = (int)SaleItem.Payment.Coins, CanBuyCount = 1 }, 0);
        game.Wait(1);
        var button = cell.Object.Find("ButtonBuy")!;

        game.Press(button);
        game.Press("UIPopupBuyCoin/Root/ContentGroup/FG/BuyButton");
        game.WaitFor(() => game.See("UIPopupBuyCoin") == null, "the offer to go");
        Assert.Equal((0, 90), (MergeManager.Instance.GetRewardCount(), UserData.Instance.GetRes(Coins)));
        game.Press(button);
        Assert.Equal((1, 30), (MergeManager.Instance.GetRewardCount(), UserData.Instance.GetRes(Coins)));
    }

    /// <summary>The lid is closed over an offer that has become dear, and opened on another day.</summary>
    [Theory]
    [InlineData("UIPopupBuyEnergy", "Price/Text")]
    [InlineData("UIPopupBuyCoin", "Text")]
    public void What_gets_dearer_through_a_day_costs_in_the_morning_what_it_did_the_day_before(string window, string price)
    {
        var button = $"{window}/Root/ContentGroup/FG/BuyButton";
        using var game = Story.AtHome();
        Saved.Home.Level = 10;
        UserData.Instance.SetRes(Gems, 1000, default);
        Open();
        var first = game.Read($"{button}/{price}");
        for (var i = 0; i < 3; i++)
        {
            game.Press(button);
            game.WaitFor(() => game.See(window) == null, "the offer to go");
            Open();
        }
        Assert.NotEqual(first, game.Read($"{button}/{price}"));

        game.Skip(TimeSpan.FromDays(1));
        game.Wait(2);
        Assert.Equal(first, game.Read($"{button}/{price}"));
        var gems = Story.Owned(Gems);
        game.Press(button);
        Assert.Equal(first, $"{gems - Story.Owned(Gems)}");

        void Open()
        {
            UIManager.Instance.OpenHomeWindow($"Home/{window}");
            game.Wait(2);
        }
    }

    /// <summary>The red point of the shop's button asks for the list of the day, and so replaces it behind the shop's back.</summary>
    [Fact]
    public void What_is_free_is_free_once_though_the_day_changes_to_and_fro()
    {
        using var game = Story.AtHome();
        Saved.Home.Level = 10;
        UIStoreController.OpenUI();
        game.Wait(1);
        foreach (var days in (int[])[-3, 3])
        {
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(days);
            Assert.True(StoreModel.Instance.IsCanBuyFreeStoreItem(out _));
        }
        var button = Cell<UIStorePigSaleItem>(0).Object.Find("ButtonBuy")!;
        Assert.Equal("Free", Text(button));
        game.Press(button);
        game.Wait(1);
        Assert.NotEqual("Free", Text(button));
        Assert.Equal((1, false), (MergeManager.Instance.GetRewardCount(), StoreModel.Instance.IsCanBuyFreeStoreItem(out _)));
    }

    static string Text(SceneObject button) => button.Find("Text")!.Get<Label>()!.Text;
}
