/*
 * Tests the scrolling lists, the carousel and the pages by running frames and finger input against
 * a small scene. PutArea builds the viewport, Put makes the rectangles for content and rows, and
 * Numbers feeds the cell-based views. A test fills its view, moves it by Drag or by a call, and
 * then compares the callbacks it heard with the cells found in the scene.
 */
using Framework.UI.ScrollView;
using Quelmar.UI;

namespace Willowmend.Game.Tests.Ui;

public sealed class ListTests : RuntimeTest
{
    /// <summary>A view of 300 x 300 in the middle of the screen, with an empty content.</summary>
    static ScrollArea PutArea(bool isVertical = true)
    {
        var area = Put("area", Runtime.Current.Interface.Root).Add<ScrollArea>();
        area.Object.Add<TouchArea>();
        (area.Vertical, area.Horizontal, area.Content) = (isVertical, !isVertical, Put("content", area.Object));
        return area;
    }

    static SceneObject Put(string name, SceneObject parent, float width = 300, float height = 300)
    {
        var thing = new SceneObject(name, parent);
        thing.MakeRect().Size = new(width, height);
        return thing;
    }

    /// <summary>Drags from the middle, and holds the finger there while something is looked at.</summary>
    void Drag(Vector2 by, Action? held = null)
    {
        Runtime.Input.Press(Layout.Size / 2);
        // Eleven moves take the finger from 0 to the whole way in tenths, with a frame before
        // each, so the view sees a drag and not one jump.
        for (var step = 0; step <= 10; step++)
        {
            Runtime.Frame();
            Runtime.Input.Move(Layout.Size / 2 + by * step / 10);
        }
        // The last move needs a frame of its own before held looks at the result. The two seconds
        // after the lift let the view come to rest.
        Runtime.Frame();
        held?.Invoke();
        Runtime.Input.Lift();
        Wait(2);
    }

    /// <summary>
    /// Takes 60 frames for a second: Wait(0.1) runs 6 frames, Wait(2) runs 120.
    /// </summary>
    void Wait(double seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            Runtime.Frame();
    }

    /// <summary>
    /// Gives count cells of 100 x 100, so three of them fill the 300 of the view. Carousel cells
    /// get their own object as the thing to scale; for other cells the cast gives null and nothing
    /// more is done.
    /// </summary>
    sealed class Numbers(int count, bool isCircle) : CircleListDataSource(isCircle)
    {
        public override int NumberOfCellsInTableView() => count;
        public override Vector2 CellSizeForIndex(OptimizeScrollView view, int index) => new(100);

        public override void UpdateItemAtIndex(ScrollCell cell, int index)
        {
            base.UpdateItemAtIndex(cell, index);
            (cell as CircleListCell)?.SetScaleTransform(cell.Object);
        }
    }

    /// <summary>
    /// Seen sorts by height from the top down, so the same three cells read 0, 1, 2 and then 2, 1,
    /// 0 once the filling begins at the bottom.
    /// </summary>
    [Fact]
    public void A_list_view_begins_with_its_first_or_its_last_thing()
    {
        var area = PutArea();
        var view = area.Object.Add<ListView>();
        view.SetDataSource(new Numbers(3, isCircle: false));
        view.ReloadData(reset: true);
        Assert.Equal([0, 1, 2], Seen());
        view.SetVerticalFill(ListView.VerticalFillOrder.BOTTOM_UP, reset: true);
        Assert.Equal([2, 1, 0], Seen());

        IEnumerable<int> Seen() => area.Object.GetAllBelow<ScrollCell>().OrderByDescending(static cell => cell.GetPosY()).Select(static cell => cell.Idx);
    }

    [Fact]
    public void A_carousel_selects_what_is_nearest_to_its_middle()
    {
        var view = PutArea(isVertical: false).Object.Add<CircleListView>();
        var told = new List<int>();
        view.SetSelectDelegate((index, _) => told.Add(index));
        view.SetDataSource(new Numbers(7, isCircle: true));
        view.ReloadData(reset: true);
        view.ScrollToIndex(3);
        Wait(1);
        // With cells 100 wide, 130 to the left is nearest to one whole cell and leads from 3 to 4.
        // The LeftScroll calls follow with no frame between them and must still count one by one:
        // 5, 6, and round the end of the seven to 0.
        Drag(new(-130, 0));
        view.LeftScroll();
        view.LeftScroll();
        view.LeftScroll();
        Assert.Equal([3, 4, 5, 6, 0], told);
        Wait(1);
        var chosen = view.Object.GetAllBelow<CircleListCell>().Single(static cell => cell.Idx == 0).Object;
        Assert.Equal((Vector3.One, 0), (chosen.LocalScale, MathF.Round(chosen.PointToWorld(new(chosen.Rect!.Local.Centre, 0)).X, 2)));
    }

    [Fact]
    public void A_table_gives_way_at_its_end_only_so_far_and_tells_once()
    {
        var area = PutArea();
        var table = area.Content!.Add<ScrollRectTable>();
        (table.m_Item, table.m_Unit, table.m_Axis) = (Put("item", Runtime.Interface.Root, 90, 90), 3, ScrollRectTable.Axis.Vertical);
        var told = "";
        (table.onDragFront, table.onEndDragFront, table.onDragBack) = (() => told += "pulled ", () => told += "let go", () => told += "no");
        // Writes down index 0 alone, which keeps the text short. A release without its thing would
        // still show, as a lone space.
        table.onRelease = (index, _, thing) => told += index == 0 ? $"{thing} " : "";
        table.SetData(new[] { "first", "second", "third", "fourth" });
        // Replaces the four things by a bare count. By then index 0 must have been released once,
        // together with its "first".
        table.SetData(300);
        Assert.Equal("first ", told);

        // The finger goes 290 past the front, yet the list gives way by 60 and tells of the pull
        // once. "no" would show a wrong call for the back end.
        Drag(new(0, -290), () => Assert.Equal(-60, area.Object.Get<LongList>()!.Offset, 0.1f));
        Assert.Equal("first pulled let go", told);
        // Going back from 290 to 150 before the lift takes the pull back: "pulled" is told again,
        // "let go" is not.
        Drag(new(0, -290), BackABit);
        Assert.Equal("first pulled let gopulled ", told);
        table.SetIndex(150);
        Assert.Equal(150, table.startIndex, 0.01f);

        void BackABit()
        {
            Runtime.Input.Move(Layout.Size / 2 - new Vector2(0, 150));
            Runtime.Frame();
        }
    }

    /// <summary>
    /// Pages count from 0 and Init begins at page 1. With five cells a drag of 20 falls back to
    /// page 1, at 1 / 4 = 0.25 of the way, and one of 120 turns to page 2, at 0.5. With one cell or
    /// none there is nowhere to turn, so the position stays 0.
    /// </summary>
    [Theory]
    [InlineData(5, -20, 1)]
    [InlineData(5, -120, 2)]
    [InlineData(1, -120, 0)]
    [InlineData(0, -120, 0)]
    public void A_drag_turns_a_cell_if_it_is_long_enough(int cells, float way, int expected)
    {
        var area = PutArea(isVertical: false);
        area.Content!.Rect!.Size = new(300 * Math.Max(cells, 1), 300);
        var pages = area.Object.Add<UIPageable>();
        pages.Init(area, cells, 1);
        Wait(0.1);
        var turned = 0;
        // Set after Init and its first frames, so that only a page reached by the drag is noted; 0
        // means that nothing was told.
        pages.DelegatePageChanged = page => turned = page;
        Drag(new(way, 0));
        Assert.Equal((expected == 2 ? 2 : 0, false), (turned, pages.Moving));
        Assert.Equal(cells < 2 ? 0 : expected / (cells - 1f), area.HorizontalPosition, 0.001f);
    }

    sealed class Word : UIListItem<string>
    {
        internal string Shown { get; private set; } = "";
        internal int TimesLeft { get; private set; }
        internal bool IsSelected { get; private set; }

        protected override void InitUI(UIGameObjectWrapper go) { }
        protected override void OnDispose() => TimesLeft++;
        protected override void OnBindData(string data) => Shown = data;
        protected override void OnSelected(bool selected) => IsSelected = selected;
    }

    [Fact]
    public void A_selection_stays_with_its_thing()
    {
        var area = PutArea();
        Put("row", area.Content!, 300, 100);
        var list = new UIList<Word, string>(area.Object, "content/row", UIListLayout.Vertical, null);
        list.SetDatas([.. Enumerable.Range(0, 1000).Select(static number => $"{number}")]);
        list.Select(1);
        // Three rows of 100 fit into the view, so at 500 row 1 has no item while 501 has one. That
        // item must not show the selection that belongs to row 1.
        list.ScrollTo(500, 0);
        Assert.False(list.TryGetItem<Word>(1, out _));
        Assert.True(list.TryGetItem<Word>(501, out var far));
        Assert.Equal(("501", false), (far!.Shown, far.IsSelected));
        list.ScrollTo(0, 0);
        Assert.True(list.TryGetItem<Word>(1, out var near) && near!.IsSelected && list.GetSelectedData(out var data) && data == "1");
        list.Select(-1);
        Assert.False(near!.IsSelected || list.GetSelectedData(out _));
        // ApplyData must leave the item in use, while SetDatas with a single other thing disposes
        // it exactly once.
        var left = near.TimesLeft;
        list.ApplyData();
        Assert.Equal(left, near.TimesLeft);
        list.SetDatas(["another"]);
        Assert.Equal(left + 1, near.TimesLeft);
    }

    [Fact]
    public void Reused_rows_hear_what_they_show()
    {
        var area = PutArea();
        var row = Put("row", Runtime.Interface.Root, 300, 68);
        row.Add<ReuseItemBase>();
        var view = area.Object.Add<ReuseScrollView>();
        view.Setup(100, row);
        // With rows of 68 one below another, 700 / 68 is about 10.3, so row 10 is the first in
        // sight. Four to six rows touch a view of 300; the range of 8 to 11 allows some spare ones
        // but not all 100.
        area.Object.Get<LongList>()!.Offset = 700;
        Runtime.Frame();
        var shown = area.Content!.GetAllBelow<ReuseItemBase>();
        Assert.Contains(shown, static row => row.Index == 10 && row.Object.Name == "item_10");
        Assert.InRange(shown.Count, 8, 11);
        // A count below zero is taken as none: the rows go and the content has no height left.
        view.Setup(-5, row);
        Assert.Equal((0, 0), (area.Content.GetAllBelow<ReuseItemBase>().Count, area.Content.Rect!.Height));
    }
}
