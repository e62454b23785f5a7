namespace TMatch;

/// <param name="layoutResult">How many of each kind.</param>
public sealed record TMatchCreateStateParam(FsmParamTMatch fsmParamTMatch, OrderedDictionary<int, int> layoutResult) : TMatchStateParam;

/// <summary>Pours the heap onto the deck.</summary>
public sealed class TMatchCreateState : TMatchBaseState
{
    /// <summary>Steps of physics that push apart what was made in one place, before anybody sees it.</summary>
    const int Steps = 100, StepsInAPiece = 5;
    const float StepSeconds = 0.016f;

    /// <summary>In the first level the things lie in rows, three alike beside each other.</summary>
    static readonly Vector3[] rows =
    [
        new(-1.81f, 0.97f, 1.69f), new(0, 0.97f, 1.69f), new(1.81f, 0.97f, 1.69f),
        new(-1.87f, 0.88f, -0.55f), new(0, 0.88f, -0.55f), new(1.87f, 0.88f, -0.55f),
        new(-1.93f, 0.68f, -2.67f), new(0, 0.68f, -2.67f), new(1.93f, 0.68f, -2.67f),
    ];

    public TMatchStateType Type => TMatchStateType.Create;

    static IReadOnlyList<TMatchBaseItem> Heap => TMatchItemSystem.Instance.Items;

    public async Task Enter(TMatchStateParam param)
    {
        var (level, counts) = (TMatchCreateStateParam)param;
        var (run, physics) = (TMatchStateSystem.Instance, Runtime.Current.Physics);
        Log.Info($"[PlayInfo] LevelID : {level.level}, LayoutID : {level.layoutCfg.id}");
        physics.StepsItself = false;
        try
        {
            // The empty deck is costly enough for the frame that shows it first.
            await Wait.NextFrame;
            await Work(run, counts.SelectMany(static kind => Enumerable.Repeat(kind.Key, kind.Value)).Select(static id => (Action)(() => Add(id))));
            if (run.destory)
                return;
            if (Array.Find(level.layoutCfg.targetItemId, static id => !Heap.Any(item => item.Id == id)) is not 0 and var missing)
                throw new InvalidOperationException($"The level cannot be won without the thing {missing}.");
            EventDispatcher.Instance.DispatchEventImmediately(EventEnum.TMATCH_GAME_CREATE);
            if (level.level == 1 && Heap.Count == rows.Length)
                PutInRows();
            foreach (var item in Heap)
                Hide(item);
            await Work(run, Enumerable.Repeat(Settle, Steps / StepsInAPiece));
        }
        finally
        {
            // A level that has been left has put this right, and another one may be settling by now.
            if (!run.destory)
                physics.StepsItself = true;
        }
        if (run.destory)
            return;
        foreach (var item in Heap)
            Show(item);
        // Who left while the heap was poured has lost already.
        if (!TMatchSystem.LevelController.LevelData.isSettlement)
            EventDispatcher.Instance.DispatchEvent(new TMatchGameChangeStateEvent(TMatchStateType.Play, new TMatchPlayStateParam()));
    }

    /// <summary>Does some pieces in each frame, and none once the level has been left.</summary>
    static async Task Work(TMatchStateSystem run, IEnumerable<Action> pieces) =>
        await CoroutineManager.Instance.StartCoroutine(Pieces.Run(pieces.TakeWhile(_ => !run.destory)))!;

    /// <summary>A thing that cannot be made is left out.</summary>
    static void Add(int id)
    {
        try { Hide(TMatchItemSystem.Instance.Create(id)); }
        catch (InvalidOperationException error) { Log.Error($"The heap goes without a thing {id}", error); }
    }

    static void Settle()
    {
        for (var step = 0; step < StepsInAPiece; step++)
            Runtime.Current.Physics.Step(StepSeconds);
    }

    static void PutInRows()
    {
        for (var i = 0; i < rows.Length; i++)
            (Heap[i].Obj.Position, Heap[i].Obj.Rotation) = (rows[i], Quaternion.Identity);
    }

    static void Hide(TMatchBaseItem item)
    {
        item.SetVisible(false);
        item.SetGravity(false);
    }

    static void Show(TMatchBaseItem item)
    {
        item.SetVisible(true);
        item.SetGravity(true);
    }
}
