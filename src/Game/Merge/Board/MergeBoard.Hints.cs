/// <summary>Points out two equal things when the player does nothing for a while: first those that free something from a web.</summary>
public partial class MergeBoard
{
    /// <summary>What a hint can do for the player, the best first.</summary>
    enum AutoTipType { Web, Unlock, Product }

    const float HintSeconds = 2.5f;
    const float RestoredHintSeconds = 1;

    /// <summary>The cells that the hint points to; none or at least two.</summary>
    readonly List<Grid> mergeTipList = [];
    Routine _dealyAnim = Routine.Ended;

    public bool HasTip => mergeTipList.Count > 1;

    /// <summary>Looks for a hint, or keeps the one there is unless there is a better one now or an order asks for its things.</summary>
    /// <param name="isRestore">Only lets the present hint move again.</param>
    public void AutoTips(bool isRestore)
    {
        if (!IsActive)
            return;
        if (isRestore)
        {
            PlayTipsAnimation(-1, RestoredHintSeconds);
            return;
        }
        if (!HasTip || IsWanted(mergeTipList[0]))
            SetTip(CalculateAutoTip(filterTask: true, keepTwo: true));
        else if (!mergeTipList.Exists(IsWebbed) && CalculateAutoTip(filterTask: true, keepTwo: true) is { Count: > 1 } better
            && better[0].id != mergeTipList[0].id && better.Exists(IsWebbed))
            SetTip(better);
    }

    /// <summary>
    /// Cells with things that merge: the first pair found, or all cells that go with the last one looked at. Nothing is found
    /// for things at the end of their line, for bubbles and boxes, and for chests that have given something.
    /// </summary>
    /// <param name="filterTask">Leaves alone what an order asks for.</param>
    /// <param name="targetId">Looks for this thing first; below 1 for any.</param>
    public List<Grid> CalculateAutoTip(bool filterTask, bool keepTwo, int targetId = -1)
    {
        var candidates = grids.Where(CanBeHinted).OrderBy(KindOf).ToList();
        if (targetId > 0)
            foreach (var first in candidates.Where(grid => grid.id == targetId).DistinctBy(KindOf))
                if (PartnersOf(first).FirstOrDefault() is { } partner)
                    return [first, partner];
        List<Grid> found = [];
        foreach (var grid in candidates)
        {
            if (filterTask && IsWanted(grid) || !PartnersOf(grid).Any())
                continue;
            if (keepTwo)
                return [grid, PartnersOf(grid).First()];
            found = [grid, .. PartnersOf(grid)];
        }
        return found;

        IEnumerable<Grid> PartnersOf(Grid grid) =>
            candidates.Where(other => other.id == grid.id
                && other != grid
                && !(IsWebbed(grid) && IsWebbed(other))).OrderBy(other => other.index);
    }

    /// <summary>Makes these cells the hint and lets them move after a while.</summary>
    public void SetTip(IEnumerable<Grid> cells)
    {
        ResetMergeTipsAnim();
        mergeTipList.AddRange(cells);
        PlayTipsAnimation(-1, HintSeconds);
    }

    /// <summary>Lets the hint begin to move after a delay, counted from now.</summary>
    /// <param name="index">Does so only if the hint points to this cell; -1 for any.</param>
    public void PlayTipsAnimation(int index, float delayTime)
    {
        if (mergeTipList.Count == 0
            || !IsActive
            || index >= 0 && !mergeTipList.Contains(grids[index]))
            return;
        _dealyAnim.Stop();
        _dealyAnim = StartRoutine(DelayPlayAnim(delayTime));
    }

    /// <summary>Takes the hint away if it points to this cell, or in any case.</summary>
    public void CancelTip(int index, bool force)
    {
        if (force || GetGridByIndex(index) is { } grid && mergeTipList.Contains(grid))
            ResetMergeTipsAnim();
    }

    static bool IsWanted(Grid grid) => TaskModuleManager.Instance.IsTaskNeedItem(grid.id);
    static bool IsWebbed(Grid grid) => grid.state == (int)MergeItemStatus.locked;
    static AutoTipType KindOf(Grid grid) => IsWebbed(grid) ? AutoTipType.Web : grid.isProduct ? AutoTipType.Product : AutoTipType.Unlock;

    static bool CanBeHinted(Grid grid) => grid is { id: > 0, canTip: true } && !Rules.IsMaxLevel(grid.id)
        && !(Rules.GetItemType(grid.id) == MergeItemType.box && Model.GetBoardItem(grid.index) is { ProductCount: > 0 });

    void ResetMergeTipsAnim()
    {
        foreach (var grid in mergeTipList)
            grid.board?.StopTweenAnim();
        mergeTipList.Clear();
    }

    IEnumerator DelayPlayAnim(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        while (activeIndex >= 0)
            yield return Wait.NextFrame;
        if (mergeTipList is not [{ board: { } first }, { board: { } second }, ..])
            yield break;
        var way = second.Object.LocalPosition - first.Object.LocalPosition;
        foreach (var grid in mergeTipList)
            grid.board?.PlayTweenAnim(grid.board == first ? way : -way);
    }
}
