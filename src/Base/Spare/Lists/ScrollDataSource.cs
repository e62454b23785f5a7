namespace Framework.UI.ScrollView;

/// <summary>Says how many things an <see cref="OptimizeScrollView"/> shows, how large each is, and fills their cells.</summary>
public class ScrollDataSource
{
    /// <summary>After the last thing comes the first one again.</summary>
    public bool IsNeedCircle { get; set; } = true;

    public virtual int NumberOfCellsInTableView() => 0;
    public virtual Vector2 CellSizeForIndex(OptimizeScrollView view, int index) => Vector2.Zero;
    public virtual void UpdateItemAtIndex(ScrollCell cell, int index) => cell.Idx = index;

    /// <summary>Makes an empty cell; what is in it is up to who fills it.</summary>
    public virtual ScrollCell CreateCellAtInfo(ScrollCellTransformInfo? info) => Make<ScrollCell>(info);

    protected static T Make<T>(ScrollCellTransformInfo? info) where T : ScrollCell, new()
    {
        var cell = new SceneObject(typeof(T).Name);
        if (info != null)
            (cell.MakeRect().AnchorMax, cell.Rect!.AnchorMin, cell.Rect.Pivot) = (info.anchorMax, info.anchorMin, info.pivot);
        return cell.Add<T>();
    }
}
