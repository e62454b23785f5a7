/// <summary>
/// The garage. Each place on a shelf asks for a thing of the board. Full lines bring something more, and so does a full shelf,
/// after which the next one begins.
/// </summary>
public partial class GarageCleanupModel : TimedEvent<GarageCleanupModel, StorageGarageCleanup>, IStorePack
{
    const int AtHome = 1, MostPacks = 3;

    public IReadOnlyList<GarageCleanupConfig> Shelves => Config.GetConfig<GarageCleanupConfig>();

    /// <summary>The shelf that the player fills.</summary>
    public GarageCleanupConfig Shelf => Shelves[Math.Min(Record.Level, Shelves.Count - 1)];

    public bool IsLastShelf => Record.Level >= Shelves.Count - 1;

    /// <summary>How much of the shelf is full, from 0 to 100.</summary>
    public int Progress => 100 * GetBoard().Items.Count(IsAtHome) / GarageCleanupConfigManager.Places;

    public override UnlockRule Unlock { get; } = new("garagecleanup_unlock", UnlockRule.Measure.Orders);
    protected override EventConfigManager Config => GarageCleanupConfigManager.Instance;
    protected override StorageDictionary<string, StorageGarageCleanup> Records => Saved.Home.GarageCleanup;

    /// <summary>Runs until the last shelf is full.</summary>
    public override bool IsOpened(bool hasLog = false) => base.IsOpened(hasLog) && !IsActivityFinish(Record);

    public override void UpdateActivityState() => Record.EndTime = (long)EndTime;

    /// <summary>Testers hand in things that they do not have.</summary>
    internal bool HasAll { get; set; }

    public static bool IsActivityFinish(StorageGarageCleanup run) => run.Level > 0 && run.Level >= run.Boards.Count;

    /// <summary>How many things have come home in a run.</summary>
    public static int GetRevealNum(StorageGarageCleanup run) => run.Boards.Sum(static board => board.Items.Count(IsAtHome));

    public static bool IsAtHome(StorageGarageCleanupBoardItem place) => place.State == AtHome;

    /// <summary>Whether a thing lies on the board, ready to be brought.</summary>
    public static bool IsHave(int thing) => Instance.HasAll || MergeManager.Instance.GetMergeItemCounts().GetValueOrDefault(thing) > 0;

    /// <summary>The shelf as the player has left it; the last one when all are full.</summary>
    public StorageGarageCleanupBoard GetBoard()
    {
        var run = Record;
        if (run.Boards.Count == 0)
            BuildShelves(run);
        return run.Boards[Math.Min(run.Level, run.Boards.Count - 1)];
    }

    /// <summary>The player has heard of it.</summary>
    public void StartActivity()
    {
        if (!IsOpened())
            return;
        Record.IsShowStart = true;
        GetBoard();
    }

    /// <summary>Uncovers what the shelf asks for.</summary>
    public void RevealBoard()
    {
        GetBoard().IsReveal = true;
        BoardMarks.Refresh();
    }

    /// <summary>Pays for a shelf that has a price. False if there are not enough gems.</summary>
    public bool UnlockLevel()
    {
        const int gems = (int)UserData.ResourceId.Diamond;
        if (!UserData.Instance.CanAford(gems, PriceOf(Shelf)))
            return false;
        UserData.Instance.CosumeRes(gems, PriceOf(Shelf), new(ItemChangeReason.GarageCleanConsume));
        GetBoard().IsStart = true;
        return true;
    }

    /// <summary>What a shelf costs in gems; 0 for most.</summary>
    public static int PriceOf(GarageCleanupConfig shelf) => shelf.UnlockConsume.ElementAtOrDefault(1);

    /// <summary>Whether the shelf still lacks a thing.</summary>
    public bool IsTaskNeedItem(int thing) => Missing.Contains(thing);

    /// <summary>What the player has seen on the shelves and not brought yet.</summary>
    public IEnumerable<int> Missing => IsOpened() && Record.IsShowStart && GetBoard() is { IsReveal: true } board
        ? board.Items.Where(static place => !IsAtHome(place)).Select(static place => place.Id)
        : [];

    /// <summary>Something on the board could be brought.</summary>
    public bool IsCanGet() => IsOpened() && Record.IsShowStart && GetBoard().Items.Any(static place => !IsAtHome(place) && IsHave(place.Id));

    /// <summary>
    /// Takes the thing of a place off the board. What the place and its lines bring is the player's at once. False if the thing is not
    /// there.
    /// </summary>
    public bool TurnIn(int index)
    {
        var board = GetBoard();
        var place = board.Items[index];
        if (!IsOpened() || !board.IsReveal || !board.IsStart || IsAtHome(place) || !MergeManager.Instance.Consume(new Dictionary<int, int> { [place.Id] = 1 }) && !HasAll)
            return false;
        place.State = AtHome;
        var (rewards, lines) = (GetTurnInReward(index), GetLine(index));
        if (GameConfigManager.Instance.GetItemConfig(place.Id) is { } thing)
            GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeChangeReasonGarageCleanupConsume, thing) { isChange = true });
        var isFull = board.Items.All(IsAtHome);
        if (isFull)
            Record.Level++;
        UserData.Instance.Give(rewards, new(ItemChangeReason.GarageCleanGet), MergeEventType.MergeChangeReasonGarageCleanupGet);
        EventDispatcher.Instance.DispatchEvent(new GarageTurnedIn(index, rewards, lines));
        BoardMarks.Refresh();
        if (!isFull)
            return true;
        EventDispatcher.Instance.DispatchEvent(EventEnum.GARAGE_CLEANUP_LevelFinish);
        EventDispatcher.Instance.DispatchEvent(new ActionCounted(TaskStatisticsModel.CustomType.joinCleanGame, 1));
        return true;
    }

    /// <summary>The latest run to which the player has brought something, that is over, and of whose end he has not heard.</summary>
    public StorageGarageCleanup? EndedRun() =>
        AllRecords.FirstOrDefault(static run => run is { IsActivityEnd: false, EndTime: > 0 } && run.EndTime < (long)Now && GetRevealNum(run) > 0);

    protected override void EndActivity() => BoardMarks.Refresh();

    void BuildShelves(StorageGarageCleanup run)
    {
        foreach (var shelf in Shelves)
        {
            var board = new StorageGarageCleanupBoard { IsStart = PriceOf(shelf) == 0 };
            foreach (var place in PlacesOf(shelf.Level))
                board.Items.Add(new() { Id = place.ItemId });
            run.Boards.Add(board);
        }
    }

    IEnumerable<GarageCleanupBoard> PlacesOf(int level) => Config.GetConfig<GarageCleanupBoard>().Where(place => place.Level == level);
}

/// <summary>A thing has come home.</summary>
/// <param name="Rewards">What that brought; the player has it already.</param>
/// <param name="Lines">The places of each line that is full now.</param>
public sealed record GarageTurnedIn(int Index, IReadOnlyList<ResData> Rewards, IReadOnlyList<int[]> Lines) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.GARAGE_CLEANUP_TURNIN;
}
