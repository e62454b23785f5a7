using Gameplay;
using ZorvanSDK.Network.BI;
using ZorvanSDK.Storage;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>
/// Somebody who plays the game by its own rules and tables, only without its windows: serves the neighbours, mends the
/// village, merges what nobody asked for, taps the producer that an order needs, and leaves when nothing is left to do.
/// </summary>
public sealed partial class SimulatedPlayer : IDisposable
{
    /// <summary>How much longer everything takes on the first visit, and later.</summary>
    const double NewHand = 1.7, UsedHand = 1.3;

    /// <summary>The first visit of a day, so that the last one is over before midnight.</summary>
    static readonly TimeSpan firstVisit = new(8, 30, 0);

    /// <summary>Seconds between two looks at what has changed by itself.</summary>
    const int Look = 5;

    readonly Runtime runtime;
    readonly bool isOwn;
    readonly PlayerKind kind;
    readonly Random chance;
    readonly DateTimeOffset start;
    readonly HashSet<int> seen = [];

    /// <summary>When each order came, and how often each tool was tapped.</summary>
    readonly Dictionary<int, DateTimeOffset> since = [];
    readonly Dictionary<int, int> tapped = [];
    HashSet<int> given = [];
    int taps, served, earned, thrown;
    double waiting, hand = NewHand;

    /// <param name="content">Holds the tables.</param>
    public SimulatedPlayer(PlayerKind kind, int seed, AssetLibrary content) : this(kind, seed, new Runtime { Random = new(seed) })
    {
        isOwn = true;
        runtime.Device.Network = NetworkState.None;
        runtime.Clocks.DeviceShift = firstVisit - Now.TimeOfDay;
        start = Now;
        runtime.Assets.Add(content);
        SampleGame.Begin();
        UILoginController.GiveStartingWallet();
        // Nobody will ask for his save or his reports, and writing them takes half of the time.
        (StorageManager.Instance.Enabled, BIManager.Instance.Enabled) = (false, false);
    }

    /// <summary>Sits down at a game that runs already.</summary>
    public SimulatedPlayer(PlayerKind kind, int seed, Runtime game)
    {
        (this.kind, chance, runtime) = (kind, new(seed), game);
        start = Now;
    }

    /// <summary>What comes before each visit, such as the way through the village.</summary>
    public Action? Arrives { get; init; }

    /// <summary>Minutes spent in the game.</summary>
    public double Played { get; private set; }

    public int Day => (int)(Now - start).TotalDays + 1;

    public Diary Diary { get; } = new();

    DateTimeOffset Now => runtime.Clocks.DeviceTime;

    static int Coins => UserData.Instance.GetRes((int)UserData.ResourceId.Coin);
    static int Energy => EnergyModel.Instance.EnergyNumber();
    static int Free => Board.GetEmptBoardItemCount();
    static MergeManager Board => MergeManager.Instance;
    static TaskModuleManager Orders => TaskModuleManager.Instance;
    static GameConfigManager Tables => GameConfigManager.Instance;
    static MergeConfigManager Rules => MergeConfigManager.Instance;

    public void Dispose()
    {
        if (isOwn)
            runtime.Dispose();
    }

    /// <summary>The diary of somebody who plays for some days and leaves.</summary>
    public static Diary PlayDays(PlayerKind kind, int seed, int days, AssetLibrary content, EventCalendar events)
    {
        using var player = new SimulatedPlayer(kind, seed, content) { Arrives = events.Come };
        for (var day = 0; day < days; day++)
            player.PlayDay();
        return player.Diary;
    }

    /// <summary>The visits of a day.</summary>
    public void PlayDay()
    {
        const double Pause = 240;
        var morning = Now;
        taps = 0;
        served = 0;
        earned = 0;
        thrown = 0;
        given = [];
        for (var visit = 1; visit <= kind.Visits; visit++)
        {
            var came = Now;
            Arrives?.Invoke();
            // Time passes here in steps of its own.
            Orders.CancelRepeat(nameof(Orders.InvokeUpdate));
            TakePresents();
            Learn();
            Play(kind.Minutes);
            VisitEvents();
            NoteEvents();
            if (visit == kind.Visits)
                Diary.Days.Add(new(taps, served, earned, thrown, Free, Diary.Places.Count, ExperenceModel.Instance.GetLevel(), given, Orders.CurTaskList.Select(DaysOf).DefaultIfEmpty().Max()));
            Away((visit < kind.Visits ? came.AddMinutes(Pause) : morning.AddDays(1)) - Now);
        }
    }

    /// <summary>Plays until there is nothing left to do or the time is over.</summary>
    public void Play(double minutes)
    {
        for (var end = Played + minutes; Played < end;)
        {
            var before = Coins;
            if (Move() is not { } seconds)
            {
                Diary.FirstRest = Math.Min(Diary.FirstRest, Played);
                return;
            }
            earned += Math.Max(0, Coins - before);
            Pass(seconds * hand);
        }
    }

    /// <summary>Lets time pass in the game, in steps in which nothing happens unseen.</summary>
    void Pass(double seconds)
    {
        Played += seconds / 60;
        for (waiting += seconds; waiting >= Look; waiting -= Look)
        {
            runtime.Frame(Look);
            Orders.InvokeUpdate();
            Board.RefreshAllProduct();
            BurstBubbles();
        }
    }

    /// <summary>Nobody here pays for what is in a bubble.</summary>
    static void BurstBubbles()
    {
        foreach (var bubble in BoardSense.Cells(static item => MergeManager.IsBubble(item)))
            if (Board.GetBubbleLeftCdTime(bubble.Index) < 1)
                Board.Burst(bubble.Index, isWanted: false);
    }

    void Away(TimeSpan time)
    {
        hand = UsedHand;
        runtime.Frame(time.TotalSeconds);
        // What came by itself, such as an order of another day, is there when the player comes back.
        Orders.InvokeUpdate();
    }

    /// <summary>How long an order has waited.</summary>
    double DaysOf(StorageTaskItem order)
    {
        since.TryAdd(order.Id, Now);
        return (Now - since[order.Id]).TotalDays;
    }

    /// <summary>Sees whether all that the orders ask for can be made.</summary>
    void LookAtOrders()
    {
        if (Orders.CurTaskList.All(order => !seen.Add(order.Id)))
            return;
        var (lines, have) = (WithinReach(), Board.GetMergeItemCounts());
        foreach (var order in Orders.CurTaskList)
            foreach (var id in order.ItemIds.Where(id => !have.ContainsKey(id)))
                if (Tables.GetItemConfig(id) is { } thing && (!lines.Contains(thing.in_line) || BoardSense.IsOutgrown(thing, have.Keys)))
                    Diary.Impossible.Add($"order {order.Id} asks for {id} on day {Day}");
    }

    /// <summary>The lines that producers lead to, by way of further ones too: those that are there, also as parts or in boxes, and those that the next level brings.</summary>
    static HashSet<int> WithinReach()
    {
        var makers = Tables.MergeItemList.Where(static row => Rules.IsCanProductItem(row)).Select(static row => row.in_line).ToHashSet();
        var lines = BoardSense.Cells(static _ => true).Select(static cell => cell.Item.Id)
            .Concat(Enumerable.Range(0, Board.GetRewardCount()).Select(static i => Board.GetRewardItem(i).Id))
            .Concat(ExperenceModel.Instance.GetCurrentLevelConfig()?.reward ?? [])
            .Select(static id => Tables.GetItemConfig(id)?.in_line ?? 0).Where(makers.Contains).ToHashSet();
        for (var before = 0; before < lines.Count;)
        {
            before = lines.Count;
            foreach (var row in Tables.MergeItemList)
                if (lines.Contains(row.in_line))
                    lines.UnionWith(row.output.Append(row.out_death).Select(static id => Tables.GetItemConfig(id)?.in_line ?? 0));
        }
        return lines;
    }
}
