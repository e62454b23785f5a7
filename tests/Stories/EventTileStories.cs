namespace Willowmend.Stories;

/// <summary>Events on the table over the board count what comes in.</summary>
public class EventTileStories
{
    const string Table = "MergeMain/Root/TaskList/Viewport/Content/", Card = Table + "MergeTaskItem(Clone)";

    [Fact]
    public void Two_orders_and_a_half_stay_in_sight_whatever_visits()
    {
        using var game = Story.AtHome();
        foreach (var kind in (ReadOnlySpan<EventConfigManager>)[DogHopeConfigManager.Instance, CoinRushConfigManager.Instance, GarageCleanupConfigManager.Instance])
            Visit.Announce(kind, kind.FileName, game.Runtime.Clocks.DeviceTime, days: 6);
        UserData.Instance.AddRes((int)UserData.ResourceId.Coin, 10_000, default);
        UserData.Instance.AddRes(50001, 1, default);
        TaskModuleManager.Instance.AddTask(new[] { 109, 110, 111 }.Select(static id => TaskConfigManager.Instance.GetTableTaskConfig(id)!));
        game.EnterBoard();
        game.WaitFor(() => game.See(Tile("MergeGarageCleanup")) != null && game.See(Table + "Visits/Presents/RewardBtn") != null, "the visitors");
        game.Wait(1);

        var cards = Enumerable.Range(0, 3).Select(static i => Interface.ToScreen(MergeTaskTipsController.Instance!.GetTaskItemByIndex(i)!.Object.Position)).ToList();
        var visitor = Interface.ToScreen(game.See(Tile("MergeGarageCleanup"))!.Position);
        Assert.True(cards[0].X - visitor.X > 115, "Something stands before the first order");
        Assert.True(cards[2].X < Layout.Width + 2, $"The third order stands at {cards[2].X}");
    }

    [Fact]
    public void One_tap_too_many_on_the_reward_box_meets_the_box()
    {
        const string Box = Table + "Visits/Presents/RewardBtn";
        using var game = Story.AtHome();
        Visit.Announce(DogHopeConfigManager.Instance, "walk", game.Runtime.Clocks.DeviceTime, days: 6);
        UserData.Instance.AddRes(50001, 1, default);
        game.EnterBoard();
        Visit.SendAway(game);
        while (MergeManager.Instance.GetRewardCount() > 0)
            game.Press(Box);
        game.Press(Box);
        game.Wait(0.5);
        Assert.Null(UIManager.Instance.GetTopPopUp());
        game.WaitFor(() => game.See(Box) == null, "the empty box to go");
    }

    [Fact]
    public void The_monkey_counts_every_point_and_takes_what_is_too_much_to_the_next_level()
    {
        using var game = Story.AtHome();
        Begin(ClimbTreeModel.Instance, """{"climbtreeconfig":[{"id":1,"level":1,"score":5,"rewardId":[102],"rewardNum":[1]},{"id":2,"level":2,"score":15,"rewardId":[101,201],"rewardNum":[1,1]}],"bananaitemconfig":[{"id":1,"name":"appear_rate"}]}""");
        ClimbTreeModel.Instance.Record.IsShowStartView = true;
        var tile = Find<MergeClimbTree>(game, "MergeClimbTree");
        Assert.Equal("0/5", Read(tile));

        tile.PerformAddValue(7, 0.3f);
        game.Wait(0.5);
        Assert.Equal("7/5", Read(tile));
        Assert.NotNull(game.See(Tile("MergeClimbTree") + "/Finish"));

        ClimbTreeModel.Instance.AddScore(7);
        ClimbTreeModel.Instance.Climb(5);
        tile.InitUI();
        Assert.Equal("2/10", Read(tile));
        Assert.Null(game.See(Tile("MergeClimbTree") + "/Finish"));
    }

    /// <summary>Newer tables have brought the second level down to him.</summary>
    [Fact]
    public void The_monkey_climbs_as_far_over_the_board_as_in_his_tree()
    {
        const string Close = "UIClimbTreeMain/Root/ButtonClose";
        using var game = Story.AtHome();
        Begin(ClimbTreeModel.Instance, Levels(20));
        ClimbTreeModel.Instance.Record.IsShowStartView = true;
        ClimbTreeModel.Instance.AddScore(15);
        ClimbTreeModel.Instance.Climb(15);
        Begin(ClimbTreeModel.Instance, Levels(12));
        var tile = Find<MergeClimbTree>(game, "MergeClimbTree");
        game.Press(Tile("MergeClimbTree"));
        game.WaitFor(() => game.CanTouch(Close), "the monkey to arrive");
        Assert.Equal("3/38", Read(tile));

        static string Levels(int second) => $$"""
            {"climbtreeconfig":[{"id":1,"level":1,"score":5,"rewardId":[102],"rewardNum":[1]},{"id":2,"level":2,"score":{{second}},"rewardId":[102],"rewardNum":[1]},
              {"id":3,"level":3,"score":50,"rewardId":[102],"rewardNum":[1]}],"bananaitemconfig":[{"id":1,"name":"appear_rate"}]}
            """;
    }

    [Fact]
    public void Biscuit_fills_a_stage_to_its_end_and_goes_on_with_the_next()
    {
        using var game = Story.AtHome();
        Begin(DogHopModel.Instance, """{"doghopereward":[{"Id":1,"Score":10,"RewardId":[102],"RewardNum":[80]},{"Id":2,"Score":30,"RewardId":[102],"RewardNum":[80]}]}""");
        var tile = Find<MergeDogHope>(game, "MergeDog");
        var record = DogHopModel.Instance.Record;
        (record.TotalScore, record.CurIndex) = (14, 1);

        var isDone = false;
        tile.UpdateText(newScore: 14, subNum: 6, wereFull: 0, areFull: 1, 0.3f, () => isDone = true);
        game.Wait(0.35);
        Assert.Equal(("10/10", false), (Read(tile, "Text"), isDone));
        game.WaitFor(() => isDone, "the rewards to fly");
        Assert.Equal("4/20", Read(tile, "Text"));
    }

    [Fact]
    public void The_hens_show_how_far_a_stage_is_and_what_waits()
    {
        using var game = Story.AtHome();
        Begin(EasterModel.Instance, """{"easterconfig":[{"Id":1}],"easterreward":[{"Id":1,"Score":10,"RewardId":[102],"RewardNum":[80]},{"Id":2,"Score":30,"RewardId":[102],"RewardNum":[80]}]}""");
        var record = Saved.Home.Easter.GetOrAdd(EasterModel.Instance.StorageKey);
        record.IsShowStartView = true;
        var tile = Find<MergeEaster>(game, "MergeEaster");
        Assert.Null(game.See(Tile("MergeEaster") + "/RedPoint"));

        (record.TotalScore, record.CurIndex) = (30, 1);
        tile.UpdateText(newScore: 30, subNum: 30, wereFull: 0, areFull: 2, 0.3f);
        game.Wait(0.5);
        Assert.Equal("Max", Read(tile));
        Assert.NotNull(game.See(Tile("MergeEaster") + "/RedPoint"));
    }

    [Fact]
    public void The_lost_purse_is_emptied_once()
    {
        using var game = Story.AtHome();
        Begin(CoinRushModel.Instance, """{"coinrushtaskconfig":[{"Id":1,"Level":1,"Coin":1,"RewardId":[101],"RewardNum":[1]}],"preheatconfig":[{"Id":1}],"lastrewardconfig":[{"Id":1,"RewardId":[101],"RewardNum":[40]}]}""");
        UserData.Instance.AddRes(102, 1, default);
        var gems = UserData.Instance.GetRes(101);
        Find<MergeCoinRush>(game, "MergeCoinRush");
        game.Press(Tile("MergeCoinRush") + "/Button");
        game.WaitFor(() => game.See(Tile("MergeCoinRush")) == null, "the purse to go");
        Assert.Equal(gems + 40, UserData.Instance.GetRes(101));
    }

    [Fact]
    public void The_piggy_bank_comes_for_the_gems_of_an_order_and_goes()
    {
        using var game = Story.AtHome();
        UIPopupPigBoxController.OpenSample();
        UIManager.Instance.CloseWindow(UINameConst.UIPopupPigBox, destroy: true);
        const string Pig = "MergeMain/Root/PigBoxIcon";

        // The player has left before the order was shown to its end.
        MergeMainController.Instance!.PigBoxController.Collect(Vector3.Zero);
        game.EnterBoard();
        Assert.Null(game.See(Pig));

        MergeMainController.Instance.PigBoxController.Collect(Vector3.Zero);
        game.Wait(1.8);
        Assert.Equal($"+{PigBankModel.Instance.GetAdPigBankTable()!.Value}", game.Read(Pig + "/TextGroup"));
        game.Wait(2);
        Assert.Equal(0, game.See(Pig)!.LocalScale.X, 2);
    }

    [Fact]
    public void Orders_tell_when_the_mermaid_pays_twice()
    {
        using var game = Story.AtHome();
        Begin(MultipleScoreModel.Instance, """{"multiplescore":[{"id":1,"influenceFunction":[1],"multiple":[2]}]}""");
        DecoManager.Instance.FindNode(MermaidModel.Instance.Unlock.Needed)!.Buy();
        SampleGame.Announce(MermaidModel.Instance, hours: 99);
        MermaidModel.Instance.StartActivity();
        game.EnterBoard();
        game.WaitFor(() => game.See(Card + "/MermaidIcon") != null, "the mermaid's mark");
        Assert.Equal("X2", game.Read(Card + "/MermaidIcon/Double"));
    }

    static void Begin(IActivity model, string config)
    {
        Saved.Home.Level = 99;
        foreach (var order in Enumerable.Range(9_000_000, 999))
            TaskModuleManager.Instance.StorageTaskGroup.CompletedTaskIds[order] = order;
        EnergyTorrentModel.Instance.RecordShowStart();
        var now = APIManager.Instance.GetServerTime();
        model.InitFromServerData(new() { ActivityId = "test", StartTime = now - 1, EndTime = now + 100_000_000, Config = config });
    }

    static string Tile(string name) => $"{Table}Visits/Events/{name}(Clone)";

    /// <summary>Goes to the board, where the event has its tile.</summary>
    static T Find<T>(Story game, string name) where T : Component
    {
        game.EnterBoard();
        game.WaitFor(() => game.See(Tile(name)) != null, name);
        return game.See(Tile(name))!.Get<T>()!;
    }

    static string Read(Component tile, string label = "Slider/Text") => tile.Object.Find(label)!.Get<Label>()!.Text;
}
