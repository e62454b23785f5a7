/// <summary>
/// The merge board as the player sees and touches it. It owns no thing: it shows what <see cref="MergeManager"/> holds, cell
/// by cell whenever one changes, and turns touches into calls of the model.
/// </summary>
public partial class MergeBoard : Component
{
    /// <summary>How far the corners of a dragged thing stay inside half a cell when they look for an equal one.</summary>
    const int gridSizeSub = 10;

    static readonly (int X, int Y)[] rectBorder = [(-1, 1), (1, 1), (-1, -1), (1, -1)];

    readonly List<SceneObject> eventObjectList = [];
    readonly EventListeners events = new();
    Grid[] grids = [];
    int _boardID;
    int boardWidth, boardHeight;
    Box boardRect;
    FocusLogic _focusLogic = null!;

    static MergeManager Model => MergeManager.Instance;
    static MergeConfigManager Rules => MergeConfigManager.Instance;
    static GameConfigManager Tables => GameConfigManager.Instance;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    public IReadOnlyList<Grid> Grids => grids;
    public Vector2 GridSize { get; private set; }

    /// <summary>The chosen cell, or -1.</summary>
    public int SelectIndex { get; private set; } = -1;

    /// <summary>The cell whose thing is under the finger, or -1.</summary>
    public int activeIndex { get; private set; } = -1;

    /// <summary>What all things on the board lie in.</summary>
    public SceneObject mContent { get; private set; } = null!;

    /// <summary>Takes all touches that are meant for the board.</summary>
    public SceneObject mFullShield { get; private set; } = null!;

    public void SetBoardID(int boardID) => _boardID = boardID;

    /// <summary>Adds an element of the window on which things can be dropped.</summary>
    public void AddEventObject(SceneObject area) => eventObjectList.Add(area);

    public Grid? GetGridByIndex(int index) => index >= 0 && index < grids.Length ? grids[index] : null;

    /// <summary>The first open cell with this thing.</summary>
    public Grid? GetGridById(int id) => Array.Find(grids, grid => grid.id == id && grid.state == (int)MergeItemStatus.open);

    /// <summary>All cells where the player can use this thing.</summary>
    public List<Grid> GetGridsById(int id) => [.. grids.Where(grid => grid.id == id && grid.IsUsable && grid.board != null)];

    /// <summary>Where the thing in a cell is in the world; zero for an empty cell.</summary>
    public Vector3 GetGridPosition(int index) => GetGridTransform(index)?.Position ?? Vector3.Zero;
    public SceneObject? GetGridTransform(int index) => GetGridByIndex(index)?.board?.Object;

    /// <summary>The middle of a cell on the board.</summary>
    public Vector3 IndexToPos(int index) =>
        new(boardRect.Min + new Vector2(index % boardWidth + 0.5f, index / boardWidth + 0.5f) * GridSize, 0);

    /// <summary>The middle of a cell in the world.</summary>
    public Vector3 IndexToPosition(int index) => mContent.PointToWorld(IndexToPos(index));

    /// <summary>The cell under a point of the board, or -1. Points just left of and below the board still count as on it.</summary>
    public int PosToIndex(Vector3 pos)
    {
        var column = (int)((pos.X - boardRect.Min.X) / GridSize.X);
        var row = (int)((pos.Y - boardRect.Min.Y) / GridSize.Y);
        return column >= 0
            && column < boardWidth
            && row >= 0
            && row < boardHeight
            && Math.Abs(pos.Z) < 1 ? column + row * boardWidth : -1;
    }

    /// <summary>The cell that a thing dragged to a point is meant for: one with the same thing if it touches one.</summary>
    public int FindSameIndex(Vector3 pos, int index)
    {
        if (GetGridByIndex(index) is { id: >= 0 } dragged)
            foreach (var (x, y) in rectBorder)
            {
                var corner = pos + new Vector3(x * ((int)(GridSize.X / 2) - gridSizeSub), y * ((int)(GridSize.Y / 2) - gridSizeSub), 0);
                if (GetGridByIndex(PosToIndex(corner)) is { board: not null, IsUsable: true } touched && touched != dragged && touched.id == dragged.id)
                    return touched.index;
            }
        return PosToIndex(pos);
    }

    /// <summary>The cells of the square ring at this distance.</summary>
    public List<int> FindNearGrid(int index, int near)
    {
        var found = new List<int>();
        var (column, row) = (index % MergeManager.BOARD_WIDTH, index / MergeManager.BOARD_WIDTH);
        for (var k = -near; k <= near; k++)
        {
            Add(column - near, row - k);
            Add(column + near, row + k);
            Add(column + k, row + near);
            Add(column - k, row - near);
        }
        return found;

        void Add(int x, int y)
        {
            var cell = y * MergeManager.BOARD_WIDTH + x;
            if (IsInArea(x, y) && cell != index && !found.Contains(cell))
                found.Add(cell);
        }
    }

    public static bool IsInArea(int x, int y) => x is >= 0 and < MergeManager.BOARD_WIDTH && y is >= 0 and < MergeManager.BOARD_HEIGHT;

    /// <summary>Brings the clocks, lights and marks of all things up to date.</summary>
    public void RefreshGridsStatus()
    {
        foreach (var grid in grids)
            grid.board?.RefreshAllStatus();
    }

    /// <summary>Marks what the orders ask for, and points out other things.</summary>
    public void RefreshTask(BaseEvent? happened = null)
    {
        for (var i = 0; i < grids.Length; i++)
            RefreshGridState(i);
        AutoTips(isRestore: false);
    }

    protected override void Created()
    {
        (boardWidth, boardHeight) = (Model.GetBoardWidth(), Model.GetBoardHeight());
        var main = Object.Find("Main")!;
        (mContent, mFullShield) = (main.Find("Content")!, main.Find("FullShield")!);
        _focusLogic = main.Find("Focus")!.GetOrAdd<FocusLogic>();
        boardRect = mContent.Rect!.Local;
        GridSize = boardRect.Size / new Vector2(boardWidth, boardHeight);
        eventObjectList.Add(mContent);
        ListenToTouches();
        InitGrids(boardWidth * boardHeight);

        (Model.ShowLeaving, Model.LetGo) = (ShowLeaving, LetGo);
        events.Add<CellChanged>(OnRefresh);
        events.Add(EventEnum.TASK_REFRESH, RefreshTask);
        events.Add(MergeEvent.MERGE_BOARD_MARKS, RefreshTask);
        events.Add(MergeEvent.MERGE_BORAD_REFRESH_ENERGY_TORREND, RefreshEnergyTorrendState);
        events.Add(EventEnum.TablesRead, _ => ShowNewRows());
        events.Add<ItemSold>(sold => GetGridByIndex(sold.Index)?.board?.OnSellItem());
    }

    protected override void Activated()
    {
        Settle();
        RefreshTask();
        Repeat(nameof(RefreshAllProduct), 1, 1, RefreshAllProduct);
    }

    protected override void Deactivated()
    {
        ForgetTouch();
        mergeTipList.Clear();
        CancelRepeat(nameof(RefreshAllProduct));
    }

    protected override void Destroyed()
    {
        events.Clear();
        foreach (var grid in grids)
            Release(grid);
    }

    void InitGrids(int count)
    {
        grids = new Grid[count];
        for (var i = 0; i < count; i++)
            grids[i] = new(i);
        for (var i = 0; i < count; i++)
            RefreshGrid(i, RefreshItemSource.notDeal, -1, -1, autoTips: false);
    }

    void OnRefresh(CellChanged cell)
    {
        if (cell.Board == _boardID)
            RefreshGrid(cell.Index, cell.Source, cell.OldIndex, cell.OldId, autoTips: true);
    }

    void LetGo()
    {
        RestoreInput();
        UIManager.Instance.CloseWindow(UINameConst.UIPopupMergePackage);
    }

    /// <summary>Lets a thing shrink away before the model takes it off the board. One that nobody sees just goes.</summary>
    async Task ShowLeaving(int index)
    {
        if (IsActive && grids[index].board is { } view)
            await view.Leave();
    }

    void RefreshEnergyTorrendState(BaseEvent happened)
    {
        foreach (var grid in grids)
            grid.board?.UpdateData(isInitImages: true);
    }
}
