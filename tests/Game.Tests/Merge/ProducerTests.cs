namespace Willowmend.Game.Tests.Merge;

public sealed class ProducerTests : BoardTest
{
    [Fact]
    public void A_round_ends_and_begins_anew_after_its_rest()
    {
        Start(more: [(Bed, "\"original_count\":2")]);
        Put(Bed);
        Assert.Equal([Seed, Seed, 0], [Tap(0), Tap(0), Tap(0)]);
        Later(4);
        Assert.InRange(Board.GetLeftProductTime(0, out var progress), 359, 360);
        Assert.InRange(progress, 0.39f, 0.41f);
        Later(6);
        Assert.Equal((3, 0), (Board.GetLeftProductCount(0), Board.GetLeftProductTime(0)));
    }

    [Fact]
    public void Charges_come_back_while_the_player_is_away_but_not_without_end()
    {
        Start(more: [(Bed, "\"max_output_amount\":6,\"output_amount\":2,\"original_count\":6,\"big_smale_cd\":[10,30]")]);
        Put(Bed);
        for (var i = 0; i < 6; i++)
            Tap(0);
        Assert.Equal(0, Board.GetLeftProductCount(0));
        Later(10);
        Board.RefreshMaxStoreCount(0);
        Assert.Equal((2, 1), (Board.GetLeftProductCount(0), Board.GetBoardItem(0)!.BsIndex));
        Later(24 * 60);
        Board.RefreshMaxStoreCount(0);
        Board.RefreshMaxStoreCount(0);
        Assert.Equal((6, 0), (Board.GetLeftProductCount(0), Board.GetBoardItem(0)!.BsIndex));

        Board.GetBoardItem(0)!.BsIndex = 1;
        Board.SetNewBoardItem(0, Bed, (int)MergeItemStatus.open, RefreshItemSource.mergeOk);
        Assert.Equal(1, Board.GetBoardItem(0)!.BsIndex);
        Put(Bed);
        Assert.Equal(0, Board.GetBoardItem(0)!.BsIndex);
    }

    [Fact]
    public void What_drops_is_fixed_first_then_overdue_then_chance()
    {
        Start(more: [(Bed, "\"output_amount\":100,\"level_box_produce\":[0,13],\"Max_Drop_Interval\":[0,3]")]);
        Put(Bed);
        Assert.Equal([Seed, Flower, Seed, Seed, Sprout, Seed], [Tap(0), Tap(0), Tap(0), Tap(0), Tap(0), Tap(0)]);
    }

    [Fact]
    public void Outputs_above_the_players_level_never_drop()
    {
        Start(more: [(Bed, "\"output_amount\":100,\"outputLimit\":[1,5],\"power\":[1,1000]")]);
        Put(Bed);
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(Seed, Tap(0)));
        Saved.Home.Level = 5;
        Assert.Contains(Sprout, Enumerable.Range(0, 20).Select(_ => Tap(0)));
    }

    [Fact]
    public void The_frenzy_takes_twice_the_energy_and_drops_the_next_of_the_line()
    {
        Start(more: [(Bed, "\"energy_frenzy\":true")]);
        Put(Bed);
        var bed = GameConfigManager.Instance.GetItemConfig(Bed)!;
        Saved.Home.Energy = 1;
        Assert.Equal((1, true, Seed), (MergeManager.GetProductCost(bed), MergeManager.CanPayProduct(bed), Board.ChooseOutput(0)));
        EnergyTorrentModel.Instance.SetOpenState();
        Assert.Equal((2, false, Sprout), (MergeManager.GetProductCost(bed), MergeManager.CanPayProduct(bed), Board.ChooseOutput(0)));
        Saved.Home.UnlimitEnergyEndUTCTimeInSeconds = Time.DeviceMilliseconds / 1000 + 5;
        Assert.True(MergeManager.CanPayProduct(bed));
    }

    [Fact]
    public void The_wait_of_a_chest_stands_still_in_the_bag()
    {
        Start();
        Put(Chest);
        Assert.True(Board.IsActiveItem(0));
        var chest = Board.GetBoardItem(0)!;
        (chest.State, chest.ActiveTime) = (1, MergeManager.Now);
        Later(10);
        Assert.True(Board.IsHaveOpenBox());
        Board.PauseCd(0);
        Later(90);
        Assert.InRange(Board.GetLeftActiveTime(0), 1199, 1200);
        Board.ResumeCd(0);
        Assert.InRange(Board.GetLeftActiveTime(0), 1199, 1200);

        Later(20);
        Assert.Equal(0, Board.GetLeftActiveTime(0));
        Board.PauseCd(0);
        Board.ResumeCd(0);
        Assert.Equal(0, Board.GetLeftActiveTime(0));
    }

    [Fact]
    public void Some_things_drop_by_themselves_and_keep_what_finds_no_room()
    {
        Start();
        Put(Nest);
        Assert.True(Board.IsTimeProductInCD(0));
        Later(5);
        Assert.False(Board.IsTimeProductInCD(0));
        Assert.Equal(2, Board.GetTimeProductCount(0));
        for (var i = 0; i < 3; i++)
            Board.RecordTimeProductItem(0, Seed);
        Assert.Equal([Seed, Seed], Board.GetTimeProductItems(0));
        Board.FreeTimeProductItems(0, Seed);
        Assert.Single(Board.GetTimeProductItems(0));

        // What only newer tables know waits for them, and keeps back nothing that came after it.
        const int unknown = 999;
        Board.FreeTimeProductItems(0, Seed);
        Board.RecordTimeProductItem(0, unknown);
        Board.RecordTimeProductItem(0, unknown);
        Board.RecordTimeProductItem(0, Seed);
        Board.RefreshAllProduct();
        Assert.Equal([unknown, unknown], Board.GetTimeProductItems(0));
        Assert.Equal(Seed, Board.GetBoardItem(1)!.Id);
    }

    [Fact]
    public void A_clock_that_was_a_day_ahead_stops_nothing_once_it_is_right_again()
    {
        Start(more: [(Bed, "\"original_count\":1")]);
        Later(24 * 60);
        Put(Bed);
        Tap(0);
        Saved.Home.Energy = 40;
        var energy = EnergyModel.Instance;
        Frames(1);

        Later(-24 * 60);
        Board.Refresh((int)MergeBoardEnum.Main);
        Frames(1);
        Later(10);
        Frames(1);

        Assert.Equal((3, 45), (Board.GetLeftProductCount(0), energy.EnergyNumber()));
    }

    [Fact]
    public void Energy_comes_back_in_whole_steps_up_to_the_cap()
    {
        Start();
        Saved.Home.Energy = 40;
        var energy = EnergyModel.Instance;
        Frames(1);
        Later(10.5);
        Frames(1);
        Assert.Equal(45, energy.EnergyNumber());
        Assert.InRange(energy.LeftAutoAddEnergyTime(), 89_000, 90_000);
        Later(600);
        Frames(1);
        Assert.Equal((100, true), (energy.EnergyNumber(), energy.IsEnergyFull()));

        energy.AddEnergy(30, default);
        Later(60);
        Frames(1);
        Assert.Equal(130, energy.EnergyNumber());
        Assert.False(energy.CostEnergy(131, default));
        energy.AddEnergyUnlimitedTime(60L * 24 * 3600 * 1000, default);
        Assert.True(energy.CostEnergy(131, default));
        Assert.Equal(130, energy.EnergyNumber());

        // The clock was two months ahead when endless energy was taken.
        Later(-120 * 24 * 60);
        Frames(1);
        Assert.InRange(energy.EnergyUnlimitedLeftTime(), 59L * 24 * 3600 * 1000, 60L * 24 * 3600 * 1000);
    }

    [Fact]
    public void What_newer_tables_take_off_a_producers_list_stays_away()
    {
        Start(more: [(Bed, "\"output_amount\":100,\"output\":[11,12,13],\"power\":[1,0,0],\"Max_Drop_Interval\":[0,3,5]")]);
        Put(Bed);
        for (var i = 0; i < 5; i++)
            Tap(0);
        Start(more: [(Bed, "\"output_amount\":100,\"Max_Drop_Interval\":[0,3]")]);
        Assert.DoesNotContain(Flower, Enumerable.Range(0, 12).Select(static _ => Tap(0)));
    }

    /// <summary>It lay in the bag, where clocks stand still, when tables without it came.</summary>
    [Fact]
    public void A_tool_that_returns_with_its_tables_works_again()
    {
        const string fields = "\"max_output_amount\":6,\"output_amount\":2,\"original_count\":6";
        Start(more: [(Bed, fields)]);
        Put(Bed);
        Board.PutIntoBag(0);
        Table("merge/mergeitem", $$"""[{"id":{{Exp}},"in_line":9,"level":1,"type":6,"next_level":-1}]""");
        GameConfigManager.Instance.InitConfigs();
        Board.Refresh(0);
        Board.UseBgItem(0, 0);
        Board.RemoveBoardItem(0);

        Start(more: [(Bed, fields)]);
        Board.Refresh(0);
        Board.UseRewardItem(0);
        for (var i = 0; i < 6; i++)
            Tap(0);
        Later(600);
        Board.RefreshMaxStoreCount(0);
        Assert.Equal(6, Board.GetLeftProductCount(0));
    }
}
