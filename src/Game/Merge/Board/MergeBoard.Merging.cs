/// <summary>Moves things, and shows merges with all that they bring along.</summary>
public partial class MergeBoard
{
    const float HomeSeconds = 0.3f;
    const string MergeTone = "sfx_ui_merge_tone_";
    const int HighestTone = 15;

    /// <summary>Lets a thing slide back to its cell, which takes no finger meanwhile.</summary>
    public void MoveHome(int index)
    {
        if (grids[index].board is not { } view)
            return;
        view.SlideTo(IndexToPos(index), HomeSeconds);
        view.SetMergeStatus(false);
        grids[index].cd = Time.Seconds + HomeSeconds;
    }

    /// <summary>Opens the boxes in a cell and right beside it; false when there are none.</summary>
    public bool TryOpenBoxes(int index)
    {
        var opened = Model.TryOpenBoxes(index);
        ShowOpened(opened);
        return opened.Count > 0;
    }

    void Show(MergeManager.Merged merged)
    {
        ShakeManager.Instance.ShakeLight();
        grids[merged.Cell].board?.RefreshAllStatus();
        ShowOpened(merged.Opened);
        foreach (var output in merged.Beside)
            Show(output);
        AudioManager.Instance.PlaySound(MergeTone + (merged.Made.next_level < 1 ? "max" : Math.Min(merged.Made.level, HighestTone)));
    }

    void ShowOpened(IReadOnlyList<int> cells)
    {
        foreach (var cell in cells)
            grids[cell].board?.PlayBoxBreakAnimtor();
    }

    void Swap(int from, int to)
    {
        Model.SwapBoardItem(from, to);
        (grids[from], grids[to]) = (grids[to], grids[from]);
        SetIndex(from);
        SetIndex(to);
        if (grids[from].board is { } other)
        {
            other.Object.PutBehind(grids[to].board!.Object);
            MoveHome(from);
        }
        MoveHome(to);

        void SetIndex(int index)
        {
            grids[index].index = index;
            if (grids[index].board is { } view)
                view.index = index;
        }
    }
}
