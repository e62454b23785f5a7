namespace TMatch;

public sealed record TMatchPrepareStateParam(FsmParamTMatch fsmParamTMatch) : TMatchStateParam;

/// <summary>Works out what lies in the heap.</summary>
public sealed class TMatchPrepareState : TMatchBaseState
{
    public TMatchStateType Type => TMatchStateType.Prepare;

    public Task Enter(TMatchStateParam param)
    {
        var level = ((TMatchPrepareStateParam)param).fsmParamTMatch;
        EventDispatcher.Instance.DispatchEvent(new TMatchGameChangeStateEvent(TMatchStateType.Create, new TMatchCreateStateParam(level, Count(level.layoutCfg))));
        return Task.CompletedTask;
    }

    /// <summary>How many of each kind the heap gets. Those of a heap with random things are drawn anew each time.</summary>
    public static OrderedDictionary<int, int> Count(LayoutRow heap)
    {
        var counts = new OrderedDictionary<int, int>();
        Add(heap.targetItemId, i => heap.targetItemCnt[i]);
        Add(heap.normalItemId, i => heap.normalItemCnt![i]);
        if (heap.levelType != 2 || heap.randomItemId is not { } kinds)
            return counts;
        var isIn = Draw(heap);
        Add(kinds, i => isIn[i] ? heap.randomItemCnt![i] + Chance.Range(0, 2) * heap.randomItemCntRange![i] : 0);
        return counts;

        void Add(int[]? ids, Func<int, int> count)
        {
            for (var i = 0; i < ids?.Length; i++)
                if (count(i) is > 0 and var more)
                    counts[ids[i]] = counts.GetValueOrDefault(ids[i]) + more;
        }
    }

    /// <summary>Which of the random kinds are there: those that always are, and some others.</summary>
    static bool[] Draw(LayoutRow heap)
    {
        var isIn = heap.randomItemMustHold!.Select(static flag => flag == 1).ToArray();
        var more = Chance.Range(heap.randomItemIdCntMin, heap.randomItemIdCntMax + 1) - isIn.Count(static always => always);
        for (var free = isIn.Count(static always => !always); more > 0 && free > 0; more--, free--)
        {
            var skip = Chance.Range(0, free);
            isIn[Enumerable.Range(0, isIn.Length).Where(i => !isIn[i]).ElementAt(skip)] = true;
        }
        return isIn;
    }
}
