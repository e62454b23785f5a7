namespace Framework.UI.ScrollView;

/// <summary>Shows what a <see cref="ScrollDataSource"/> has in a scroll area, in one line and with cells for what is in sight.</summary>
public class OptimizeScrollView : Component
{
    LongList? list;
    ScrollDataSource _dataSource = new();

    /// <summary>Null for the one on this object.</summary>
    [Field] public ScrollArea? _scrollRect { get; set; }

    /// <summary>The gap between neighbours.</summary>
    [Field] public int _spacing { get; set; }

    /// <summary>Null without a scroll area or a content.</summary>
    protected LongList? List => list ??= Find();

    public ScrollDataSource GetDataSource() => _dataSource;

    /// <summary>Takes effect with the next <see cref="ReloadData"/>.</summary>
    public void SetDataSource(ScrollDataSource dataSource) => _dataSource = dataSource;

    /// <summary>Shows everything anew, from the beginning or from where the view stands.</summary>
    public virtual void ReloadData(bool reset)
    {
        if (List is not { } rows)
            return;
        var count = _dataSource.NumberOfCellsInTableView();
        var isVertical = rows.Area.Vertical;
        rows.IsCircular = _dataSource.IsNeedCircle;
        rows.SizeOf = place =>
        {
            var size = _dataSource.CellSizeForIndex(this, IndexAt(place, count));
            return isVertical ? size.Y : size.X;
        };
        rows.Make = () => MakeCell(rows.Area);
        rows.Area.Content!.Get<LayoutGroup>()!.Gap = new(_spacing);
        rows.Show(count, (row, place) =>
        {
            var (cell, index) = (row.Get<ScrollCell>()!, IndexAt(place, count));
            cell.UpdateContentSize(_dataSource.CellSizeForIndex(this, index));
            _dataSource.UpdateItemAtIndex(cell, index);
        });
        if (!reset)
            return;
        rows.Area.Stop();
        rows.Offset = 0;
        rows.Refresh();
    }

    /// <summary>The thing at a place of the line.</summary>
    protected virtual int IndexAt(int place, int count) => place;

    protected override void Created() => _ = List;

    SceneObject MakeCell(ScrollArea area)
    {
        var edge = area.Vertical ? new Vector2(0.5f, 1) : new(0, 0.5f);
        var cell = _dataSource.CreateCellAtInfo(new(edge, edge, edge)).Object;
        cell.Parent = area.Content;
        return cell;
    }

    LongList? Find()
    {
        var area = _scrollRect ?? Object.Get<ScrollArea>();
        if (area?.Content is not { } content)
        {
            Log.Error(area == null ? "scrollRect is Null !!!" : "scrollContent is Null !!!");
            return null;
        }
        if (area.Horizontal == area.Vertical)
            (area.Horizontal, area.Vertical) = (true, false);
        if (content.Get<LayoutGroup>() == null)
            content.Add<RowLayout>().Align = new(0.5f);
        return area.Object.GetOrAdd<LongList>();
    }
}
