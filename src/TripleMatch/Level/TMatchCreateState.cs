namespace TMatch;

/// <param name="layoutResult">How many of each kind.</param>
public sealed record TMatchCreateStateParam(FsmParamTMatch fsmParamTMatch, OrderedDictionary<int, int> layoutResult) : TMatchStateParam;

/// <summary>Pours the heap onto the deck.</summary>
public sealed class TMatchCreateState : TMatchBaseState
{
    /// <summary>So many hidden steps in so many frames push apart what was made in one place.</summary>
    const int SettleFrames = 10, StepsPerFrame = 10;
    const float StepSeconds = 0.016f;

    /// <summary>In the first level the things lie in rows, three alike beside each other.</summary>
    static readonly Vector3[] rows =
    [
        new(-1.81f, 0.97f, 1.69f), new(0, 0.97f, 1.69f), new(1.81f, 0.97f, 1.69f),
        new(-1.87f, 0.88f, -0.55f), new(0, 0.88f, -0.55f), new(1.87f, 0.88f, -0.55f),
        new(-1.93f, 0.68f, -2.67f), new(0, 0.68f, -2.67f), new(1.93f, 0.68f, -2.67f),
    ];

    public TMatchStateType Type => TMatchStateType.Create;

    public async Task Enter(TMatchStateParam param)
    {
        var (level, counts) = (TMatchCreateStateParam)param;
        DebugUtil.Log("[PlayInfo] LevelID : {0}, LayoutID : {1}", level.level, level.layoutCfg.id);
        foreach (var (id, count) in counts)
            for (var i = 0; i < count; i++)
                TMatchItemSystem.Instance.Create(id);
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_CREATE);
        if (level.level == 1)
            PutInRows(TMatchItemSystem.Instance.Items);
        if (await Settle())
            EventDispatcher.Instance.DispatchEvent(new TMatchGameChangeStateEvent(TMatchStateType.Play, new TMatchPlayStateParam()));
    }

    static void PutInRows(IReadOnlyList<TMatchBaseItem> items)
    {
        if (items.Count != rows.Length)
            return;
        for (var i = 0; i < rows.Length; i++)
            (items[i].Obj.Position, items[i].Obj.Rotation) = (rows[i], Quaternion.Identity);
    }

    /// <summary>Lets the things part, unseen and without falling. False if the level has been left meanwhile.</summary>
    static async Task<bool> Settle()
    {
        var (run, physics) = (TMatchStateSystem.Instance, Runtime.Current.Physics);
        var items = TMatchItemSystem.Instance.Items;
        Show(false);
        physics.StepsItself = false;
        try
        {
            for (var frame = 0; frame < SettleFrames; frame++)
            {
                for (var step = 0; step < StepsPerFrame; step++)
                    physics.Step(StepSeconds);
                await Wait.NextFrame;
                if (run.destory)
                    return false;
            }
        }
        finally
        {
            // A level that has been left has put this right, and another one may be settling by now.
            if (!run.destory)
                physics.StepsItself = true;
        }
        Show(true);
        return true;

        void Show(bool on)
        {
            foreach (var item in items)
            {
                item.SetVisible(on);
                item.SetGravity(on);
            }
        }
    }
}
