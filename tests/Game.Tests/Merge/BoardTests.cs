namespace Willowmend.Game.Tests.Merge;

public sealed class BoardTests : BoardTest
{
    [Fact]
    public void A_new_board_lies_as_the_table_says_and_a_saved_one_stays()
    {
        Start("""{"id":1,"itemId":11,"state":1},{"id":2,"itemId":12,"state":-1}""");

        Assert.Equal((63, 2), (Board.GetBoardCount(), Board.GetBagCapacity()));
        Assert.Equal((Seed, true), (Board.GetBoardItem(0)!.Id, Board.IsOpen(0)));
        Assert.True(Board.IsBox(1));
        Assert.Equal(61, Board.GetEmptBoardItemCount());

        Board.GetBoardItem(0)!.Id = 999;
        Board.AddVipBagItem(new StorageMergeItem { Id = 998, State = 1 });
        Board.Refresh(0);
        Assert.Equal((Exp, Exp), (Board.GetBoardItem(0)!.Id, Board.GetVipBagItem(0).Id));

        // Newer tables know what only they can.
        Assert.Equal(998, Board.GetVipBagItem(0).StandsFor);
        Board.GetVipBagItem(0).StandsFor = Flower;
        Board.Refresh(0);
        Assert.Equal((Exp, Flower, true), (Board.GetBoardItem(0)!.Id, Board.GetVipBagItem(0).Id, Board.IsShowedItemId(Flower)));

        // What a damaged save has lost is laid out anew.
        Board.storageBoard.Items.RemoveRange(1, 62);
        Board.Refresh(0);
        Assert.Equal((63, Exp, true), (Board.GetBoardCount(), Board.GetBoardItem(0)!.Id, Board.IsBox(1)));
    }

    [Fact]
    public void What_only_newer_tables_know_returns_with_them_also_where_its_stand_in_was_used()
    {
        const int used = 997, kept = 998;
        Start();
        Put(used, kept);
        (Board.GetBoardItem(0)!.StoreMax, Board.GetBoardItem(0)!.State) = (5, (int)MergeItemStatus.locked);
        Board.Refresh(0);
        Assert.Equal((Exp, Exp), (Board.GetBoardItem(0)!.Id, Board.GetBoardItem(1)!.Id));
        Board.RemoveBoardItem(0);
        Board.Refresh(0);
        Assert.Equal(0, Board.GetRewardCount());

        Table("merge/mergeitem", $$"""[{"id":{{Exp}},"in_line":9,"type":6,"next_level":-1},{"id":{{used}},"in_line":1,"type":1},{"id":{{kept}},"in_line":1,"type":1}]""");
        GameConfigManager.Instance.InitConfigs();
        for (var start = 0; start < 2; start++)
        {
            Board.Refresh(0);
            Assert.Equal((-1, kept, 1), (Board.GetBoardItem(0)!.Id, Board.GetBoardItem(1)!.Id, Board.GetRewardCount()));
            Assert.Equal((used, 5, true), (Board.GetRewardItem(0).Id, Board.GetRewardItem(0).StoreMax, MergeManager.IsOpen(Board.GetRewardItem(0))));
        }
    }

    [Fact]
    public void Room_is_found_ring_by_ring()
    {
        Start();
        Assert.Equal((24, 7), (Board.FindEmptyGrid(24), Board.FindEmptyGrid(-1)));
        Put([.. Enumerable.Repeat(Seed, 63)]);
        Assert.Equal((-1, -1), (Board.FindEmptyGrid(0), Board.GetSudokuEmptIndex(24)));
        Assert.True(Board.MergeBoardIsFull());

        Board.RemoveBoardItem(62);
        Assert.Equal(62, Board.FindEmptyGrid(0));
        foreach (var index in new[] { 16, 32, 18 })
            Board.RemoveBoardItem(index);
        Assert.Equal((18, 32), (Board.GetSudokuEmptIndex(24), Board.FindEmptyGrid(24)));
    }

    [Fact]
    public void Every_change_is_told_before_the_call_returns()
    {
        Start();
        var told = new List<string>();
        EventDispatcher.Instance.AddEventListener<CellChanged>(cell => told.Add($"{cell.Board} {cell.Index} {cell.OldIndex} {cell.Source} {cell.Id} {cell.OldId}"));
        Board.SetNewBoardItem(3, Seed, 1, RefreshItemSource.product, 5);
        Board.RemoveBoardItem(3);
        Assert.Equal(["0 3 5 product 11 -1", "0 3 -1 remove 11 -1"], told);
    }

    [Fact]
    public void Orders_take_the_first_usable_things_or_none()
    {
        Start();
        Put(Sprout, Seed, Seed, Sprout, Seed);
        Board.GetBoardItem(1)!.State = (int)MergeItemStatus.locked;
        Board.Refresh(0);
        var needs = new Dictionary<int, int> { [Seed] = 2, [Sprout] = 1 };

        Assert.Equal([0, 2, 4], Board.GetTaskCompleteItemIndex(needs));
        Assert.False(Board.Consume(new Dictionary<int, int> { [Seed] = 3 }));
        Assert.True(Board.Consume(needs));
        Assert.Equal([false, true, false, true, false], Enumerable.Range(0, 5).Select(Board.IsBoardItemExist));
    }

    [Fact]
    public void Orders_leave_a_board_alone_that_is_not_played()
    {
        Start();
        Put(Seed);
        Board.Refresh((int)MergeBoardEnum.ZirerAr);
        Put(Sprout, Seed);

        Assert.False(Board.Consume(new Dictionary<int, int> { [Seed] = 1 }, (int)MergeBoardEnum.Main));
        Assert.Equal((Sprout, Seed), (Board.GetBoardItem(0)!.Id, Board.GetBoardItem(1)!.Id));
    }

    [Fact]
    public void Rewards_queue_up_each_on_its_own()
    {
        Start();
        Board.AddRewardItem(Seed, 2);
        Board.AddRewardItem(Sprout, 1);
        Assert.Equal([Seed, Seed, Sprout], Enumerable.Range(0, 3).Select(i => Board.GetRewardItem(i).Id));
        Assert.NotSame(Board.GetRewardItem(0), Board.GetRewardItem(1));

        Saved.Home.Level = 5;
        Board.AddRewardItem(Flower, 1);
        Assert.Equal(Flower, Board.GetRewardItem(0).Id);
        Assert.True(Board.IsGetItem(Flower));
    }

    [Fact]
    public void A_line_that_is_over_turns_into_something_else_or_goes()
    {
        Start(more: [(Seed, "\"recovery_item\":13")]);
        Put(Seed, Sprout, Bed);
        Board.AddRewardItem(Seed, 2);
        Board.AddBagItem(Board.GetRewardItem(1).Copy());
        Board.RePlaceAllItemByLine(1);
        Assert.Equal((Flower, -1, Bed), (Board.GetBoardItem(0)!.Id, Board.GetBoardItem(1)!.Id, Board.GetBoardItem(2)!.Id));
        Assert.Equal((Flower, Flower, Flower), (Board.GetRewardItem(0).Id, Board.GetRewardItem(1).Id, Board.GetBagItem(0).Id));
    }

    [Theory]
    [InlineData(15)]
    [InlineData(27)]
    [InlineData(54)]
    public void Of_a_hundred_merges_as_many_make_a_bubble_as_the_table_says(int percent)
    {
        Start(more: [(Seed, $"\"bubble_rate\":[{percent}]"), (Sprout, "\"day_bubble_count\":5")]);
        Runtime.Random = new EachInTurn();
        Assert.Equal(percent, Enumerable.Range(0, 100).Count(_ => Board.IsCanOccurBubble(Seed, Sprout)));
    }

    [Fact]
    public void Bubbles_keep_to_the_limits_of_the_day()
    {
        Start(more: [(Seed, "\"bubble_rate\":[100]"), (Sprout, "\"day_bubble_count\":5")]);
        Assert.True(Board.IsCanOccurBubble(Seed, Sprout));
        Assert.False(Board.IsCanOccurBubble(Sprout, Flower));
        Board.RecordBubbleInfo(Sprout);
        Assert.False(Board.IsCanOccurBubble(Seed, Sprout));
        Later(5);
        Assert.True(Board.IsCanOccurBubble(Seed, Sprout));
        Board.RecordBubbleInfo(Sprout);
        Later(6);
        Assert.False(Board.IsCanOccurBubble(Seed, Sprout));
        Later(24 * 60);
        Assert.True(Board.IsCanOccurBubble(Seed, Sprout));

        Board.SetNewBoardItem(0, Sprout, (int)MergeItemStatus.bubble, RefreshItemSource.mergeBubble);
        Later(0.5);
        Board.PauseAllCdTime();
        Later(10);
        Board.ResumAllCdTime();
        Assert.InRange(Board.GetBubbleLeftCdTime(0), 29, 30);
        Later(0.5);
        Assert.Equal(0, Board.GetBubbleLeftCdTime(0));
    }

    [Fact]
    public void A_full_bar_of_experience_brings_a_level_and_gifts()
    {
        Start();
        Saved.Home.Exp = 130;
        ExperenceModel.Instance.LevelUp();
        Assert.Equal((2, 30, 3), (ExperenceModel.Instance.GetLevel(), Saved.Home.Exp, Board.GetRewardCount()));
        ExperenceModel.Instance.LevelUp();
        Saved.Home.Exp = 900;
        Assert.Equal((true, 1f, false), (ExperenceModel.Instance.IsMaxLevel(), ExperenceModel.Instance.GetPercentExp(), ExperenceModel.Instance.IsCanLevelUp()));
    }

    sealed class EachInTurn : Random
    {
        int next;

        public override int Next(int from, int to) => from + next++ % (to - from);
    }
}
