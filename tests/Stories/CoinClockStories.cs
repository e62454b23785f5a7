namespace Willowmend.Stories;

/// <summary>The coin clock, from the first coin to what lies below its dome.</summary>
public class CoinClockStories
{
    const int Coins = 102, Gems = 101;
    const string Tile = "MergeMain/Root/TaskList/Viewport/Content/Visits/Events/MergeCoinRush(Clone)", Tube = "UICoinRushTaskCompleted", Owed = "UIPopupActivityUnCollectReward";

    static CoinRushModel Clock => CoinRushModel.Instance;
    static CoinRushConfigManager Tables => CoinRushConfigManager.Instance;

    [Fact]
    public void Coins_fill_the_tubes_through_a_restart_and_each_gives_once()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "tuesday", now, days: 3);
        game.EnterVillage();
        Visit.SendAway(game);
        game.EnterBoard();
        Visit.SendAway(game);
        Earn(59, tubes: 0);
        game.Press(Tile);
        game.WaitFor(() => game.See("UICoinRushMain") != null, "the clock");
        Assert.Equal("59/60", game.Read("UICoinRushMain/Root/Scroll View/Viewport/Content/Task/Normal/Slider"));
        game.Press("UICoinRushMain/Root/CloseButton");

        // Three tubes at once show one after the other.
        Earn(241, tubes: 3);
        foreach (var coins in (string[])["60/60", "150/150", "300/300"])
            game.WaitFor(() => game.See(Tube) != null && game.Read(Tube + "/Root/Normal/Slider") == coins, coins);
        game.WaitFor(() => game.See(Tube) == null, "the last one to leave");
        Assert.Equal("3/10", game.Read(Tile + "/Slider"));

        using var later = Visit.Again(game, now += TimeSpan.FromDays(1));
        Visit.Announce(Tables, "tuesday", now.AddDays(-1), days: 3);
        later.EnterVillage();
        Visit.SendAway(later);
        Earn(Clock.Tubes[^1].Coin - Clock.CollectCoinCount, tubes: 7);
        later.EnterBoard();
        var gems = Story.Owned(Gems);
        later.Press(Tile + "/Button");
        Assert.Equal(gems + 50, Story.Owned(Gems));
        later.WaitFor(() => later.See(Tile) == null, "the clock to leave");
        Assert.Equal((false, false), (Clock.IsOpened(), Clock.OfferRest()));

        Visit.Announce(Tables, "saturday", now, days: 3);
        Assert.Equal((true, 0), (Clock.IsOpened(), Clock.Level));
    }

    [Fact]
    public void What_lies_below_the_dome_waits_after_the_end_and_locks_nobody_out_of_the_next_run()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "tuesday", now, days: 3);
        UserData.Instance.AddRes(Coins, Clock.Tubes[^1].Coin, default);

        using var later = Visit.Again(game, now += TimeSpan.FromDays(4));
        Visit.Announce(Tables, "saturday", now.AddHours(1), days: 3);
        Assert.False(Clock.IsOpened());
        later.EnterVillage();
        Visit.Meet(later, Owed);
        var gems = Story.Owned(Gems);
        later.Press(Owed + "/Root/Button");
        Assert.Equal(gems + 50, Story.Owned(Gems));
        later.Wait(1);
        later.Press("UIPopupReward/Root/getRward");
        later.Wait(3);
        later.Runtime.Clocks.DeviceShift += TimeSpan.FromHours(2);
        Assert.Equal((false, true, 0), (Clock.OfferRest(), Clock.IsOpened(), Clock.Level));
    }

    [Fact]
    public void Who_is_busy_when_the_clock_stops_is_not_disturbed()
    {
        using var game = Story.AtTheDoor();
        Visit.Announce(Tables, "tuesday", game.Runtime.Clocks.DeviceTime, days: 1);
        game.EnterVillage();
        Visit.SendAway(game);
        game.EnterBoard();
        UserData.Instance.AddRes(Coins, Clock.Tubes[^1].Coin, default);
        Visit.SendAway(game);
        game.Press("MergeMain/Root/BottomGroup/BackBtn");
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
        Visit.SendAway(game);

        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(2);
        game.Wait(3);
        Assert.Null(game.See(Owed));
        game.PressBack();
        Visit.Meet(game, Owed);
    }

    [Fact]
    public void A_tube_that_gives_coins_fills_the_next_one_and_none_gives_twice()
    {
        using var game = Story.AtHome();
        Announce(days: 3, 10, 20);
        Earn(10, tubes: 2);
        Earn(10, tubes: 0);
        Assert.Equal((2, 35), (Clock.Level, Clock.CollectCoinCount));

        // Newer tables want more.
        Announce(days: 4, 40, 90);
        Earn(10, tubes: 0);
        Assert.True(Clock.IsMaxLevel);

        void Announce(int days, int first, int second) => Visit.Announce(Tables, "tuesday", game.Runtime.Clocks.DeviceTime, days, $$"""
            {"coinrushtaskconfig":[{"Id":1,"Level":1,"Coin":{{first}},"RewardId":[102],"RewardNum":[15]},{"Id":2,"Level":2,"Coin":{{second}},"RewardId":[101],"RewardNum":[1]}],
             "preheatconfig":[{"Id":1}],"lastrewardconfig":[{"Id":1,"RewardId":[102],"RewardNum":[5]}]}
            """);
    }

    [Fact]
    public void What_is_sold_and_taken_back_fills_no_tube()
    {
        const int Hyacinth = 1006, Cell = 24;
        const string Buttons = "MergeMain/Root/BottomGroup/TaskBtn/Buttons/";
        using var game = Story.AtHome();
        Visit.Announce(Tables, "tuesday", game.Runtime.Clocks.DeviceTime, days: 3);
        game.EnterBoard();
        Visit.SendAway(game);
        MergeManager.Instance.SetNewBoardItem(Cell, Hyacinth, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        game.Wait(1);
        game.Tap(Interface.ToScreen(MergeMainController.Instance!.MergeBoard.IndexToPosition(Cell)));

        game.Press(Buttons + "SellBtn");
        game.Press("UIPopupMergeWarning/Root/ContentGroup/SellButton");
        Assert.Equal(8, Clock.CollectCoinCount);
        game.Wait(1);
        game.Press(Buttons + "UndoBtn");
        Assert.Equal(0, Clock.CollectCoinCount);
    }

    [Fact]
    public void The_full_coin_clock_always_says_that_it_can_be_emptied()
    {
        using var game = Story.AtHome();
        Visit.Announce(Tables, "tuesday", game.Runtime.Clocks.DeviceTime, days: 3);
        UserData.Instance.AddRes(Coins, Clock.Tubes[^1].Coin, default);
        game.EnterBoard();
        Visit.SendAway(game);
        for (var second = 0; second < 12; second++)
        {
            game.Wait(1);
            Assert.NotNull(game.See(Tile + "/Button"));
            Assert.Null(game.See(Tile + "/TimeGroup"));
        }
    }

    /// <summary>Earns coins that fill so many tubes more.</summary>
    static void Earn(int coins, int tubes)
    {
        var filled = Clock.Tubes.Skip(Clock.Level).Take(tubes).ToList();
        Story.Gives([Coins, .. filled.SelectMany(static tube => tube.RewardId)], [coins, .. filled.SelectMany(static tube => tube.RewardNum)], () =>
        {
            UserData.Instance.AddRes(Coins, coins, default);
            return true;
        }, $"{coins} coins");
    }
}
