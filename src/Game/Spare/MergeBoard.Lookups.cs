/// <summary>This part finds the first thing of a kind on the board.</summary>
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

    Grid? FindBox(MergeItemStatus state) => Array.Find(grids, grid =>
        grid.state == (int)state && Tables.GetItemConfig(grid.id) is { type: (int)MergeItemType.box, active_cost.Length: > 0 });
}
