namespace Willowmend.Stories;

/// <summary>The monkey's visit, from its announcement to what he threw down while nobody looked.</summary>
public class ClimbTreeStories
{
    const int Banana = 30101, Pineapple = 30103, Cell = 24;
    const string Main = "UIClimbTreeMain", Owed = "UIPopupActivityUnCollectReward";

    static ClimbTreeModel Tree => ClimbTreeModel.Instance;
    static ClimbTreeConfigManager Tables => ClimbTreeConfigManager.Instance;

    [Fact]
    public void Bananas_lead_the_monkey_to_the_top_through_a_restart_and_each_level_pays_once()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "spring", now, days: 6);
        var before = Purse();
        game.EnterVillage();
        Visit.Meet(game, "UIClimbTreeStart");
        game.Press("UIClimbTreeStart/Root/Button");
        game.WaitFor(() => game.CanTouch(Main + "/Root/Button"), "the tree");
        game.Press(Main + "/Root/Button");
        game.WaitFor(() => game.Scene == StatusType.Game, "the board");

        MergeManager.Instance.SetNewBoardItem(Cell, Pineapple, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        var points = GameConfigManager.Instance.GetItemConfig(Pineapple)!.value;
        game.Wait(1);
        var board = MergeMainController.Instance!.MergeBoard;
        board.SelectFocus(Cell, isMergeAnim: false, isPlayAnim: false);
        board.Grids[Cell].board!.DoUseItem();
        game.WaitFor(() => game.Read("MergeMain/Root/TaskList/Viewport/Content/Visits/Events/MergeClimbTree(Clone)/Slider/Text").StartsWith($"{points}/"), "the tile to count");
        Assert.Equal((points, 0), (Tree.TotalScore, Tree.CurScore));

        // The program ends in the middle of the second level.
        Tree.AddScore(30 - points);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeMain);
        game.WaitFor(() => Tree.CurLevel == 1, "the first level");
        using var later = Visit.Again(game, now += TimeSpan.FromDays(1));
        Visit.Announce(Tables, "spring", now.AddDays(-1), days: 6);
        Assert.Equal(30, Tree.TotalScore);
        later.EnterVillage();
        Visit.SendAway(later);
        later.Press("UIHomeMain/Root/Views/MainGroup/LeftGroup/ClimbTree");
        later.WaitFor(() => later.CanTouch(Main + "/Root/ButtonClose"), "the monkey to arrive");
        Assert.Equal((2, "5/20"), (Tree.CurLevel, later.Read($"{Main}/Root/Scroll View/Viewport/Content/SliderNum")));
        AssertPaid(before, levels: 2);

        later.Press(Main + "/Root/ButtonClose");
        Tree.AddScore(1000);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeMain);
        later.WaitFor(() => Tree.CurLevel == Tree.MaxLevel, "the top");
        var tree = later.See(Main + "/Root/Scroll View/Viewport/Content")!;
        later.WaitFor(() => tree.Find("Monkey")!.Position == tree.Find("Lookout")!.Position, "the crow's nest");
        later.WaitFor(() => later.See(Main) == null, "the window to leave");
        AssertPaid(before, levels: 8);
        Assert.Equal($"{Story.Owned((int)UserData.ResourceId.Energy)}", later.Read("UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup1/Text"));
        Assert.False(Tree.IsOpened());
        Assert.False(Tree.OfferRest());

        Visit.Announce(Tables, "autumn", now, days: 6);
        Assert.Equal((true, 0, 0, false), (Tree.IsOpened(), Tree.TotalScore, Tree.CurLevel, Tree.OfferRest()));
    }

    /// <summary>Newer tables have brought the top down to him.</summary>
    [Fact]
    public void What_lies_at_the_top_is_seen_to_fall_also_when_the_monkey_sits_there_already()
    {
        const string Prize = Main + "/Root/Scroll View/Viewport/Content/RewardGroup/8/ItemGroup";
        using var game = Story.AtHome();
        Visit.Announce(Tables, "spring", game.Runtime.Clocks.DeviceTime, days: 3);
        var top = Tables.ClimbTreeList[^1];
        (Tree.Record.IsShowStartView, Tree.Record.TotalScore, Tree.Record.LastScore) = (true, top.score + 10, top.score + 10);
        Visit.Announce(Tables, "spring", game.Runtime.Clocks.DeviceTime, days: 3);
        Visit.SendAway(game);
        Story.Gives(top.rewardId, top.rewardNum, () =>
        {
            UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeMain);
            game.Wait(0.2);
            Assert.True(IsLying());
            game.WaitFor(() => !IsLying(), "the monkey to throw it down");
            return true;
        }, "the top");
        game.WaitFor(() => game.See(Main) == null, "the window to leave");
        Assert.False(Tree.IsOpened());

        bool IsLying() => (game.See(Prize) ?? game.See(Prize + "Static")) != null;
    }

    /// <summary>The player has found the tree by its button.</summary>
    [Fact]
    public void Who_knows_the_monkey_is_not_told_of_him()
    {
        using var game = Story.AtTheDoor();
        Visit.Announce(Tables, "spring", game.Runtime.Clocks.DeviceTime, days: 6);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeMain);
        game.Wait(1);
        UIManager.Instance.CloseWindow(UINameConst.UIClimbTreeMain, destroy: true);
        game.EnterVillage();
        Assert.DoesNotContain("UIClimbTreeStart", Visit.SendAway(game));
    }

    [Fact]
    public void What_nobody_saw_him_throw_waits_after_the_end_and_is_given_once()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "spring", now, days: 1);
        Tree.Record.IsShowStartView = true;
        Tree.AddScore(50);
        MergeManager.Instance.AddRewardItem(Banana, 3);
        var before = Purse();

        using var later = Visit.Again(game, now.AddDays(2));
        Visit.Announce(Tables, "autumn", now.AddDays(2), days: 1);
        Tree.Record.IsPreOpen = true;
        Tree.AddScore(10);
        later.EnterVillage();
        Visit.Meet(later, Owed);
        // A run that ends meanwhile was not offered.
        later.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(2);
        later.Press(Owed + "/Root/Button");
        AssertPaid(before, levels: 3);

        later.Wait(1);
        later.Press("UIPopupReward/Root/getRward");
        Visit.SendAway(later);
        Assert.Null(later.See(Owed));
        later.EnterBoard();
        SceneFsm.mInstance.BackHome();
        Visit.Meet(later, Owed);
        later.Press(Owed + "/Root/Button");
        later.Wait(1);
        later.Press("UIPopupReward/Root/getRward");
        later.Wait(3);
        Assert.False(Tree.OfferRest());
        Assert.True(Tree.IsCanClearBananas());
    }

    /// <summary>In the last hours of his visit.</summary>
    [Fact]
    public void A_clock_that_is_ahead_for_a_moment_takes_no_bananas()
    {
        using var game = Story.AtTheDoor();
        Visit.Announce(Tables, "spring", game.Runtime.Clocks.DeviceTime, days: 0.2);
        Tree.Record.IsShowStartView = true;
        game.EnterVillage();
        game.EnterBoard();
        MergeManager.Instance.SetNewBoardItem(Cell, Banana, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        game.Wait(2);
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromHours(8);
        game.Wait(3);
        game.Runtime.Clocks.DeviceShift -= TimeSpan.FromHours(8);
        game.Wait(2);
        Assert.Equal((true, Banana), (Tree.IsOpened(), MergeManager.Instance.GetBoardItem(Cell)?.Id));
    }

    /// <summary>That evening his visit seems to be over, as Biscuit's does, and the board is tidied.</summary>
    [Fact]
    public void An_evening_with_a_clock_that_is_ahead_takes_no_bananas_and_no_bones()
    {
        const int Bone = 20101;
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Announce(now);
        Tree.Record.IsShowStartView = true;
        MergeManager.Instance.SetNewBoardItem(Cell, Pineapple, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        MergeManager.Instance.AddRewardItem(Bone, 2);
        using var evening = Visit.Again(game, now.AddDays(9));
        evening.EnterVillage();
        Visit.SendAway(evening);
        evening.EnterBoard();
        Assert.Equal((false, 0), (MergeManager.Instance.IsBoardItemExist(Cell), Story.Owned(Bone)));

        using var later = Visit.Again(evening, now.AddDays(1));
        for (var time = 0; time < 2; time++)
            Announce(now);
        later.EnterVillage();
        Visit.SendAway(later);
        later.EnterBoard();
        Assert.Equal((1, 2), (Story.Owned(Pineapple), Story.Owned(Bone)));

        static void Announce(DateTimeOffset from)
        {
            Visit.Announce(Tables, "spring", from, days: 5);
            Visit.Announce(DogHopeConfigManager.Instance, "friday", from, days: 5);
        }
    }

    [Fact]
    public void He_can_say_goodbye_himself()
    {
        using var game = Story.AtHome();
        Visit.Announce(Tables, "spring", game.Runtime.Clocks.DeviceTime, days: 1);
        Tree.AddScore(50);
        Assert.False(Tree.SayGoodbye());
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(2);

        Assert.True(Tree.SayGoodbye());
        game.Press("UIPopupClimbTreeEnd/Root/Button");

        Assert.False(Tree.SayGoodbye());
    }

    [Fact]
    public void A_broken_table_keeps_only_its_own_event_closed()
    {
        using var game = Story.AtTheDoor();
        var now = game.Runtime.Clocks.DeviceTime;
        Visit.Announce(Tables, "spring", now, days: 6, """{"climbtreeconfig":[{"id":1,"level":2,"score":5,"rewardId":[102],"rewardNum":[1]}],"bananaitemconfig":[{"id":1,"name":"appear_rate"}]}""");
        Assert.Contains("level: Rows must count from 1", Assert.Single(game.Complaints));
        game.ForgetComplaints();
        Assert.False(Tree.IsOpened());

        Visit.Announce(Tables, "summer", now, days: 6);
        Assert.True(Tree.IsOpened());
    }

    static Dictionary<int, int> Purse() => Tables.ClimbTreeList.SelectMany(static level => level.rewardId).Distinct().ToDictionary(static id => id, Story.Owned);

    static void AssertPaid(Dictionary<int, int> before, int levels)
    {
        foreach (var (id, count) in before)
            Assert.Equal((id, count + Tables.ClimbTreeList.Take(levels).Sum(level => level.rewardId.Zip(level.rewardNum).Where(reward => reward.First == id).Sum(static reward => reward.Second))), (id, Story.Owned(id)));
    }
}
