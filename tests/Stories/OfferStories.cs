using static StoreModel;

namespace Willowmend.Stories;

/// <summary>What is offered beside the shop: it gives what it shows, once, whatever changes on the way.</summary>
public class OfferStories
{
    const int Gems = (int)UserData.ResourceId.Diamond;

    static readonly TimeSpan day = TimeSpan.FromDays(1);

    [Fact]
    public void An_energy_pack_comes_each_time_while_its_clock_runs()
    {
        using var game = Story.AtHome();
        Saved.Common.LastRevenueTime = 1;
        for (var i = 0; i < 2; i++)
        {
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBuyEnergy);
            game.Wait(1);
            game.PressBack();
            game.WaitFor(() => game.See("UIPopupEnergyBuy") != null, "the pack");
            game.Wait(1);
            game.PressBack();
            game.WaitFor(() => game.See("UIPopupEnergyBuy") == null, "it to go");
        }
    }

    [Fact]
    public void An_energy_pack_that_was_offered_by_a_clock_that_was_ahead_goes_in_its_time()
    {
        using var game = Story.AtHome();
        Saved.Common.LastRevenueTime = 1;
        game.Runtime.Clocks.DeviceShift += 365 * day;
        Assert.True(EnergyPackageModel.Instance.CanShow());
        Visit.SendAway(game);
        game.Runtime.Clocks.DeviceShift -= 365 * day;
        Assert.False(EnergyPackageModel.Instance.CanShowInStore());
        Assert.True(EnergyPackageModel.Instance.CanShow());
    }

    [Fact]
    public void Every_row_of_the_shop_gives_what_its_offer_shows()
    {
        using var game = Grown();
        var checkedKinds = new HashSet<eProductType>();
        foreach (var row in GlobalConfigManager.Instance.GetTableShop().Where(static row => row.product_id != ""))
        {
            if (Shown(row) is not { } shown)
                continue;
            checkedKinds.Add((eProductType)row.productType);
            Story.Gives(shown.Ids, shown.Counts, () => StoreModel.Instance.ForRewards(row), $"Row {row.id}");
        }
        Assert.Equal(11, checkedKinds.Count);
        foreach (var present in Rows<RVshopResource>())
            Story.Gives(present.RewardID, present.Amount, () => DailyRVModel.Instance.Take(present, default), $"Present {present.Id} of the cinema");
        var box = GlobalConfigManager.Instance.GetTableShopByType((int)eProductType.GarageCleanBundle)[0];
        var bundle = GlobalConfigManager.Instance.GetTableBundleByShopID(box.id)!;
        box.productType = (int)eProductType.SpecialPack;
        Story.Gives(bundle.bundleItemList, bundle.bundleItemCountList, () => StoreModel.Instance.ForRewards(box), "A special pack");
    }

    [Fact]
    public void Packs_of_the_day_stand_in_the_village_from_their_level_on_each_day_that_has_some()
    {
        const string Button = "UIHomeMain/Root/Views/MainGroup/RightGroup/ButtonMaterialPack";
        using var game = Story.AtHome();
        var packs = DailyPackModel.Instance;
        // Something else has asked for money today.
        OfferPause.Begin();
        Assert.Null(game.See(Button));
        Saved.Home.Level = GlobalConfigManager.Instance.GetNumValue("daily_pack_unlock");
        game.WaitFor(() => game.See(Button) != null, "the packs");

        foreach (var pack in packs.packData.PackInfo.ToList())
            packs.RecordBuyItem(pack.Shopid);
        game.WaitFor(() => game.See(Button) == null, "the button to go with the last one");
        game.Skip(day);
        game.WaitFor(() => game.See(Button) != null, "other packs");
    }

    [Fact]
    public void A_cinema_that_the_operator_switched_off_does_not_come_up()
    {
        using var game = Grown();
        DailyRVModel.Instance.LevelPassed4RVShop();
        Saved.Home.AbTestConfig["functionKey"] = "functionKey";
        Assert.False(UIDailyRVController.CanShowUI());
        Saved.Home.AbTestConfig.Clear();
        Assert.True(UIDailyRVController.CanShowUI());
    }

    [Fact]
    public void A_guest_comes_with_an_order_then_sells_in_the_shop_and_only_once()
    {
        using var game = Grown();
        var seal = SealPackModel.Instance;
        Assert.False(UISealPackController.CanShowUI());
        StoryMovieSubSystem.Instance.Trigger(StoryMovieTrigger.FinishNode, "108003");
        game.WaitFor(TaskModuleManager.Instance.IsSealActiveTask, "the seal's order");
        game.Wait(6);

        Assert.Equal((true, false, false), (UISealPackController.CanShowUI(), UISealPackController.CanShowUI(), seal.CanShowInStore()));
        game.Wait(1);
        game.Press("UISealPack/Root/CloseButton");
        game.WaitFor(seal.CanShowInStore, "the seal in the shop");

        Assert.True(seal.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(5001)!));
        game.Runtime.Clocks.DeviceShift += day;
        Assert.Equal((false, false), (seal.CanShowInStore(), UISealPackController.CanShowUI()));
    }

    [Fact]
    public void The_cinema_shows_one_present_after_the_other_and_another_row_the_next_day()
    {
        using var game = Grown(withServer: true);
        var cinema = DailyRVModel.Instance;
        cinema.LevelPassed4RVShop();
        var row = cinema.GetCurRVShopList();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyRV);
        game.Wait(1);

        game.Press("UIDailyRV/Root/Film/Content/Present/ButtonBuy");
        Collect(game);
        Assert.Equal(1, cinema.CurRvShopElementIdx);
        game.WaitFor(AdSubSystem.Instance.IsRVReady, "a film");
        game.Press("UIDailyRV/Root/Film/Content/Present/ButtonRv");
        game.Wait(12);
        Collect(game);
        Assert.Equal(2, cinema.CurRvShopElementIdx);

        // Whoever began to pay before midnight still gets the present, and the new row stands at its beginning.
        game.Runtime.Clocks.DeviceShift += day;
        cinema.UpdateRVShopState();
        var (present, owned) = (row[2], Story.Owned(row[2].RewardID[0]));
        cinema.Take(present, default);
        Assert.Equal((owned + present.Amount[0], 0), (Story.Owned(present.RewardID[0]), cinema.CurRvShopElementIdx));
    }

    /// <summary>What was taken meanwhile counts for today, and not until that year has passed.</summary>
    [Fact]
    public void After_a_clock_that_was_a_year_ahead_tomorrow_brings_what_every_day_brings()
    {
        const string Place = ADConstDefine.RV_GET_ENERGY;
        using var game = Grown();
        var (bonus, cinema, films) = (DailyBonusModel.Instance, DailyRVModel.Instance, AdSubSystem.Instance);
        game.Runtime.Clocks.DeviceShift += 365 * day;
        cinema.LevelPassed4RVShop();
        cinema.Take(cinema.GetCurRVShopList()[0], default);
        while (!films.IsFailedByRVWithinLimit(Place))
            films.ADPlayRecord(Place);
        Assert.True(bonus.ClaimBonus(1));

        game.Runtime.Clocks.DeviceShift -= 365 * day;
        Assert.Equal((1, true, false), Look());
        game.Runtime.Clocks.DeviceShift += day;
        Assert.Equal((0, false, true), Look());

        (int Taken, bool IsOutOfFilms, bool HasPresent) Look()
        {
            cinema.UpdateRVShopState();
            return (cinema.CurRvShopElementIdx, films.IsFailedByRVWithinLimit(Place), bonus.CheckIsHaveCanClaim());
        }
    }

    [Fact]
    public void A_present_flies_home_also_when_the_cinema_closes_meanwhile()
    {
        using var game = Grown(withServer: true);
        DailyRVModel.Instance.LevelPassed4RVShop();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyRV);
        game.Wait(1);
        game.Press("UIDailyRV/Root/Film/Content/Present/ButtonBuy");
        game.Wait(1);
        UIManager.Instance.CloseWindow(UINameConst.UIDailyRV, destroy: true);
        Collect(game);
        Assert.Null(game.See("UIPopupReward"));
    }

    [Fact]
    public void Packs_of_the_day_get_dearer_for_who_buys_and_cheaper_for_who_does_not()
    {
        using var game = Grown();
        var (packs, record) = (DailyPackModel.Instance, DailyPackModel.Instance.packData);
        packs.RefreshPack();
        Assert.Equal((true, 0, 3), (packs.IsOpen(), record.CurrentPrice, record.PackInfo.Count));
        var dearest = record.PackInfo[2].Shopid;

        Assert.True(packs.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(dearest)!));
        Assert.False(packs.IsCanBuyItem(dearest));
        foreach (var (days, price) in ((int, int)[])[(1, 1), (1, 1), (1, 1), (1, 0)])
        {
            game.Runtime.Clocks.DeviceShift += days * day;
            packs.RefreshPack();
            packs.RefreshPack();
            Assert.Equal(price, record.CurrentPrice);
        }
        Assert.True(packs.IsCanBuyItem(dearest));
        // The set changed while somebody paid for a pack of yesterday.
        var gems = Story.Owned(Gems);
        Assert.True(packs.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(3005)!));
        Assert.Equal(gems + 720, Story.Owned(Gems));
    }

    [Fact]
    public void The_village_card_lasts_as_long_as_was_paid_and_gives_gems_for_each_day()
    {
        using var game = Grown(withServer: true);
        var card = MasterCardModel.Instance;
        game.WaitFor(card.IsOpen, "the offer");
        var (gems, daily) = (Story.Owned(Gems), card.GetMasterCardDatas().First(static row => row.Type == Gems).RewardParam);

        game.Runtime.Device.Network = NetworkState.None;
        Assert.True(card.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(4501)!));
        Assert.Equal((true, 6, gems + daily, false), (card.IsBuyMasterCard, card.LeftRewardCount, Story.Owned(Gems), card.GetDailyReward()));
        Assert.True(card.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(4502)!));
        Assert.Equal((35, gems + 2 * daily), (card.LeftRewardCount, Story.Owned(Gems)));

        game.Runtime.Device.Network = NetworkState.None;
        APIManager.Instance.SaveServerTime(APIManager.Instance.GetServerTime() + (ulong)(3 * day).TotalMilliseconds);
        Assert.Equal((true, false), (card.GetDailyReward(), card.GetDailyReward()));
        Assert.Equal((32, gems + 5 * daily), (card.LeftRewardCount, Story.Owned(Gems)));
        card.MasterCard.EndTime -= (long)(40 * day).TotalMilliseconds;
        Assert.Equal((false, true), (card.IsBuyMasterCard, UIMasterCardController.CheckRenewal()));
        game.Wait(1);
        game.Press("UIMasterCard/Root/CloseButton");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.WaitFor(() => game.See("UIMasterCard") == null, "the window to go");
        Assert.False(UIMasterCardController.CheckRenewal());
    }

    /// <summary>He was offered one four times before he bought it, less and less often.</summary>
    [Fact]
    public void Who_had_a_village_card_hears_soon_that_it_has_run_out()
    {
        using var game = Grown(withServer: true);
        game.WaitFor(MasterCardModel.Instance.IsOpen, "the offer");
        foreach (var pause in (int[])[0, 4, 7, 13])
        {
            game.Skip(pause * day);
            Assert.True(OfferPause.Show(UINameConst.UIMasterCard, UIMasterCardController.CanShowUI));
            UIManager.Instance.CloseWindow(UINameConst.UIMasterCard, destroy: true);
        }
        Assert.True(MasterCardModel.Instance.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(4501)!));
        game.Skip(8 * day);
        game.ForgetComplaints();
        Assert.True(OfferPause.Show(UINameConst.UIMasterCard, UIMasterCardController.CheckRenewal));
    }

    [Fact]
    public void The_button_of_a_village_card_that_has_run_out_says_its_name_again()
    {
        const string Label = "UIHomeMain/Root/Views/MainGroup/RightGroup/MasterCard/Text";
        using var game = Grown(withServer: true);
        var card = MasterCardModel.Instance;
        Assert.True(card.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(4501)!));
        UIHomeMainController.UpdateAuixControllers();
        foreach (var text in (ReadOnlySpan<string>)["Card", "6d"])
            game.WaitFor(() => game.See(Label) != null && game.Read(Label).StartsWith(text, StringComparison.Ordinal), text);
        card.MasterCard.EndTime = (long)APIManager.Instance.GetServerTime();
        game.Wait(2);
        Assert.Equal((false, "Card"), (card.IsBuyMasterCard, game.Read(Label)));
    }

    [Fact]
    public void Gems_that_were_paid_for_with_the_village_card_come_also_when_it_is_no_longer_sold()
    {
        using var game = Grown();
        var card = MasterCardModel.Instance;
        Assert.True(card.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(4501)!));
        APIManager.Instance.SaveServerTime(APIManager.Instance.GetServerTime() + (ulong)day.TotalMilliseconds);
        Assert.Equal((false, true), (card.IsOpen(), card.GetDailyReward()));
    }

    /// <summary>There is no line while the game loads, nor at the next start.</summary>
    [Fact]
    public void What_the_server_opens_is_there_once_it_answers_and_from_then_on_without_it()
    {
        using var game = Story.Begin(withServer: true);
        game.Runtime.Device.Network = NetworkState.None;
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        game.WaitFor(() => game.Scene == StatusType.Login, "the login");
        SampleGame.KnowTheWay();
        game.EnterVillage();
        SampleGame.FillOrders(300);
        Assert.Equal([false, false, false], Open());
        File.WriteAllText(Path.Combine(game.Runtime.DataFolder!, "server/live/announcements/dance.json"),
            """{ "picture": "new-version.png", "texts": { "en": { "title": "Tonight", "message": "There is a dance." } } }""");
        game.Runtime.Device.Network = NetworkState.Local;
        game.WaitFor(() => Open() is [true, true, true] && NewEventModel.Instance.Data != null, "all that the server opens");

        using var later = game.StartAgain();
        later.Runtime.Device.Network = NetworkState.None;
        later.WaitFor(() => later.Scene == StatusType.Login, "the login");
        later.EnterVillage();
        Assert.Equal([true, true, true], Open());

        // The village card, the present of the day, the tidying game.
        static bool[] Open() => [MasterCardModel.Instance.IsOpen(), FunctionsSwitchManager.Instance.FunctionOn(FunctionsSwitchManager.FuncType.SignIn), Makeover.Utils.isOpen];
    }

    [Fact]
    public void The_first_purchase_brings_a_present_that_any_button_gives()
    {
        using var game = Grown();
        var rebate = PayRebateLocalModel.Instance;
        Assert.Equal((true, false), (UIPopupPayRebateLocalController.CanShowUI(), rebate.IsCanClaim()));
        game.Wait(1);
        game.Press("UIPopupPayRebateLocal/Root/CloseButton");
        game.Wait(1);

        StoreModel.Instance.GetIPAReward(GlobalConfigManager.Instance.GetTableShopByID(99)!, "first");
        Assert.True(Saved.Home.ShopData.GotNoAds);
        // What was earned by then stays, however long it lies.
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(5);
        StoreModel.Instance.OnPurchaseAniFinish();
        game.Wait(1);
        var gems = Story.Owned(Gems);
        game.Press("UIPopupPayRebateLocal/Root/CloseButton");
        Assert.Equal((gems + rebate.Counts[0], false), (Story.Owned(Gems), rebate.IsOpened()));
    }

    [Fact]
    public void The_present_for_a_purchase_comes_at_the_next_arrival_if_its_window_went_with_the_program()
    {
        using var game = Grown();
        Assert.True(PayRebateLocalModel.Instance.IsOpened());
        PayRebate.OnPurchase();
        using var later = Visit.Again(game, game.Runtime.Clocks.DeviceTime.AddDays(1));
        later.EnterVillage();
        Assert.Contains("UIPopupPayRebateLocal", Visit.AnswerAll(later, static _ => false));
    }

    /// <summary>The player has left the window open.</summary>
    [Theory]
    [InlineData("UISealPack")]
    [InlineData("UIDolphinPack")]
    [InlineData("UIPopupEnergyBuy")]
    [InlineData("UIEasterShop")]
    [InlineData("UIEasterStart")]
    [InlineData("UIPopupPayRebateLocal")]
    public void What_is_there_for_a_while_goes_when_its_time_is_over(string window)
    {
        using var game = Grown();
        WindowSamples.Open(WindowSamples.Paths.First(path => path.EndsWith($"/{window}", StringComparison.Ordinal)));
        // The sample shows the thanks for a purchase, which stay.
        PayRebateLocalModel.Instance.Record.IsPurchase = false;
        game.Wait(1);
        Assert.NotNull(game.See(window));

        game.Runtime.Clocks.DeviceShift += 10 * day;
        game.WaitFor(() => game.See(window) == null, "the window to go");
    }

    /// <summary>The fair's ticket, and a day at the river.</summary>
    [Theory]
    [InlineData(7011)]
    [InlineData(7021)]
    public void The_present_follows_what_an_event_sells(int row)
    {
        using var game = Grown();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(BattlePassConfigManager.Instance, "spring", now, days: 7);
        DecoManager.Instance.FindNode(MermaidModel.Instance.Unlock.Needed)!.Buy();
        Visit.Announce(MermaidConfigManager.Instance, "spring", now.AddDays(-8.1), days: 10);
        MermaidModel.Instance.StartActivity();
        Visit.SendAway(game);
        if (row == MermaidModel.Instance.Times!.ExtendBuyShopId)
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidAddDay);
        game.Wait(1);
        Assert.True(StoreModel.Instance.GetIPAReward(GlobalConfigManager.Instance.GetTableShopByID(row)!, "first"));
        game.WaitFor(() =>
        {
            if (game.CanTouch("UIPopupReward/Root/getRward"))
                game.Press("UIPopupReward/Root/getRward");
            return game.See("UIPopupPayRebateLocal") != null;
        }, "the present");
    }

    /// <summary>A player to whom everything is offered.</summary>
    static Story Grown(bool withServer = false)
    {
        var game = Story.AtHome(withServer);
        Saved.Home.Level = 20;
        SampleGame.FillOrders(300);
        return game;
    }

    static void Collect(Story game)
    {
        game.Wait(2);
        game.Press("UIPopupReward/Root/getRward");
        game.Wait(3);
    }

    /// <summary>What the player sees of a row before buying it; null for what depends on more than the row.</summary>
    static (IReadOnlyList<int> Ids, IReadOnlyList<int> Counts)? Shown(TableShop row) => (eProductType)row.productType switch
    {
        eProductType.Diamond => ([Gems], [row.amount]),
        eProductType.IceBreakPack or eProductType.IceBreakPackSecond => Rows<IceBreakPack>().First(pack => pack.ShopItem == row.id) is var pack ? (pack.Content, pack.Count) : null,
        eProductType.DailyPack => Rows<DailyPack>().First(set => set.Shopid.Contains(row.id)) is var set
            && Rows<DailyPackInfo>().First(info => info.Id == set.Contain[Array.IndexOf(set.Shopid, row.id)]) is var info ? (info.Contain, info.Contain_num) : null,
        eProductType.TaskAssistBundle => Rows<TaskAssist>().First(pack => pack.ShopItem == row.id) is var pack ? (pack.Content, pack.Count) : null,
        eProductType.RvShop => Rows<RVshopResource>().First(present => present.ConsumeType == 4 && present.ConsumeAmount == row.id) is var present ? (present.RewardID, present.Amount) : null,
        eProductType.GiftBagLink => Rows<GiftBagLinkResource>().First(gift => gift.ConsumeType == 2 && gift.ConsumeAmount == row.id) is var gift ? (gift.RewardID, gift.Amount) : null,
        eProductType.SealPack or eProductType.DolphinPack => GlobalConfigManager.Instance.GetTableBundleByShopID(row.id) is { } bundle ? (bundle.bundleItemList, bundle.bundleItemCountList) : null,
        eProductType.EnergyPack => GlobalConfigManager.Instance.GetEnergyPackage() is { } energy ? (energy.itemId, energy.ItemNum) : null,
        eProductType.MasterCard => ([Gems], [Rows<MasterCardResource>().First(static gift => gift.Type == Gems).RewardParam]),
        _ => null,
    };

    static IReadOnlyList<T> Rows<T>() where T : TableBase => AdConfigExtendConfigManager.Instance.GetConfig<T>()!;
}
