using System.Diagnostics.CodeAnalysis;

namespace Willowmend.Stories;

/// <summary>A player at the merge board of a new game, who has energy and the real content.</summary>
public abstract class BoardStory : RuntimeTest
{
    protected BoardStory(string? dataFolder = null) : base(dataFolder)
    {
        Features.RegisterComponents();
        Enter();
        EnergyModel.Instance.SetEnergy(100, false);
    }

    protected Hand Hand { get; private set; }
    protected static MergeManager Model => MergeManager.Instance;
    protected static MergeBoard Board => MergeMainController.Instance!.MergeBoard;

    /// <summary>What the player sees in a cell.</summary>
    protected static int Seen(int cell) => Board.Grids[cell].id;

    /// <summary>Where a cell is on the screen.</summary>
    protected static Vector2 At(int cell) => Interface.ToScreen(Board.IndexToPosition(cell));

    protected static SceneObject Part(string path, string window = UINameConst.MergeMain) => UIManager.Instance.GetOpenedWindowByPath(window)!.FindObj(path)!;
    protected static Vector2 Place(SceneObject part) => Interface.ToScreen(part.Position);

    protected static void Put(int cell, int id, MergeItemStatus state = MergeItemStatus.open) =>
        Model.SetNewBoardItem(cell, id, (int)state, RefreshItemSource.rewards);

    /// <summary>Puts new things into the reward box, whose button shows them at once.</summary>
    protected static void Give(int id, int count)
    {
        Model.AddRewardItem(id, count);
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
    }

    protected void Drag(int from, int to)
    {
        Hand.Drag(At(from), At(to));
        Hand.Wait(0.4);
    }

    protected void Tap(int cell)
    {
        Hand.Tap(At(cell));
        Hand.Wait(0.1);
    }

    /// <summary>Ends the program and starts it again with what it left on the disk, at the same time of day.</summary>
    protected void StartAgain()
    {
        var now = Runtime.Clocks.DeviceTime;
        StorageManager.Instance.SaveToLocal();
        Runtime.Preferences.Save();
        RestartRuntime();
        Runtime.Clocks.DeviceShift = now - Runtime.Clocks.DeviceTime;
        Enter();
    }

    [MemberNotNull(nameof(Hand))]
    void Enter()
    {
        BuiltContent.AddTo(Runtime.Assets);
        SampleGame.Begin();
        SampleGame.KnowTheWay();
        Assert.NotNull(UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain));
        Hand = new(Runtime);
        Hand.Wait(1);
    }

    /// <summary>The save and the screen tell the same of every cell, and the counts are those of the cells.</summary>
    internal static void AssertBooksBalance()
    {
        var counts = new Dictionary<int, int>();
        for (var i = 0; i < Board.Grids.Count; i++)
        {
            var (grid, item) = (Board.Grids[i], Model.GetBoardItem(i)!);
            Assert.Equal((i, item.Id, item.State), (grid.index, grid.id, item.Id < 0 ? item.State : grid.state));
            Assert.Equal(item.Id > 0, grid.board != null);
            if (grid.board is { } view)
                Assert.Equal((i, item.Id), (view.index, view.id));
            if (MergeManager.IsOpen(item) && item.Id > 0)
                counts[item.Id] = counts.GetValueOrDefault(item.Id) + 1;
        }
        Assert.Equal(counts.OrderBy(pair => pair.Key), Model.GetMergeItemCounts().Where(pair => pair.Key > 0).OrderBy(pair => pair.Key));
    }
}
