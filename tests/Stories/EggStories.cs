namespace Willowmend.Stories;

/// <summary>The egg table, from the first white egg to the blossom gate.</summary>
public class EggStories
{
    const int Rabbit = 22101, Chick = 22112, HenHouse = 1010074, BlossomGate = 1010024, Cell = 24;
    const string Start = "UIEasterStart", Main = "UIEasterMain", End = "UIEasterEnd", Button = "UIHomeMain/Root/Views/MainGroup/LeftGroup/Easter", Row = Main + "/Root/ScrollView/Viewport/Content";

    static EasterModel Table => EasterModel.Instance;
    static EasterConfigManager Tables => EasterConfigManager.Instance;

    [Fact]
    public void Eggs_get_their_paint_and_are_opened_once_through_restarts()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        SampleGame.RestoreVillage(areas: 1, look: 1);
        Visit.Announce(Tables, "spring", now, days: 7);
        game.EnterVillage();
        Visit.Meet(game, Start);
        Assert.Null(game.See(Start + "/Root/Button"));
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        game.Wait(1);
        game.Press(Start + "/Root/Button");
        Assert.Equal((Rabbit, null), (MergeManager.Instance.storageBoard.Rewards[0].Id, Table.StartActivity()));
        game.WaitFor(() => game.CanTouch(Main + "/Root/ButtonGroup/GameButton"), "the table");
        Visit.SendAway(game);

        game.EnterBoard();
        Visit.SendAway(game);
        MergeManager.Instance.SetNewBoardItem(Cell, Chick, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        game.Wait(1);
        Assert.False(MergeManager.Instance.IsCanSold(Chick));
        MergeMainController.Instance!.MergeBoard.Grids[Cell].board!.DoUseItem();
        game.WaitFor(() => game.Read("MergeMain/Root/TaskList/Viewport/Content/Visits/Events/MergeEaster(Clone)/Slider/Text") == "3/20", "the tile to count");

        using var later = Visit.Again(game, now += TimeSpan.FromDays(2));
        Visit.Announce(Tables, "spring", now.AddDays(-2), days: 7);
        Reach(60);
        later.EnterVillage();
        Visit.SendAway(later);
        later.Press(Button);
        Take(later, egg: 1);
        Take(later, egg: 2);
        Assert.False(Table.IsHaveCanClaim());
        later.PressBack();

        // What is for the village is put up there at once.
        Reach(200);
        Table.Claim(Table.Eggs[2]);
        later.Press(Button);
        Take(later, egg: 4);
        Take(later, egg: 5);
        later.WaitFor(() => later.See(Main) == null && DecoManager.Instance.FindItem(HenHouse) is { IsOwned: true } house && house.Node.CurrentItem == house, "the hens to move in");

        Reach(500);
        foreach (var egg in Table.Eggs.Skip(5))
            Assert.True(Table.Claim(egg));
        Assert.Equal((false, true), (Table.IsOnTable, MergeManager.Instance.IsCanSold(Chick)));
        Visit.Announce(Tables, "next spring", now, days: 7);
        Assert.Equal((false, 0, 0, false), (Table.IsShowStart(), Table.TotalScore, Table.CurIndex, Table.IsHaveCanClaim()));
    }

    [Fact]
    public void What_was_painted_and_not_opened_is_handed_over_once_when_spring_is_over()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "spring", now.AddDays(-2), days: 9);
        Table.StartActivity();
        Reach(100);
        Table.Claim(Table.Eggs[0]);
        MergeManager.Instance.AddRewardItem(Chick, 2);

        // Nobody announces it any more.
        using var later = Visit.Again(game, now.AddDays(30));
        later.EnterVillage();
        Visit.Meet(later, End);
        var left = Table.Eggs.Skip(1).Take(2).ToList();
        Story.Gives(left.SelectMany(static egg => egg.RewardId), left.SelectMany(static egg => egg.RewardNum), () =>
        {
            later.Press(End + "/Root/Button");
            return true;
        }, "the end");
        Visit.SendAway(later);
        Assert.Null(later.See(End));

        EnergyTorrentModel.Instance.RecordShowStart();
        later.EnterBoard();
        later.WaitFor(() => later.See("UICommonTps") != null, "the board to be tidied");
        later.PressBack();
        later.Wait(1);
        Assert.Equal((0, 0), (Story.Owned(Rabbit), Story.Owned(Chick)));
    }

    /// <summary>He opens the egg with the hens each spring, and leaves the one with the gate to the end.</summary>
    [Fact]
    public void Each_spring_every_egg_holds_something_and_what_he_has_chosen_for_his_village_stays()
    {
        using var game = Story.AtHome();
        SampleGame.RestoreVillage(areas: 1, look: 1);
        DecoItem[] looks = [DecoManager.Instance.FindItem(HenHouse)!, DecoManager.Instance.FindItem(BlossomGate)!];
        for (var year = 1; year <= 3; year++)
        {
            Visit.Announce(Tables, $"spring {year}", game.Runtime.Clocks.DeviceTime.AddDays(-2), days: 7);
            Table.StartActivity();
            Reach(500);
            foreach (var egg in Table.Eggs.SkipLast(1))
                Open(() => Table.Claim(egg), $"egg {egg.Id} of year {year}");
            game.Skip(TimeSpan.FromDays(6));
            Open(() => Table.End(Table.EndedRun()!).Count == 1, $"the last egg of year {year}");
            game.Wait(1);
            if (year == 1)
                Assert.Equal(looks[1], looks[1].Node.CurrentItem);
            else
                Assert.All(looks, static look => Assert.Equal(look.Node.Config.itemList[1], look.Node.Storage.CurrentItemId));
            foreach (var look in looks)
                look.Node.ChangeItemSilence(look.Node.Config.itemList[1]);
            game.Skip(TimeSpan.FromDays(358));
        }

        void Open(Func<bool> open, string what)
        {
            var before = Goods();
            Assert.True(open() && Goods() > before, $"There is nothing in {what}");
        }

        int Goods() => looks.Count(static look => look.IsOwned) + Story.Owned(101) + Story.Owned(201) + MergeManager.Instance.GetRewardCount();
    }

    /// <summary>That evening he hears of the end, and his things leave the board.</summary>
    [Fact]
    public void An_evening_with_a_clock_that_is_ahead_takes_no_egg_and_no_rabbit()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "spring", now.AddDays(-2), days: 9);
        Table.StartActivity();
        Reach(50);
        EnergyTorrentModel.Instance.RecordShowStart();
        var gems = UserData.Instance.GetRes(101);
        using var evening = Visit.Again(game, now.AddDays(30));
        evening.EnterVillage();
        Visit.Meet(evening, End);
        evening.Press(End + "/Root/Button");
        Visit.SendAway(evening);
        evening.EnterBoard();
        evening.WaitFor(() => evening.See("UICommonTps") != null, "the board to be tidied");
        evening.PressBack();
        evening.Wait(1);
        Assert.Equal(0, Story.Owned(Rabbit));

        using var later = Visit.Again(evening, now.AddDays(1));
        for (var time = 0; time < 2; time++)
            Visit.Announce(Tables, "spring", now.AddDays(-2), days: 9);
        Assert.Equal((true, 1), (Table.IsStart(), Story.Owned(Rabbit)));
        Reach(90);
        Assert.Equal([3], Table.GetCanClaimRewards(Table.Record).Select(static egg => egg.Id));
        later.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(9);
        Assert.Equal([50002], Table.End(Table.EndedRun()!).Select(static reward => reward.id));
        Assert.Equal(gems + 3, UserData.Instance.GetRes(101));
    }

    [Fact]
    public void A_rooster_that_is_paid_when_spring_is_over_gives_his_worth_in_gems_and_none_is_sold_on_the_last_day()
    {
        using var game = Story.AtHome();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "spring", now.AddDays(-2), days: 9);
        Table.StartActivity();
        var rooster = GlobalConfigManager.Instance.GetTableShopByID(EasterPackModel.Instance.ShopId)!;
        Assert.True(EasterPackModel.Instance.CanSell);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(6.5);
        Assert.False(EasterPackModel.Instance.CanSell);

        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        // 50 cost 1.99, and he 2.99.
        Story.Gives([101, 22102], [75, 0], () => StoreModel.Instance.ForRewards(rooster), "the late payment");
    }

    [Fact]
    public void A_parcel_that_this_run_does_not_know_is_one_of_the_games_own_and_others_stay_unpaid()
    {
        using var game = Story.AtTheDoor();
        var gifts = EasterGiftConfigManager.Instance;
        Visit.Announce(gifts, "spring", game.Runtime.Clocks.DeviceTime, days: 7,
            """{"easterbundle":[{"Id":1,"ShopItemId":6012,"Name":"UI_eggs_pack2","Description":"UI_eggs_packs_text","BundleItemList":[101],"BundleItemCountList":[7]}]}""");
        var parcel = gifts.ShippedTables!.Rows<EasterBundle>()![0];
        Story.Gives(parcel.BundleItemList, parcel.BundleItemCountList, () => Buy(6011), "the old parcel");
        Story.Gives([101], [7], () => Buy(6012), "the new parcel");
        Assert.True(EasterGiftModel.Instance.Record.IsFinish);

        Assert.False(Buy(6099));
        Assert.Contains("6099", Assert.Single(game.Complaints));
        game.ForgetComplaints();
    }

    [Fact]
    public void A_parcel_counts_as_sold_that_is_paid_after_a_start_before_spring_is_announced_again()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(EasterGiftConfigManager.Instance, "spring", now, days: 7);
        using var later = Visit.Again(game, now.AddHours(1));
        Assert.True(Buy(6011));
        Visit.Announce(EasterGiftConfigManager.Instance, "spring", now, days: 7);
        Assert.Equal((false, true), (EasterGiftModel.Instance.IsCanBuyItem(6011), EasterGiftModel.Instance.IsCanBuyItem(6012)));
    }

    [Fact]
    public void Who_has_painted_all_eggs_is_offered_nothing_that_finds_more_paint()
    {
        using var game = Story.AtHome();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "spring", now.AddDays(-2), days: 9);
        Visit.Announce(EasterGiftConfigManager.Instance, "spring", now.AddDays(-2), days: 9);
        PayRebateLocalModel.Instance.Record.IsCliam = true;
        Table.StartActivity();
        Assert.Equal((true, true), (EasterPackModel.Instance.CanShow(), UIEasterPackController.CanShowUI()));
        Visit.SendAway(game);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);

        Reach(500);
        Assert.Equal((false, false), (EasterPackModel.Instance.CanShow(), UIEasterPackController.CanShowUI()));
        UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterMain);
        game.Wait(1);
        Assert.Null(game.See(Main + "/Root/ButtonGroup/BuyButton"));
    }

    static bool Buy(int row) => StoreModel.Instance.ForRewards(new() { id = row, productType = (int)StoreModel.eProductType.EasterGift });

    /// <summary>Points come in small numbers.</summary>
    static void Reach(int score)
    {
        while (Table.TotalScore < score)
            Table.AddScore(1);
    }

    static void Take(Story game, int egg)
    {
        var row = Table.Eggs[egg - 1];
        Story.Gives(row.RewardId.Where(static id => !EasterModel.IsLook(id)), row.RewardNum, () =>
        {
            game.WaitFor(() => game.See(Main) != null, "the table");
            game.Press(game.See(Row)!.GetAllBelow<EasterMainCell>().Single(cell => cell.Egg == row).Object.Find("GetButton")!);
            return Table.IsClaimed(egg);
        }, $"egg {egg}");
        game.Wait(1);
    }
}
