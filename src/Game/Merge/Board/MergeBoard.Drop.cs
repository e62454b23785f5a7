/// <summary>What happens when the finger is lifted: a tap, a move, a merge, or the use of a tool.</summary>
public partial class MergeBoard
{
    /// <summary>From this level on, a second tap lets a chest begin to open.</summary>
    const int LevelOfSecondTap = 3;

    /// <summary>The cell to choose after the release.</summary>
    int focusIndex;

    /// <summary>The release made something new.</summary>
    bool isMerge;

    void OnPointerUpBoard(Vector2 screen)
    {
        isMerge = false;
        dragTweener?.Complete();
        if (activeIndex < 0)
        {
            KnockOnBox(PosToIndex(ToBoard(screen)));
            return;
        }
        var point = ToBoard(screen);
        var target = lastIndex >= 0 ? lastIndex : isDraging ? FindSameIndex(point, activeIndex) : PosToIndex(point);
        var area = GetEventObject(screen);
        if (area != mContent && area != mFullShield)
            target = -1;
        EventDispatcher.Instance.DispatchEventImmediately(new DroppedOn(area));
        // A listener of the event above took the thing off the board. What it has chosen since stays chosen.
        if (grids[activeIndex].board == null)
        {
            if (GetGridByIndex(SelectIndex) is not { id: > 0 })
            {
                activeIndex = -1;
                SelectNone();
                return;
            }
            activeIndex = target = SelectIndex;
        }
        focusIndex = activeIndex;
        var lesson = Guide.CurrentConfig;
        if (!IsAsShown(target, Guide.MergeEndIndex()))
            MoveHome(activeIndex);
        else
            Drop(activeIndex, target);
        EndRelease(lesson);
    }

    /// <summary>Whether a lesson that shows what to merge lets the player do it with this cell: with the one shown, or one that is as right.</summary>
    bool IsAsShown(int index, int shown) => Guide.MergeStartIndex() < 1
        || index == shown
        || index != activeIndex && GetGridByIndex(index) is { canTip: true } grid && grid.id == GetGridByIndex(shown)?.id;

    /// <param name="lesson">The step that the player saw. What the release itself has begun is still to be shown.</param>
    void EndRelease(TableGuide? lesson)
    {
        if (!Model.IsBox(activeIndex) && (dragLock || IsGridUnlock(activeIndex)))
            SelectFocus(focusIndex, isMerge, isPlayAnim: true, isFinishGuide: dragLock && lesson == Guide.CurrentConfig);
        RefreshGridState(focusIndex);
        activeIndex = -1;
        AutoTips(isRestore: false);
    }

    /// <summary>Does what it means that the thing of one cell was dropped on another, or on none (-1).</summary>
    void Drop(int from, int to)
    {
        if (to == from)
        {
            Tap(from);
            return;
        }
        if (to < 0 || Time.Seconds < grids[to].cd)
        {
            MoveHome(from);
            return;
        }
        var (dragged, target) = (grids[from], grids[to]);
        if (dragged.id == target.id)
            DropOnEqual(from, to);
        else if (target.id > 0 && Rules.IsOmnipoten(dragged.id))
            AskToRaise(from, to);
        else if (target.id > 0 && Rules.IsSplit(dragged.id))
            AskToSplit(from, to);
        else if (target.isAnim
            || Model.IsBoardItemExist(to) && (target.board == null || !IsGridUnlock(to)))
            MoveHome(from);
        else
            MoveTo(from, to);
    }

    /// <summary>Moves a thing into another cell, whose own one takes its place.</summary>
    void MoveTo(int from, int to)
    {
        focusIndex = to;
        if (IsGridUnlock(from))
            Swap(from, to);
    }

    void Tap(int index)
    {
        if (!dragLock)
        {
            MoveHome(index);
            return;
        }
        if (index != SelectIndex || !Guide.CanProduct())
            return;
        var tapped = grids[index].id;
        grids[index].board?.SetTapImageActive(false);
        OperateItem(index, RefreshItemSource.product);
        // A chest that was emptied has left something in its place, which waits for a tap of its own.
        if (grids[index].id != tapped || grids[index].board is not { tableMergeItem: { } config } view)
            return;
        if (config.type == (int)MergeItemType.timeBooster)
            PlayTimeSpeedAnimation(index);
        if (ExperenceModel.Instance.GetLevel() >= LevelOfSecondTap)
            MergeMainController.Instance?.mergeClickTips.OnClickTime();
        view.DoUseItem();
    }

    internal void DropOnEqual(int from, int to)
    {
        var old = grids[to].id;
        if (Model.Unite(from, to) is { } merged)
        {
            (isMerge, focusIndex) = (true, to);
            Show(merged);
            Guide.FinishCurrent(GuideTargetType.MergeItem, $"{old}");
        }
        else if (!Model.IsOpen(from) || Model.IsBox(to) || Model.IsLockWeb(to))
            MoveHome(from);
        else if (!Model.IsBubble(to) && Model.HaveBoxesProduced(from, to))
            Swap(from, to);
        else
            MoveTo(from, to);
    }
}
