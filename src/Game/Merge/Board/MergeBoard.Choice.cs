/// <summary>Which cell is chosen.</summary>
public partial class MergeBoard
{
    /// <summary>Chooses a cell, or none with -1, and tells it.</summary>
    /// <param name="isFinishGuide">The player chose it, as a step of the tutorial may have asked.</param>
    public void SelectFocus(int index, bool isMergeAnim, bool isPlayAnim, bool isFinishGuide = false)
    {
        SelectIndex = index;
        if (index < 0)
        {
            _focusLogic.Hide();
            PlayTipsAnimation(-1, HintSeconds);
            return;
        }
        var grid = grids[index];
        if (grid.id < 0)
            _focusLogic.Hide();
        else
        {
            _focusLogic.Focus(IndexToPos(index), Rules.IsMaxLevel(grid.id));
            if (isPlayAnim && !grid.isAnim && !Model.IsBox(index))
                grid.board?.PlayAnimator(isMergeAnim ? "object_shake" : "click", isRefreshStatus: true);
        }
        if (isFinishGuide)
        {
            Guide.FinishCurrent(GuideTargetType.ChoseItem, $"{(grid.id > 0 ? grid.id : grid.oldId)}");
            Guide.FinishCurrent(GuideTargetType.ChoseCdProduct);
        }
        TellSelected(index, grid.id);
        PlayTipsAnimation(index, HintSeconds);
    }

    /// <summary>A box cannot be chosen, but it answers a tap, and the bar says how it opens.</summary>
    void KnockOnBox(int index)
    {
        if (isDraging
            || index < 0
            || index != PosToIndex(downPos)
            || !Model.IsBoardItemExist(index)
            || !Model.IsBox(index)
            || Guide.MergeStartIndex() > 0)
            return;
        SelectFocus(-1, isMergeAnim: false, isPlayAnim: false);
        grids[index].board?.PlayBoxShake();
        TellSelected(index, grids[index].id);
    }

    /// <summary>Tells which thing is chosen, also when the choice stays but the thing has changed.</summary>
    internal static void TellSelected(int index, int id) =>
        EventDispatcher.Instance.DispatchEventImmediately(new CellSelected(index, id));

    /// <summary>Lets go of the chosen thing, on the board and in the bar.</summary>
    internal static void SelectNone()
    {
        MergeMainController.Instance?.MergeBoard.SelectFocus(-1, isMergeAnim: false, isPlayAnim: false);
        TellSelected(0, 0);
    }
}
