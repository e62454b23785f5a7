using System.Text.Json.Nodes;

namespace Willowmend.Stories;

/// <summary>Whoever plays without pictures plays by the same rules.</summary>
public sealed class BoardMoveTests : RuntimeTest
{
    const int Moves = 100;

    /// <summary>For which things are shown to arrive, before a move and with it.</summary>
    const double Before = 3, Slot = 8;

    /// <summary>What lies on a new board from the start, and comes by and by, so that there is something for every kind of move.</summary>
    static readonly int[] things = [40101, 40201, 50001, 50001, 50301, 50101, 1106, 1106, 3206, 40001, 10301, 10301, 10101, 10201, 1005, 1005, 3105, 100004];

    DateTimeOffset now = new(2026, 1, 5, 9, 0, 0, TimeSpan.Zero);
    Hand? hand;

    enum Move { Unite, Produce, Use, Open, Sell, Raise, Split, Burst, Pack, Unpack }

    static MergeManager Model => MergeManager.Instance;
    static MergeBoard Board => MergeMainController.Instance!.MergeBoard;

    [Fact]
    public void A_hundred_moves_leave_the_same_save_with_pictures_and_without()
    {
        Features.RegisterComponents();
        var seen = Play(withPictures: true);
        RestartRuntime();
        var unseen = Play(withPictures: false);

        for (var i = 0; i < Moves; i++)
            Assert.True(seen[i].Save == unseen[i].Save, $"Move {i}, {seen[i].Move}: {string.Join("; ", Differences(JsonNode.Parse(seen[i].Save), JsonNode.Parse(unseen[i].Save)).Take(5))}");
        Assert.Empty(Enum.GetValues<Move>().Except(seen.Select(static state => state.Move)));
    }

    /// <summary>Each move, and the save after it.</summary>
    List<(Move Move, string Save)> Play(bool withPictures)
    {
        var (start, chance) = (now, new Random(3));
        Runtime.Clocks.FollowDevice(() => now, static () => TimeZoneInfo.Utc, () => (now - start).TotalSeconds);
        BuiltContent.AddTo(Runtime.Assets);
        SampleGame.Begin();
        SampleGame.KnowTheWay();
        SampleGame.FillOrders(200);
        (Saved.Home.Level, Saved.Common.DeviceId) = (30, "device");
        foreach (var row in GameConfigManager.Instance.MergeItemList)
        {
            row.bubble_rate = [100];
            // Who sees the board gets to know what lies there. This one knows it all.
            Model.AddShowedItemId(row.id);
        }
        foreach (var id in things.Take(Model.GetEmptBoardItemCount() - 3))
            Model.SetNewBoardItem(Model.FindEmptyGrid(0), id, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        hand = withPictures ? new(Runtime) : null;
        if (withPictures)
            UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain);
        var states = new List<(Move, string)>();
        while (states.Count < Moves)
        {
            Runtime.Random = new SameAnswer(states.Count);
            EnergyModel.Instance.SetEnergy(100, false);
            Model.AddRewardItem(things[states.Count % things.Length], 1);
            EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
            // No clock goes on while a move is made, however long that takes. Then some time passes, now and then an hour.
            LetPass(Slot * states.Count + Before);
            var move = MakeOne(states.Count, chance);
            LetPass(Slot * (states.Count + 1));
            // The balloon that flies by over the window is not the board's.
            Saved.Home.CoolTimeData.Clear();
            states.Add((move, StorageManager.Instance.ToJson()));
            now += TimeSpan.FromSeconds(states.Count % 10 == 0 ? 3700 : 5);
        }
        now = start;
        return states;
    }

    void LetPass(double until)
    {
        while (Runtime.Clocks.RealSeconds < until - 0.01)
        {
            if (hand == null)
                LookAround();
            new Hand(Runtime).Wait(Math.Min(1, until - Runtime.Clocks.RealSeconds));
        }
    }

    /// <summary>Does what the board does by itself while somebody sees it.</summary>
    static void LookAround()
    {
        Model.RefreshAllProduct();
        foreach (var cell in Cells(static cell => Model.IsBubble(cell) && Model.GetBubbleLeftCdTime(cell) < 1))
            Model.Burst(cell, isWanted: false);
    }

    /// <summary>Makes a move of the kind whose turn it is, or of the next one that is possible now.</summary>
    Move MakeOne(int turn, Random chance)
    {
        var (move, moves) = Enumerable.Range(turn, 10).Select(static kind => (Move)(kind % 10)).Select(static move => (move, Possible(move).ToList())).First(static one => one.Item2.Count > 0);
        var (cell, other) = moves[chance.Next(moves.Count)];
        if (hand == null)
            Make(move, cell, other);
        else
            Show(move, cell, other);
        return move;
    }

    static IEnumerable<(int Cell, int Other)> Possible(Move move) => move switch
    {
        Move.Unite => Pairs(Model.CanUnite),
        Move.Produce => Singles(static cell => Model.IsOpen(cell) && !Model.IsActiveItem(cell) && MergeConfigManager.Instance.IsCanProductItem(IdOf(cell)) && Model.GetLeftActiveTime(cell) == 0),
        Move.Use => Singles(static cell => Model.IsOpen(cell) && (MergeConfigManager.ResourceOf(RowOf(cell)) != UserData.ResourceId.None || RowOf(cell).type == (int)MergeItemType.timeBooster)),
        Move.Open => Singles(static cell => Model.IsActiveItem(cell) && !Model.IsHaveOpenBox()),
        Move.Sell => Singles(static cell => Model.IsOpen(cell) && Model.IsCanSold(IdOf(cell)) && !RowOf(cell).sold_confirm && Model.GetLeftActiveTime(cell) == 0),
        Move.Raise => Pairs(static (tool, cell) => Model.IsOpen(tool) && MergeConfigManager.Instance.IsOmnipoten(IdOf(tool)) && Model.CanRaise(cell)),
        Move.Split => Pairs(static (tool, cell) => Model.IsOpen(tool) && MergeConfigManager.Instance.IsSplit(IdOf(tool)) && Model.CanSplit(cell) && !Model.MergeBoardIsFull()),
        Move.Burst => Singles(Model.IsBubble),
        Move.Pack => Singles(static cell => Model.IsOpen(cell) && Model.HasBagRoom && Model.GetLeftActiveTime(cell) == 0),
        _ => Model.GetRewardCount() > 0 && !Model.MergeBoardIsFull() ? [(Model.FindEmptyGrid(0), -1)] : [],
    };

    static void Make(Move move, int cell, int other)
    {
        switch (move)
        {
            case Move.Unite: Model.Unite(cell, other); break;
            case Move.Produce: Model.Produce(cell); break;
            case Move.Use: Model.Use(cell); break;
            case Move.Open: Model.BeginToOpen(cell); break;
            case Move.Sell: Model.Sell(cell); break;
            case Move.Raise: Model.Raise(cell, other); break;
            case Move.Split: Model.Split(cell, other); break;
            case Move.Burst: Model.Burst(cell, isWanted: true); break;
            case Move.Pack: Model.PutIntoBag(cell); break;
            default: Model.UseRewardItem(cell); break;
        }
    }

    void Show(Move move, int cell, int other)
    {
        switch (move)
        {
            case Move.Unite or Move.Raise or Move.Split:
                hand!.Drag(At(cell), At(other));
                hand.Wait(1);
                if (move != Move.Unite)
                    hand.Tap(UIManager.Instance.GetUIWindow<MergeToolWindow>()!.FindObj("Root/ContentGroup/ButtonGroup/ButtonNew")!);
                break;
            case Move.Produce or Move.Use or Move.Open:
                Choose(cell);
                hand!.Tap(At(cell));
                break;
            case Move.Sell:
                Choose(cell);
                MergeMainController.Instance!.mergeClickTips.OnClickSell();
                break;
            case Move.Burst:
                Board.Grids[cell].board!.BubbleBreak();
                break;
            case Move.Pack:
                hand!.Drag(At(cell), Interface.ToScreen(Part("Root/BottomGroup/BagBtn").Position));
                break;
            default:
                hand!.Tap(Part("Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn"));
                break;
        }
    }

    void Choose(int cell)
    {
        if (Board.SelectIndex != cell)
            hand!.Tap(At(cell));
    }

    static Vector2 At(int cell) => Interface.ToScreen(Board.IndexToPosition(cell));
    static SceneObject Part(string path) => MergeMainController.Instance!.FindObj(path)!;
    static int IdOf(int cell) => Model.GetBoardItem(cell)!.Id;
    static TableMergeItem RowOf(int cell) => GameConfigManager.Instance.GetItemConfig(IdOf(cell))!;
    static List<int> Cells(Func<int, bool> isMeant) => [.. Enumerable.Range(0, Model.GetBoardCount()).Where(cell => Model.IsBoardItemExist(cell) && isMeant(cell))];
    static IEnumerable<(int, int)> Singles(Func<int, bool> isMeant) => Cells(isMeant).Select(static cell => (cell, -1));
    static IEnumerable<(int, int)> Pairs(Func<int, int, bool> areMeant) =>
        Cells(static _ => true).SelectMany(one => Cells(other => other != one && areMeant(one, other)).Select(other => (one, other)));

    static IEnumerable<string> Differences(JsonNode? one, JsonNode? other) => (one, other) switch
    {
        (JsonObject first, JsonObject second) => first.Select(static field => field.Key).Union(second.Select(static field => field.Key)).SelectMany(key => Differences(first[key], second[key])),
        (JsonArray first, JsonArray second) when first.Count == second.Count => first.Zip(second).SelectMany(static pair => Differences(pair.First, pair.Second)),
        _ => JsonNode.DeepEquals(one, other) ? [] : [$"{one?.GetPath() ?? other!.GetPath()} is {one?.ToJsonString() ?? "missing"} with pictures and {other?.ToJsonString() ?? "missing"} without"],
    };

    /// <summary>Answers the same question always in the same way, however often views ask for something in between.</summary>
    sealed class SameAnswer(int seed) : Random
    {
        public override int Next(int from, int to) => from + (int)(NextInt64(long.MaxValue) % (to - from));
        public override long NextInt64(long to) => new Random(seed).NextInt64(to);
    }
}
