/// <summary>This part finds the first thing of a kind on the board, and lets a hint stand still.</summary>
public partial class MergeBoard
{
    /// <summary>A producer, whether or not it can give something now.</summary>
    public Grid? FindOneProductItem() => Array.Find(grids, static grid => grid is { isProduct: true, state: (int)MergeItemStatus.open });

    /// <summary>A box that waits for the player to begin its opening.</summary>
    public Grid? GetOneBoxItem() => FindBox(MergeItemStatus.time);

    /// <summary>A box whose opening was begun or is over.</summary>
    public Grid? GetOneBoxItemActive() => FindBox(MergeItemStatus.open);

    /// <summary>Whatever is opening now.</summary>
    public Grid? GetOneBoxItemInActive() => Array.Find(grids, static grid => grid is { id: > 0, state: (int)MergeItemStatus.open } && Model.GetLeftActiveTime(grid.index) > 0);

    /// <summary>Lets a hint that points to this cell stand still; it stays the hint.</summary>
    public void PauseTip(int index)
    {
        if (GetGridByIndex(index) is not { } grid || !mergeTipList.Contains(grid))
            return;
        foreach (var hinted in mergeTipList)
            hinted.board?.StopTweenAnim();
    }

    Grid? FindBox(MergeItemStatus state) => Array.Find(grids, grid =>
        grid.state == (int)state && Tables.GetItemConfig(grid.id) is { type: (int)MergeItemType.box, active_cost.Length: > 0 });
}
