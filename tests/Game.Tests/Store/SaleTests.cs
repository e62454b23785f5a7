/*
 * Checks the offers of the shop: flash sales, daily prices, packs for orders and packs of energy.
 * The constructor loads items, merge lines and the player's group; a test then writes its own
 * offers, mostly through Offers, which also loads them. After that it moves the device's clock and
 * asks the models again, since what they show depends on the time and on what is saved. Saved and
 * the models keep their state from one step to the next, so the order of the calls matters.
 */
namespace Willowmend.Game.Tests.Store;

/// <summary>What the shop draws, and what it costs.</summary>
public sealed class SaleTests : PlayerTest
{
    /// <summary>Four lines of two things each; the last line is one of producers.</summary>
    const string Things = """
        [{"id":11,"in_line":1,"level":1,"price":5},{"id":12,"in_line":1,"level":7,"price":9},{"id":21,"in_line":2},{"id":22,"in_line":2},{"id":31,"in_line":3},{"id":32,"in_line":3},
         {"id":91,"in_line":900},{"id":92,"in_line":900}]
        """;

    static StoreModel Shop => StoreModel.Instance;

    public SaleTests()
    {
        var settings = new MemoryAssets();
        settings.Add(ConfigurationController.ConfigurationControllerPath, """{"version":1}""");
        Runtime.Assets.Add(settings);
        Table("merge/mergeitem", Things);
        Table("merge/mergeline", """[{"id":1,"output":[11,12]},{"id":2,"output":[21,22]},{"id":3,"output":[31,32]},{"id":900,"output":[91,92]}]""");
        GameConfigManager.Instance.InitConfigs();
        // Group 7 for each kind of offer here is what the GroupId and RvGroup of the rows below
        // must match to be found.
        Table("UserGroup/ad", """{"common":[{"PlatformGroup":[11,12,21,22],"UserGroup":[100],"SubUserGroup":[101],"MaxpayGroup":[-1],"FlashSale":7,"FlashSaleBox":7,"DilayShop":7,"TaskAssist":7}]}""");
        AdConfigManager.Instance.InitConfig(null, null);
        UserGroupManager.Instance.Init();
    }

    [Fact]
    public void The_first_flash_sale_is_written_and_later_ones_mix_lines_for_what_was_earned()
    {
        Offers("""
            "flashsale":[
             {"Id":1,"GroupId":7,"Type":1,"GemItem":[21,11],"GemPrice":[15,2],"GemIncrease":[100,150,200],"GemTimes":3,"GemLocality":[1,2]},
             {"Id":2,"GroupId":7,"StarNum":100,"GemItem":[11],"GmeWighht":[1],"GemPrice":[1],"GemIncrease":[100],"GemTimes":1,"GemLocality":[1]},
             {"Id":3,"GroupId":7,"StarNum":300,"GemItem":[11,12,21,22,91,92],"GmeWighht":[1,1,1,1,90,90],"GemPrice":[1,2,3,4,5,6],"GemIncrease":[100],"GemTimes":3,"GemLocality":[1,2,3],"BuildingMergeline":[900],"MaxLocality":1,"MaxTimes":1}]
            """);
        // 250 lies above the 100 of the second row and within the 300 of the third, so later sales
        // come from the third.
        Saved.Home.TotalDecoCoin = 250;
        Assert.Equal([21, 11], Shop.GetFlashSaleItems().Items.Select(item => item.ItemId));
        var first = Saved.Home.FlashSale.Items[0];
        var prices = new List<int>();
        // GemIncrease holds percentages of the first price: 15, then 150% or 22.5 rounded up to
        // 23, then 200% or 30. After GemTimes purchases the item is no longer on sale.
        for (; first.IsOnSale(); Shop.BuyFlashSaleItem(0))
            prices.Add(first.NextPrice());
        Assert.Equal([15, 23, 30], prices);

        for (var day = 0; day < 20; day++)
        {
            Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
            var items = Shop.GetFlashSaleItems().Items;
            // With weights of 90 against 1, items 91 and 92 would often take two places.
            // MaxLocality leaves their line one, so three of the four lines appear. Twenty days
            // give chance the room to break this.
            Assert.Equal(3, items.Select(item => GameConfigManager.Instance.GetItemConfig(item.ItemId)!.in_line).Distinct().Count());
            // Items of the building line can be bought MaxTimes times, the others GemTimes times.
            Assert.All(items, item => Assert.Equal(item.ItemId > 90 ? 1 : 3, item.CanBuyCount));
        }
    }

    [Fact]
    public void A_flash_sale_that_cannot_be_drawn_keeps_the_old_one_and_costs_nothing()
    {
        // There is a row for the first sale but none for a later one, so the refresh has nothing
        // to draw from. It must fail before it replaces item 21 or counts as paid.
        Offers("""
            "flashsale":[{"Id":1,"GroupId":7,"Type":1,"GemItem":[21],"GemPrice":[15],"GemIncrease":[100],"GemTimes":3,"GemLocality":[1]}]
            """);
        Shop.GetFlashSaleItems();
        Assert.False(Shop.RefreshFlashShop(StoreModel.Refresh.Price));
        Assert.Equal((21, 0), (Saved.Home.FlashSale.Items.Single().ItemId, Saved.Home.FlashSale.RefreshCount_diamonds));
        Complaints.Clear();
    }

    [Fact]
    public void Prices_of_the_day_climb_with_each_purchase_and_fall_at_midnight()
    {
        var row = new DailyShop { Price = [1, 10], Price_idex = [5, 10, 20] };
        At("2026-03-01T20:00Z");
        int Price() => row.Price[1] + Shop.GetStorageItem(101).PriceAdd;
        var prices = new List<int>();
        for (var i = 0; i < 5; i++, Shop.AddItemCount(101, row))
            prices.Add(Price());
        // Each price is read before its purchase. The steps add up: 10, then +5, +10 and +20 make
        // 45, and once the list is used up the price stays.
        Assert.Equal([10, 15, 25, 45, 45], prices);

        At("2026-03-02T00:01Z");
        Assert.Equal((10, 0), (Price(), Shop.GetTodayBuyCount(101)));
    }

    /// <summary>
    /// No pack has level 7, that of the dearest item, 12. Of 1, 5 and 9 the pack of level 5 is
    /// taken; of 8 and 9 that of level 8.
    /// </summary>
    [Theory]
    [InlineData("1 5 9", 5)]
    [InlineData("8 9", 8)]
    public void An_order_that_needs_help_calls_up_one_pack_for_its_dearest_thing(string levels, int expected)
    {
        Numbers(("store_task_assist", 0));
        Offers($$"""
            "taskassist":[{{string.Join(",", levels.Split(' ').Select(at => $$"""{"Id":{{at}},"RvGroup":7,"MergeLine":1,"ShopItem":{{at}},"Duration":60,"Times":2,"Content":[101],"Count":[40],"TastItemLevel":{{at}}}"""))}}]
            """);
        var model = TaskAssistPackModel.Instance;
        Assert.Equal(7, GameConfigManager.Instance.GetItemConfig(12)!.level);
        TaskModuleManager.Instance.CurTaskList.Add(new() { Id = 3, Assist = true, ItemIds = { 11, 12 } });
        // Wants the same item but does not ask for help, so it must not add a second pack.
        TaskModuleManager.Instance.CurTaskList.Add(new() { Id = 4, ItemIds = { 12 } });

        Assert.Equal(expected, model.GetTaskAssistPack().TaskAssistPacks.Single().PackId);
        Runtime.Clocks.DeviceShift += TimeSpan.FromSeconds(61);
        Assert.Empty(model.GetTaskAssistPack().TaskAssistPacks);
        // The offer ran out a second ago, but whoever paid for it still gets the goods. An unknown
        // id gives nothing.
        Assert.True(model.PurchaseSuccess(new() { id = expected }));
        Assert.Equal(40, Wallet.GetRes(101));
        Assert.False(model.PurchaseSuccess(new() { id = 77 }));
        // There is no window here that could show it.
        Complaints.Clear();
    }

    /// <summary>Minutes since the first look, and whether the pack opens then. After the second span of a day it rests.</summary>
    [Fact]
    public void Energy_is_offered_twice_a_day_to_who_has_paid_and_rests_after_a_purchase()
    {
        Table("global/energypackage", """[{"id":7001,"packageCD":30,"shortCd":60,"dayPop":2,"longCd":1440,"payCd":2880,"itemId":[101],"ItemNum":[90]}]""");
        GlobalConfigManager.Instance.InitTableConfigs();
        var model = EnergyPackageModel.Instance;
        At("2026-03-01T10:00Z");
        Assert.False(model.CanShow());
        // Without any revenue the pack stays hidden; a time other than zero marks a player who has
        // paid.
        Saved.Common.LastRevenueTime = 1;

        string Looks(params int[] minutes) => string.Join(" ", minutes.Select(minute =>
        {
            // Minutes count from 10:00, minute 600 of the first day. So 1499 gives 2099: day 2,
            // hour 34 % 24 = 10, minute 59.
            At($"2026-03-{1 + (600 + minute) / 1440:00}T{(600 + minute) / 60 % 24:00}:{minute % 60:00}Z");
            return model.CanShow() ? "open" : "rests";
        }));

        // Open for 30 minutes, then again at 60. That second opening starts the long rest of 1440,
        // which ends at 1500. CanShow remembers its openings, so the minutes must ascend.
        Assert.Equal("open open rests open rests rests open", Looks(0, 20, 45, 60, 70, 1499, 1500));
        Assert.True(model.PurchaseSuccess(new() { id = 7001 }));
        // The purchase was made at minute 1500, where the clock last stood, and payCd counts from
        // there.
        Assert.Equal("rests rests open", Looks(1510, 1500 + 2879, 1500 + 2880));
        Assert.Equal((90, 1), (Wallet.GetRes(101), model.StorageEnergyPackage.PopTimes));
        // There is no window here that could show it.
        Complaints.Clear();
    }

    void Offers(string table)
    {
        Table("AdExtend/adextend", "{" + table + "}");
        AdConfigExtendConfigManager.Instance.InitConfig();
    }
}
