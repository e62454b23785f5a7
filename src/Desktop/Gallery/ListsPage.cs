/*
 * Sets up eight scrolling lists, two in a line, to compare the list components. Build makes the
 * panel and hands each of the Put methods an area from PutArea, in which it prepares one
 * component. PutRow makes the rows or the row to copy, and Fill writes a number into one; they
 * rely on the same child name, "Text". Numbers, Card and NumberRow bring this to the components
 * that want a data source or a class instead of a delegate.
 */
using System.Numerics;
using Framework.UI.ScrollView;
using Framework.Wrapper;
using Quelmar.UI;

namespace Willowmend.Desktop.Gallery;

/// <summary>Every kind of long list. Each has 10,000 rows and makes those that are seen.</summary>
sealed class ListsPage : GalleryPage
{
    const int Count = 10_000;
    const float Width = 350, Height = 270;

    static readonly string[] cards = ["Cell", "Cell_Green", "Cell_Grey"];

    public override string Name => "lists";

    protected override void Build(SceneObject page)
    {
        var panel = Show("Panel", Runtime.Current.Interface.Root, 0, 0, 768, 1330);
        PutRows(PutArea(panel, 0, "Measured rows"));
        PutTable(PutArea(panel, 1, "A table from below"));
        PutUpward(PutArea(panel, 2, "The last one first"));
        PutCircle(PutArea(panel, 3, "A circle to choose from"));
        PutClasses(PutArea(panel, 4, "Rows of a class"));
        PutReused(PutArea(panel, 5, "A fixed number of rows"));
        PutPages(PutArea(panel, 6, "Cells to stop at"));
        PutGrid(PutArea(panel, 7, "A grid"));
    }

    static void PutRows(ScrollArea area)
    {
        // The row goes into the content before the list is added, because Show is handed nothing
        // else from which rows could be made.
        PutRow(area.Content!, 300, 40);
        var list = area.Object.Add<LongList>();
        list.Show(Count, static (row, index) =>
        {
            // Heights run 40, 56, 72, 88 and begin again. They follow from the index alone, so a
            // row that is used for another index gets the right height anew.
            row.Rect!.Height = 40 + index % 4 * 16;
            Fill(row, index);
        });
        list.GoTo(5_000);
    }

    static void PutTable(ScrollArea area)
    {
        var table = area.Content!.Add<ScrollRectTable>();
        (table.m_Item, table.m_Unit, table.m_Spacing) = (PutRow(area.Object, 74, 60), 4, new(8));
        (table.m_Axis, table.m_Corner) = (ScrollRectTable.Axis.Vertical, ScrollRectTable.Corner.RightBottom);
        // This row is there to be copied. It stands in the area beside the view, where it would be
        // seen if it stayed active.
        table.m_Item.ActiveSelf = false;
        // The table passes the index first, Fill takes it second. The handler is set before
        // SetData so that it is there for the first rows.
        table.onRender = static (index, item, _) => Fill(item, index);
        table.SetData(Count);
    }

    static void PutUpward(ScrollArea area)
    {
        var list = area.Object.Add<ListView>();
        (list._spacing, list._verticalFill) = (8, ListView.VerticalFillOrder.BOTTOM_UP);
        // The source has to be set before the reload, which asks it for the number and size of the
        // cells.
        list.SetDataSource(new Numbers(new(300, 50), isCircle: false));
        list.ReloadData(reset: true);
    }

    static void PutCircle(ScrollArea area)
    {
        (area.Horizontal, area.Vertical) = (true, false);
        var list = area.Object.Add<CircleListView>();
        list._spacing = 8;
        // The marker hangs below the view and not below the content, so it stays in the middle
        // while the cells scroll past.
        list._centerSelectTransform = Put("Marker", area.Content!.Parent!, 0, 0, 110, 150);
        list.SetDataSource(new Numbers(new(110, 150), isCircle: true));
        list.ReloadData(reset: true);
        list.ScrollToIndex(0);
    }

    static void PutClasses(ScrollArea area)
    {
        PutRow(area.Content!, 90, 200).Name = "Row";
        // The path repeats the names given in PutArea and in the line above; rename them together.
        var list = new UIList<Card, int>(area.Object, "View/Content/Row", UIListLayout.Horizontal, null);
        list.SetDatas([.. Enumerable.Range(0, Count)]);
        list.Select(1);
    }

    static void PutReused(ScrollArea area)
    {
        // The row gets its NumberRow before Setup receives it, and is hidden because it stands
        // outside the view.
        var row = PutRow(area.Object, 300, 60);
        row.Add<NumberRow>();
        row.ActiveSelf = false;
        area.Object.Add<ReuseScrollView>().Setup(Count, row);
    }

    static void PutPages(ScrollArea area)
    {
        const int Pages = 5;
        (area.Horizontal, area.Vertical) = (true, false);
        // Five steps of 330 make 1650. The cells are 310 wide and centred at -660, -330, 0, 330
        // and 660, which leaves a gap of 20 between them.
        area.Content!.Rect!.Size = new(Pages * (Width - 20), Height - 60);
        for (var page = 0; page < Pages; page++)
            Fill(PutRow(area.Content, Width - 40, Height - 80, (page - (Pages - 1) / 2f) * (Width - 20)), page);
        // Comes last, when the content has its size and its cells.
        area.Object.Add<UIPageable>().Init(area, Pages, 1);
    }

    static void PutGrid(ScrollArea area)
    {
        var grid = area.Content!.Add<GridLayout>();
        (grid.Cell, grid.Gap) = (new(74, 60), new(6));
        // The row to copy has the same size as a cell of the grid, 74 by 60.
        PutRow(area.Content, 74, 60);
        area.Object.Add<LongList>().Show(Count, Fill);
    }

    /// <summary>An empty area with its title, one of two in a line.</summary>
    static ScrollArea PutArea(SceneObject panel, int place, string title)
    {
        // Whole-number division gives the line and the remainder the column: place 5 is in the
        // right column at x 179 and in the third line at y -142.
        var (x, y) = (place % 2 * (Width + 8) - (Width + 8) / 2, 490 - place / 2 * (Height + 46));
        PutText(title, "OnCream", 24, Put("Title", panel, x, y + Height / 2 + 16, Width, 40));
        var area = Show("Field", panel, x, y, Width, Height).Add<ScrollArea>();
        // The view cuts off what scrolls out of it and leaves a margin of 10 on all sides. Its
        // name and that of the content are part of the path in PutClasses.
        var view = Put("View", area.Object, 0, 0, Width - 20, Height - 20);
        view.Add<ClipArea>();
        area.Content = Put("Content", view, 0, 0, Width - 20, Height - 20);
        return area;
    }

    static SceneObject PutRow(SceneObject parent, float width, float height, float x = 0)
    {
        var row = Show("Cell", parent, x, 0, width, height);
        // The text stays empty until Fill finds this label by the name that PutText gives it.
        PutText("", "OnCream", 24, row);
        return row;
    }

    /// <summary>
    /// Needs a row from PutRow or a copy of one: an image on the row itself and a child "Text" with
    /// a label. Otherwise it throws.
    /// </summary>
    static void Fill(SceneObject row, int index)
    {
        row.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite($"CoomonAtlas/{cards[index % 3]}");
        row.Find("Text")!.Get<Label>()!.SetText(index);
    }

    /// <summary>
    /// Gives all cells one size and fills them through Fill. It serves the upward list and the
    /// circle, which differ in isCircle.
    /// </summary>
    sealed class Numbers(Vector2 size, bool isCircle) : CircleListDataSource(isCircle)
    {
        public override int NumberOfCellsInTableView() => Count;
        public override Vector2 CellSizeForIndex(OptimizeScrollView view, int index) => size;

        public override void UpdateItemAtIndex(ScrollCell cell, int index)
        {
            base.UpdateItemAtIndex(cell, index);
            // A cell gets its row the first time and keeps it; after that the row is merely filled
            // with another number.
            if (cell.childObject == null)
            {
                cell.childObject = PutRow(cell.Object, size.X, size.Y);
                (cell as CircleListCell)?.SetScaleTransform(cell.childObject);
            }
            Fill(cell.childObject, index);
        }
    }

    sealed class Card : UIListItem<int>
    {
        protected override void InitUI(UIGameObjectWrapper go) { }
        protected override void OnDispose() { }
        protected override void OnBindData(int data) => Fill(GetSceneObject(), data);
        /// <summary>
        /// Fill changes the sprite and not the colour, so binding a card anew leaves this mark as
        /// it is.
        /// </summary>
        protected override void OnSelected(bool selected) => GetSceneObject().Get<Image>()!.Color = selected ? Color.White : Color.Parse("#DDDDDD");
    }
}

/// <summary>A row that shows its number.</summary>
sealed class NumberRow : ReuseItemBase
{
    public override void Reload(ReuseScrollView sv, int _index)
    {
        base.Reload(sv, _index);
        Object.Find("Text")!.Get<Label>()!.SetText(_index);
    }
}
