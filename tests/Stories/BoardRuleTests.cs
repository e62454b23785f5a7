namespace Willowmend.Stories;

/// <summary>Rules of the board that only some things have, played with these things.</summary>
public class BoardRuleTests : BoardStory
{
    const int FullNest = 1106, Egg = 2001, Crane = 100205, Stove = 100104, Doll = 50001, Present = 50002, Crate = 50301;
    const int Juice = 10201, Star = 10001, AtticPart = 100501, Cell = 24;

    static TableMergeItem Row(int id) => GameConfigManager.Instance.GetItemConfig(id)!;

    [Fact]
    public void A_nest_gives_an_egg_every_half_hour()
    {
        Put(Cell, FullNest);
        Hand.Wait(2);
        var eggs = Eggs();

        Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(31);
        Hand.Wait(3);

        Assert.Equal(eggs + 1, Eggs());
        AssertBooksBalance();

        // Its next one waits until something beside it is gone.
        for (var cell = 0; cell < Board.Grids.Count; cell++)
            if (cell != Cell)
                Put(cell, Juice);
        Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(31);
        Hand.Wait(3);
        Assert.Equal((0, MergeManager.TapResult.NoRoomBeside), (Eggs(), Model.Produce(Cell).Result));
        Model.RemoveBoardItem(Cell + 1);
        Assert.Equal(MergeManager.TapResult.Nothing, Model.Produce(Cell).Result);
        Hand.Wait(2);
        Assert.Equal(1, Eggs());

        static int Eggs() => Board.Grids.Count(grid => grid is { id: Egg, state: (int)MergeItemStatus.open });
    }

    [Fact]
    public void The_only_tool_of_a_line_stays_until_there_is_another_one()
    {
        const int workshop = 100206;
        Put(Cell, workshop);
        Assert.False(Model.IsCanSold(workshop));

        Give(Crane, 1);
        Assert.True(Model.IsCanSold(workshop));
    }

    [Theory]
    [InlineData(false, 3001, 3301, 3201, 3002)]
    [InlineData(true, 3002, 3302, 3202, 3003)]
    public void What_did_not_drop_for_long_drops_next_and_then_others_do_again(bool isFrenzy, int usual, int pencil, int rock, int screwdriver)
    {
        if (isFrenzy)
            EnergyTorrentModel.Instance.SetOpenState();
        Put(Cell, Crane);
        Runtime.Random = new AlwaysFirst();

        var dropped = Enumerable.Range(0, 30).Select(_ => Drop(Cell)).ToList();

        Assert.Equal((12, 15, 16), (dropped.IndexOf(pencil), dropped.IndexOf(rock), dropped.IndexOf(screwdriver)));
        Assert.Equal(26, dropped.Count(id => id == usual));
    }

    [Fact]
    public void The_last_energy_is_too_little_for_the_frenzy_and_the_player_learns_why()
    {
        EnergyTorrentModel.Instance.SetOpenState();
        EnergyModel.Instance.SetEnergy(1, false);
        Put(Cell, Crane);
        Tap(Cell);
        Tap(Cell);
        Assert.Equal(LocalizationManager.Instance.GetLocalizedString("UI_energy_frenzy"),
            Part("Root/ContentGroup/IntroduceText", UINameConst.UIPopupBuyEnergy).Get<Label>()!.Text);

        UIManager.Instance.CloseWindow(UINameConst.UIPopupBuyEnergy, destroy: true);
        EnergyTorrentModel.Instance.SetOpenState();
        Tap(Cell);

        Assert.Equal(0, EnergyModel.Instance.EnergyNumber());
    }

    [Fact]
    public void Presents_hold_no_tools_that_are_of_no_use_yet()
    {
        Put(Cell, Present);
        Runtime.Random = new EachInTurn();
        Assert.False(Gives(AtticPart));

        Saved.Home.Level = 15;
        Assert.True(Gives(AtticPart));

        static bool Gives(int id) => Enumerable.Range(0, 200).Any(_ => Model.ChooseOutput(Cell) == id);
    }

    [Fact]
    public void A_doll_begins_with_juice_and_ends_with_a_star()
    {
        Put(Cell, Doll);
        var inside = Enumerable.Range(0, Row(Doll).output_amount).Select(_ => Drop(Cell)).ToList();
        Assert.Equal((Juice, Star), (inside[0], inside[^1]));
    }

    [Fact]
    public void A_stove_rests_longer_from_time_to_time_and_its_price_with_it()
    {
        Put(Cell, Stove);
        var stove = Model.GetBoardItem(Cell)!;
        List<(int, int)> rests = [];
        for (var i = 0; i < 4; i++)
        {
            rests.Add((MergeManager.GetProductCdTime(Row(Stove), stove), MergeManager.GetCdSpeedCost(Row(Stove), stove)[1]));
            MergeManager.ResumeBuildCD(stove);
        }
        Assert.Equal([(120, 3), (240, 5), (360, 7), (120, 3)], rests);
    }

    [Fact]
    public void What_comes_out_of_a_dusty_crate_is_caught_in_webs()
    {
        var caught = Caught();
        Put(Cell, Crate);
        Tap(Cell);
        Hand.Tap(Part("Root/BottomGroup/TaskBtn/Buttons/TimeBtn"));
        Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(11);
        Hand.Wait(2);

        Tap(Cell);
        Tap(Cell);

        Assert.Equal(caught + 2, Caught());
        Hand.Wait(1.5);
        AssertBooksBalance();

        static int Caught() => Board.Grids.Count(grid => grid.id > 0 && grid.state == (int)MergeItemStatus.locked);
    }

    [Fact]
    public void The_collection_gives_a_gift_once_for_each_thing_that_has_one()
    {
        const int Tulip = 1005;
        Put(Cell, Tulip);
        var gems = Gems();
        MergeInfoView.Instance.OpenMergeInfo(Tulip);
        Hand.Wait(1);
        var cell = Part("Root/UnitList", UINameConst.UIPopupMergeInformation).Children[4];
        Assert.True(cell.Find("Gift")!.ActiveSelf);

        Hand.Tap(cell);
        Hand.Tap(cell);

        Assert.Equal((gems + 1, false), (Gems(), cell.Find("Gift")!.ActiveSelf));

        static int Gems() => UserData.Instance.GetRes((int)UserData.ResourceId.Diamond);
    }

    /// <summary>Lets a producer drop as often as the test likes, and answers what.</summary>
    static int Drop(int cell)
    {
        var output = Model.ChooseOutput(cell);
        Model.RecordProductInfo(cell, output, RefreshItemSource.product);
        return output;
    }

    sealed class AlwaysFirst : Random
    {
        public override int Next(int from, int to) => from;
    }

    sealed class EachInTurn : Random
    {
        int next;

        public override int Next(int from, int to) => from + next++ % (to - from);
    }
}
