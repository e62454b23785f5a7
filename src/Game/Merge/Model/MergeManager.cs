/// <summary>
/// The model of the merge board. The board lives in the save: every change of a cell is a change of the save, and is told to
/// whoever listens to <see cref="CellChanged"/> before the call returns.
/// </summary>
public partial class MergeManager : Manager<MergeManager>
{
    public const int BOARD_WIDTH = 7;
    public const int BOARD_HEIGHT = 9;

    readonly ClassObjectPool<StorageMergeItem> mergeItemPool = new(10, () => new StorageMergeItem());
    ulong lastLook;

    /// <summary>The number of the board that is played.</summary>
    public int MergeBoardID { get; private set; }

    /// <summary>False for who has just come to the door, as after another player has left.</summary>
    public bool HasBoard => Boards.ContainsKey(MergeBoardID);

    /// <summary>The board that is played.</summary>
    public StorageMergeBoard storageBoard => Boards.TryGetValue(MergeBoardID, out var board) ? board : Missing();

    static StorageDictionary<int, StorageMergeBoard> Boards => Saved.Game.MergeBoards;
    static GameConfigManager Tables => GameConfigManager.Instance;
    static MergeConfigManager Rules => MergeConfigManager.Instance;
    IEnumerable<StorageMergeItem> AllItems => new[] { storageBoard.Items, storageBoard.Bags, storageBoard.VipBags, storageBoard.Rewards }.SelectMany(list => list);

    /// <summary>All that the player can use, wherever it lies.</summary>
    public IEnumerable<StorageMergeItem> Owned => storageBoard.Items.Where(IsOpen).Concat(storageBoard.Bags).Concat(storageBoard.VipBags).Concat(storageBoard.Rewards);

    static ulong NowMilliseconds => APIManager.Instance.GetServerTime();

    /// <summary>Whole seconds on the server; all clocks of the board run by them.</summary>
    public static ulong Now => NowMilliseconds / 1000;

    /// <summary>Makes a board the played one, creates it if it is new, and mends what the tables no longer know.</summary>
    public void Refresh(int boardID)
    {
        if (boardID is (int)MergeBoardEnum.Main or (int)MergeBoardEnum.ZirerAr)
            InitMergeBoard(boardID);
        mergeItemCountsDirty = true;
        ReMapOldIds();
        SetClocksBack();
        InitRecordGetItems();
    }

    /// <summary>Takes a thing off the board that no table knows. It returns with tables that do.</summary>
    public void LetSleep(int index)
    {
        RemoveBoardItem(index, out var unknown);
        storageBoard.Asleep.Add(unknown);
    }

    /// <summary>Empties a board; the next refresh lays it out anew.</summary>
    public void ClearMerBoard(int boardID) => Boards[boardID].Clear();

    protected override void InitImmediately() => Refresh((int)MergeBoardEnum.Main);

    static StorageMergeBoard Missing() => throw new InvalidOperationException("There is no merge board yet.");

    /// <summary>Notices a clock that is set back while the board is in use.</summary>
    void WatchClock()
    {
        if (Now < lastLook)
            SetClocksBack();
        lastLook = Now;
    }

    /// <summary>Lays out a new board, and those cells that a damaged save has lost.</summary>
    void InitMergeBoard(int id)
    {
        MergeBoardID = id;
        if (!Boards.TryGetValue(id, out var board) || board.Items.Count == 0)
            Boards[id] = board = new() { BagCapacity = Tables.BagList.Count(row => row.CointCost < 1) };
        (board.Width, board.Height) = (BOARD_WIDTH, BOARD_HEIGHT);
        // Somebody may ask for the board before the tables are there. It is laid out when they are.
        for (var i = board.Items.Count; i < BOARD_WIDTH * BOARD_HEIGHT && Tables.MergeItemList.Count > 0; i++)
        {
            board.Items.Add(id == (int)MergeBoardEnum.Main ? MakeMainItem(i) : MakeZirerArItem(i));
            SetOrginalStoreCount(board.Items[i].Id, i, 0);
        }
    }

    static StorageMergeItem MakeMainItem(int index) => index < Tables.BoardGridList.Count && Tables.BoardGridList[index] is var row
        ? new() { Id = row.itemId, State = row.state }
        : new() { Id = -1 };

    static StorageMergeItem MakeZirerArItem(int index)
    {
        if (index >= Tables.ZirerArBoardGridList.Count)
            return new() { Id = -1 };
        var row = Tables.ZirerArBoardGridList[index];
        var waits = Rules.GetItemType(row.itemId) == MergeItemType.hamaster;
        return new() { Id = row.itemId, State = waits ? (int)MergeItemStatus.time : row.state, UnlockState = row.unlockstate };
    }

    /// <summary>
    /// Lets things that the tables do not know sleep, and puts the last thing of the experience line in their place. They return with
    /// tables that know them, as on a device with a newer version: into that place, or into the reward box if the player has used it up.
    /// </summary>
    void ReMapOldIds()
    {
        if (Rules.GetLevelItem(MergeItemType.exp, -1) is not { } standIn)
            return;
        foreach (var item in AllItems)
            if (item.Id > 0 && Tables.GetItemConfig(item.Id) == null)
            {
                // A bubble is nobody's yet, and bursts with what is in it.
                if (!IsBubble(item))
                    storageBoard.Asleep.Add(item.Copy());
                (item.Id, item.StandsFor) = (standIn.id, item.Id);
            }
            else if (item.Id == standIn.id && Tables.GetItemConfig(item.StandsFor) != null)
            {
                if (!IsBubble(item) && storageBoard.Asleep.FindIndex(asleep => asleep.Id == item.StandsFor) is >= 0 and var index)
                    storageBoard.Asleep.RemoveAt(index);
                (item.Id, item.StandsFor) = (item.StandsFor, 0);
                AddShowedItemId(item.Id);
            }
        foreach (var item in storageBoard.Asleep.FindAll(static item => Tables.GetItemConfig(item.Id) != null))
        {
            storageBoard.Asleep.Remove(item);
            if (!IsOpen(item))
                item.State = (int)MergeItemStatus.open;
            AddRewardItem(item, 1);
        }
    }

    /// <summary>A stamp in the future is from a clock that was ahead, and counts as now: nothing rests until that time has come.</summary>
    void SetClocksBack()
    {
        var now = Now;
        foreach (var item in AllItems)
        {
            item.ProductTime = Math.Min(item.ProductTime, now);
            item.TimProductTime = Math.Min(item.TimProductTime, now);
            item.InCdTime = Math.Min(item.InCdTime, now);
            item.ActiveTime = Math.Min(item.ActiveTime, now);
            item.OpenTime = Math.Min(item.OpenTime, now);
        }
    }
}
