/*
 * Plays orders on a merge board without a window. Begin writes the three orders and their tables,
 * loads them, refreshes the board and lets TaskModuleManager choose the open orders. The tests
 * then Put things on the board and call FillOrder, which takes the things, pays coins and opens
 * what follows. Purse, Things and CurTaskList show the outcome.
 */
using Willowmend.Game.Tests.Merge;

namespace Willowmend.Game.Tests.Tasks;

/// <summary>Orders by the rules alone: what they take and pay, what follows them, and those that make themselves.</summary>
public sealed class OrderTests : BoardTest
{
    const int Coins = (int)Gameplay.UserData.ResourceId.Coin;

    static TaskModuleManager Orders => TaskModuleManager.Instance;
    static int Purse => Gameplay.UserData.Instance.GetRes(Coins);

    public OrderTests() => Start();

    [Fact]
    public void An_order_takes_exactly_what_it_asks_for_or_nothing_at_all()
    {
        Begin();
        Put(Seed, Sprout, Flower, Flower);
        var first = Orders.GetCurTaskItem(101)!;

        // The order wants two seeds and a sprout, and one seed is missing. The sprout and the
        // first seed must stay where they are.
        Assert.Null(Orders.FillOrder(first));
        Assert.Equal((0, 4), (Purse, Things()));

        Board.SetNewBoardItem(9, Seed, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        Assert.NotNull(Orders.FillOrder(first));
        // Filling the same order again must not pay twice: 12 coins in all, and of five things
        // three are gone.
        Assert.Null(Orders.FillOrder(first));
        Assert.Equal((12, 2), (Purse, Things()));
        // Order 103 waits for both 101 and 102, so it appears after the second of them.
        Assert.Equal([102], Orders.CurTaskList.Select(order => order.Id));

        Orders.FillOrder(Orders.GetCurTaskItem(102)!);
        Assert.Equal([103], Orders.CurTaskList.Select(order => order.Id));
    }

    [Fact]
    public void Random_orders_are_drawn_from_the_group_of_another_one()
    {
        Table("task/randomtask", """[{"id":1,"group":1},{"id":2,"group":1},{"id":3,"group":2}]""");
        Begin();
        var written = TaskConfigManager.Instance;

        // Order 1 itself is filtered out, which leaves 2. Order 3 is alone in its group and is
        // returned all the same, while an unknown id gives null.
        Assert.Equal(2, Assert.Single(written.RandomTask(1, 5, isFilterId: true)!).id);
        Assert.Equal(3, Assert.Single(written.RandomTask(3, 5, isFilterId: true)!).id);
        Assert.Null(written.RandomTask(9, 5, isFilterId: true));
        Assert.Equal([1, 2], written.CreateRandomTask().Select(static order => order.group));
    }

    [Fact]
    public void Orders_that_make_themselves_go_on_where_only_hard_ones_are_left_and_never_share_an_id()
    {
        Table("task/attenuation", """[{"id":1,"dynamic_open":102,"unlock_level":1}]""");
        Table("task/tasknum", """[{"id":1,"level_max":99,"normal_task_num":3,"special_task_num":0,"hard_task_max_num":0}]""");
        // Both free orders are hard, and tasknum allows no hard ones. The easy list has to step
        // in, with orders for a single seed.
        Table("task/freenormaltask", """[{"id":1000,"price":8,"ishardTask":1},{"id":1001,"price":8,"ishardTask":1}]""");
        Table("task/easytasklist", $$"""[{"id":1,"level":99,"itemId":[{{Seed}}],"itemNum":[1],"rewardType":[102],"rewardNum":[3]}]""");
        Begin(isLast: true);
        Put(Flower);

        Orders.FillOrder(Orders.GetCurTaskItem(102)!);
        for (var i = 0; i < 30; i++)
        {
            Put(Seed);
            // Order 101 is passed over and stays open. It makes up the three together with two
            // orders that made themselves, and 30 of those plus order 102 are the 31 completed.
            Orders.FillOrder(Orders.CurTaskList.First(order => order.Id != 101));
        }

        Assert.Equal((3, 31), (Orders.CurTaskList.Count, Orders.CompleteTaskNum));
    }

    [Fact]
    public void What_waits_since_older_tables_is_asked_for_one_level_higher_once_the_tools_drop_nothing_so_small()
    {
        // The bed drops 12 and the nest 11, so the nest is the tool that can still lead to a seed.
        Start(more: [(Bed, "\"output\":[12],\"power\":[1]"), (Nest, "\"energy_frenzy\":true,\"output\":[11],\"power\":[1],\"output_cost\":[1,1],\"output_amount\":3")]);
        Begin();
        Put(Nest);
        EnergyTorrentModel.Instance.SetOpenState();
        AssertAsked(Seed);

        Put(Bed);
        // A seed in the bag is reason enough to keep asking for one; below, a nest among the
        // rewards is too. When both are gone, the seed becomes a sprout.
        Board.AddBagItem(new() { Id = Seed, State = (int)MergeItemStatus.open });
        AssertAsked(Seed);

        Board.storageBoard.Bags.Clear();
        Board.AddRewardItem(Nest, 1);
        AssertAsked(Seed);

        Board.storageBoard.Rewards.Clear();
        AssertAsked(Sprout);

        void AssertAsked(int first)
        {
            // Init chooses the items anew from the table, so an earlier change does not carry over
            // into the next check.
            Orders.Init();
            Assert.Equal([first, Sprout], Orders.GetCurTaskItem(101)!.ItemIds);
        }
    }

    /// <summary>
    /// Keys of zero or below do not count as things.
    /// </summary>
    static int Things() => Board.GetMergeItemCounts().Where(thing => thing.Key > 0).Sum(thing => thing.Value);

    /// <param name="isLast">Orders make themselves after the second one.</param>
    void Begin(bool isLast = false)
    {
        Table("task/task", $$"""
            [{"id":101,"type":1,"frontTaskIds":[-1],"free_itemId":[{{Seed}},{{Sprout}}],"free_itemNum":[2,1],"free_rewardType":[102],"free_rewardNum":[12]},
             {"id":102,"type":1,"jumpDynamic":{{(isLast ? 1 : 0)}},"frontTaskIds":[-1],"free_itemId":[{{Flower}}],"free_itemNum":[1],"free_rewardType":[102],"free_rewardNum":[20]},
             {"id":103,"frontTaskIds":[101,102],"free_itemId":[{{Seed}}],"free_itemNum":[1],"free_rewardType":[102],"free_rewardNum":[5]}]
            """);
        Table("task/taskheadspine", """[{"id":1,"spineName":"Peri"},{"id":2,"spineName":"Oona"}]""");
        TaskConfigManager.Instance.InitConfig();
        DynamicTaskConfigManager.Instance.InitConfig();
        Board.Refresh((int)MergeBoardEnum.Main);
        // Comes last, because it picks the open orders from the tables and the board set up above.
        Orders.Init();
    }
}
