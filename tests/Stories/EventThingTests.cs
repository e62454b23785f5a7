namespace Willowmend.Stories;

/// <summary>Things on the board that an event collects, from the merge that leaves one to the end of the event.</summary>
public class EventThingTests : BoardStory
{
    const string Tile = "Prefabs/Merge/MergeMermaid";
    const int Sprout = 1002, Doll = 50001, Present = 50002, Banana = 30101, Cell = 24;

    bool isOver;
    int points, shown;

    public EventThingTests()
    {
        TableEntries.Instance.Add(Tile, () => !isOver);
        MergeFinds.Instance.Add(static made => made.id is Sprout or Present ? Banana : -1);
        BoardThings.Instance.Add(MergeItemType.climbTreeBanana, new(Tile, () => !isOver, Use, () => isOver) { IsWanted = () => !isOver });
        Hand.Wait(1);

        Action<SceneObject> Use(TableMergeItem row)
        {
            points += row.value;
            return tile => shown += tile.IsActive ? row.value : 0;
        }
    }

    static int[] Bananas => [.. Board.Grids.Where(grid => grid.id == Banana).Select(grid => grid.index)];

    [Fact]
    public void A_merge_leaves_one_and_a_tap_counts_it_on_the_table()
    {
        List<ThingsMerged> told = [];
        EventDispatcher.Instance.AddEventListener<ThingsMerged>(told.Add);
        Drag(30, 32);
        Assert.Equal([new(Sprout, 1001, 32)], told);
        var cell = Assert.Single(Bananas);
        Assert.False(Model.IsCanSold(Banana));

        Hand.Wait(1);
        Tap(cell);
        Tap(cell);
        Assert.Equal((1, 0), (points, shown));
        Assert.Empty(Bananas);
        Hand.Wait(1.5);
        Assert.Equal(1, shown);
    }

    [Fact]
    public void What_a_merge_leaves_beside_a_chest_does_not_come_out_of_it()
    {
        Put(Cell, Doll);
        Put(Cell + 1, Doll);
        Drag(Cell + 1, Cell);

        Assert.Single(Bananas);
        Assert.Equal(GameConfigManager.Instance.GetItemConfig(Present)!.output_amount, Model.GetLeftProductCount(Cell));
    }

    [Fact]
    public void All_of_them_leave_when_the_event_is_over()
    {
        Put(Cell, Banana);
        Give(Banana, 2);
        Model.AddVipBagItem(new() { Id = Banana, State = (int)MergeItemStatus.open });
        isOver = true;
        Tap(Cell);
        Tap(Cell);
        Assert.Equal((0, Banana), (points, Seen(Cell)));

        UIManager.Instance.CloseWindow(UINameConst.MergeMain);
        UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain);
        Hand.Wait(1);
        Assert.Empty(Bananas);
        Assert.Equal((0, 0), (Model.GetRewardCount(), Model.GetVipBagCount()));
        AssertBooksBalance();
    }
}
