/// <summary>Keeps the cells as the model has them: which thing lies where, and how it got there.</summary>
public partial class MergeBoard
{
    const string ItemPath = "Prefabs/Merge/Item1";
    const int PoolCapacity = 120;

    /// <summary>Two pictures become one: this is when the new one takes the place of the old one.</summary>
    const float MergeSwapSeconds = 0.17f;
    const float WaveStepSeconds = 0.05f;
    const float GuideSeconds = 0.1f;
    const int WaveRings = 7;

    /// <summary>The views of all things; boards share them.</summary>
    static readonly PerRuntime<SimpleGameObjectPool> itemPool = new(MakePool);

    /// <summary>The things that are still on their way; they stay above those at rest.</summary>
    readonly HashSet<MergeBoardItem> _doAnimationList = [];

    Routine _dealyGuide = Routine.Ended;

    /// <summary>Shows which orders ask for the thing in a cell.</summary>
    public void RefreshGridState(int index)
    {
        if (grids[index].board is not { } view || !Model.IsOpen(index) || !Model.IsBoardItemExist(index))
            return;
        view.SetDailyTaskStatus(false);
        view.SetOrderTaskStatus(false);
        var id = grids[index].id;
        var orders = TaskModuleManager.Instance;
        var isNeeded = orders.IsTaskNeedItem(id);
        view.SetTaskStatus(isNeeded, orders.IsCompleteTaskByItem(id));
        view.ShowEventMarks(isNeeded ? -1 : id);
    }

    /// <summary>The tables were read anew: each thing finds its new row by its number.</summary>
    void ShowNewRows()
    {
        foreach (var grid in grids)
            if (grid.board is { id: >= 0 and var id } view)
            {
                view.id = id;
                view.UpdateData(isInitImages: true);
            }
    }

    /// <summary>Lets a wave run over the board from a cell, ring by ring.</summary>
    public void PlayTimeSpeedAnimation(int index)
    {
        StartRoutine(Wave());

        IEnumerator Wave()
        {
            for (var ring = 1; ring <= WaveRings; ring++)
            {
                foreach (var cell in FindNearGrid(index, ring))
                    grids[cell].board?.DoTimeSpeedUpTween(IndexToPos(index));
                yield return Wait.Seconds(WaveStepSeconds);
            }
        }
    }

    /// <summary>Each makes the things' objects for one more row ahead, unless they are there.</summary>
    public static IEnumerable<Action> PoolFillings => Enumerable.Range(1, MergeManager.BOARD_HEIGHT).Select(row => (Action)(() =>
        itemPool.Value.CreateCache(ItemPath, static made => made.Add<MergeBoardItem>(), row * MergeManager.BOARD_WIDTH)));

    static SimpleGameObjectPool MakePool()
    {
        var pool = new SimpleGameObjectPool(new("MergeItemPoolRoot") { Survives = true, LocalPosition = new(10000), ActiveSelf = false });
        pool.SetCapacity(ItemPath, PoolCapacity, PoolCapacity);
        return pool;
    }

    void RefreshGrid(int index, RefreshItemSource source, int oldIndex, int oldId, bool autoTips)
    {
        var item = Model.GetBoardItem(index)!;
        var grid = grids[index];
        var isNew = grid.id != item.Id || source is RefreshItemSource.mergeOk or RefreshItemSource.mergeOk_omnipoten;
        grid.isAnim = false;
        if (isNew)
        {
            CancelTip(index, force: false);
            if (SelectIndex == index)
                SelectFocus(-1, isMergeAnim: false, isPlayAnim: false);
            Release(grid);
            (grid.id, grid.state, grid.isProduct) = (item.Id, item.State, false);
            if (item.Id >= 0)
            {
                Fill(grid, source, oldIndex, oldId, autoTips);
                return;
            }
        }
        else if (grid.board is { } view && grid.state != item.State)
            ChangeState(grid, view, item.State);
        if (autoTips)
            AutoTips(isRestore: false);
    }

    void ChangeState(Grid grid, MergeBoardItem view, int state)
    {
        var wasBox = grid.state == (int)MergeItemStatus.box;
        grid.state = state;
        view.state = (MergeItemStatus)state;
        // A box opens with an animation, which shows what was inside when it ends.
        if (!wasBox)
            view.UpdateData(isInitImages: false);
        StartChoseMergeItemGuide();
        RefreshGridState(grid.index);
    }

    void Fill(Grid grid, RefreshItemSource source, int oldIndex, int oldId, bool autoTips)
    {
        if (Tables.GetItemConfig(grid.id) is not { } config)
        {
            Log.Error($"Cell {grid.index} held the thing {grid.id}, which no table knows. It sleeps until one does.");
            grid.id = -1;
            Model.LetSleep(grid.index);
            return;
        }
        grid.isProduct = Rules.IsCanProductItem(config);
        var made = itemPool.Value.Create(ItemPath);
        var view = grid.board = made.GetOrAdd<MergeBoardItem>();
        made.Name = $"Item_{grid.index}";
        (view.id, view.state, view.index) = (grid.id, (MergeItemStatus)grid.state, grid.index);
        made.Parent = mContent;
        view.Reset();
        view.UpdateData(isInitImages: true);
        if (source == RefreshItemSource.mergeOk)
            view.UpdateIconImage(oldId);
        view.PlaceAt(IndexToPos(grid.index));
        grid.isAnim = true;
        _doAnimationList.Add(view);
        DoAnimation(grid.index, oldIndex, source, () =>
        {
            grid.isAnim = false;
            _doAnimationList.Remove(view);
            RefreshGridState(grid.index);
            if (autoTips)
                AutoTips(isRestore: false);
        });
        StartChoseMergeItemGuide();
    }

    /// <summary>Puts everything where it belongs, whatever was on its way when the board was hidden.</summary>
    void Settle()
    {
        _doAnimationList.Clear();
        foreach (var grid in grids)
        {
            grid.isAnim = false;
            grid.board?.PlaceAt(IndexToPos(grid.index));
        }
    }

    /// <summary>Gives the view of a cell back, with whatever still moves it.</summary>
    void Release(Grid grid)
    {
        if (grid.board is not { } view)
            return;
        grid.board = null;
        _doAnimationList.Remove(view);
        view.id = -1;
        view.Reset();
        itemPool.Value.Release(view.Object);
    }

    /// <summary>Shows how a thing comes to its cell; the callback may come at once.</summary>
    void DoAnimation(int index, int oldIndex, RefreshItemSource source, Action end)
    {
        var view = grids[index].board!;
        switch (source)
        {
            case RefreshItemSource.product:
                if (GetGridByIndex(oldIndex)?.board?.tableMergeItem is { } producer && MergeManager.IsInFrenzy(producer))
                    view.ShowTrail();
                Fly();
                if (grids[index].state == (int)MergeItemStatus.locked)
                    MergeEffectManager.Instance.PlayBombEffect(view.Object);
                break;
            case RefreshItemSource.timeProduct or RefreshItemSource.exp:
                Fly();
                break;
            case RefreshItemSource.mergeBubble:
                view.PlayBubbleAnimation("appear");
                Fly();
                break;
            case RefreshItemSource.newGuide:
                oldIndex = activeIndex;
                Fly();
                break;
            case RefreshItemSource.mergeOk or RefreshItemSource.mergeOk_omnipoten:
                view.PlayMerge(MergeSwapSeconds, end);
                break;
            default:
                if (source is RefreshItemSource.rewards or RefreshItemSource.bag && view.tableMergeItem?.type == (int)MergeItemType.box)
                    view.PlayHintEffect();
                end();
                break;
        }

        void Fly() => view.DoProductTween(IndexToPos(Math.Max(0, oldIndex)), IndexToPos(index), end);
    }

    /// <summary>Looks shortly after the last change whether the tutorial has something to say to it.</summary>
    void StartChoseMergeItemGuide()
    {
        _dealyGuide.Stop();
        if (IsActive)
            _dealyGuide = StartRoutine(DelayWorkGuideLogic());
    }

    static IEnumerator DelayWorkGuideLogic()
    {
        yield return Wait.Seconds(GuideSeconds);
        MergeGuideLogic.Instance.CheckChoseItemGuide();
    }

    void SetAnimationsObjLastSibling()
    {
        foreach (var view in _doAnimationList)
            view.Object.PutLast();
    }
}
