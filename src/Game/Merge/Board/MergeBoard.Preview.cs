/// <summary>Shows what a drop would do while a thing is dragged over another one.</summary>
public partial class MergeBoard
{
    /// <summary>The cell that shows that a merge is possible, or -1.</summary>
    int lastIndex = -1;

    /// <summary>Shows on the cell under the dragged thing whether the two would make something.</summary>
    void MergeAnimator(int index)
    {
        var preview = CanPreview(activeIndex, index) ? index : -1;
        if (preview == lastIndex)
            return;
        SetMergeStatus(lastIndex, false);
        SetMergeStatus(lastIndex = preview, true);
    }

    void SetMergeStatus(int index, bool isMerge)
    {
        if (GetGridByIndex(index)?.board is not { } view)
            return;
        view.SetMergeStatus(isMerge);
        if (isMerge && GetGridByIndex(activeIndex)?.board is { } dragged)
            view.Object.PutBehind(dragged.Object);
    }

    bool CanPreview(int from, int to)
    {
        if (from == to || GetGridByIndex(from) is not { } dragged || GetGridByIndex(to) is not { id: > 0 } target
            || Model.IsBubble(from)
            || Model.IsBubble(to)
            || Model.IsBox(to))
            return false;
        if (Rules.IsSplit(dragged.id))
            return Rules.IsSplit(target.id) ? Model.IsOpen(to) : Model.CanSplit(to);
        if (Rules.IsOmnipoten(dragged.id) && dragged.id != target.id)
            return Model.CanRaise(to);
        return Model.CanUnite(from, to);
    }
}
