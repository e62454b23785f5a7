namespace Willowmend.Engine.Tests.Ui;

public sealed class LayoutTests : InterfaceTest
{
    /// <summary>Centres of the visible children in their parent's space, whose origin is its centre.</summary>
    static string Places(SceneObject parent) => string.Join(' ', parent.Children.Where(child => child.ActiveSelf)
        .Select(child => $"{child.Name}({child.LocalPosition.X:0},{child.LocalPosition.Y:0})"));

    SceneObject Fill(SceneObject parent, int count, float width = 50, float height = 50)
    {
        for (var i = 0; i < count; i++)
            Put<Image>($"{(char)('a' + i)}", parent, width: width, height: height);
        return parent;
    }

    [Fact]
    public void Lines_follow_the_tree_and_skip_hidden_and_free_children()
    {
        var column = Put<ColumnLayout>("column", width: 200, height: 400);
        column.Gap = new(0, 10);
        column.Padding = new(0, 0, 20, 30);
        var list = Fill(column.Object, 4);
        Runtime.Frame();
        Assert.Equal("a(-10,145) b(-10,85) c(-10,25) d(-10,-35)", Places(list));

        list.Find("b")!.ActiveSelf = false;
        list.Find("d")!.PutFirst();
        list.Find("a")!.Add<LayoutItem>().IsFree = true;
        Runtime.Frame();
        Assert.Equal("d(-10,145) a(-10,145) c(-10,85)", Places(list));
        column.IsReversed = true;
        column.Align = new(0, 0);
        column.Stretches = true;
        Runtime.Frame();
        Assert.Equal("d(-10,-175) a(-10,145) c(-10,-115)", Places(list));
        Assert.Equal(180, list.Find("c")!.Rect!.Width);
    }

    [Theory]
    [InlineData(3, 0, 5, "a(-60,60) b(0,60) c(60,60) d(-60,0) e(0,0)")]
    [InlineData(0, 0, 5, "a(-60,60) b(0,60) c(60,60) d(-60,0) e(0,0)")]
    [InlineData(0, 2, 5, "a(-60,60) b(-60,0) c(0,60) d(0,0) e(60,60)")]
    [InlineData(4, 0, 2, "a(-30,60) b(30,60)")]
    [InlineData(3, 0, 5, "a(-60,60) b(0,60) c(60,60) d(-30,0) e(30,0)", true)]
    public void Grids_fill_by_rows_or_by_columns(int columns, int rows, int count, string expected, bool alignsLast = false)
    {
        var grid = Put<GridLayout>("grid", width: 180, height: 170);
        (grid.Cell, grid.Gap, grid.Columns, grid.Rows, grid.AlignsLast) = (new(50), new(10), columns, rows, alignsLast);
        Runtime.Frame();
        Fill(grid.Object, count);
        Runtime.Frame();
        Assert.Equal(expected, Places(grid.Object));
    }

    [Fact]
    public void A_forced_rebuild_is_final_within_the_call()
    {
        var content = Put<ColumnLayout>("content", width: 300);
        content.Object.Add<SizeFitter>().Height = true;
        content.Rect().Pivot = new(0.5f, 1);
        for (var i = 0; i < 3; i++)
        {
            var row = Put<RowLayout>($"row{i}", content.Object, height: 10);
            row.Object.Add<SizeFitter>().Height = true;
            Fill(row.Object, 2, height: 40 + i * 10);
        }
        Runtime.Interface.LayOut();
        Assert.Equal(150, content.Rect().Height);
        Assert.Equal("row0(0,-20) row1(0,-65) row2(0,-120)", Places(content.Object));

        content.Object.Children[1].DestroyNow();
        Runtime.Interface.LayOut();
        Assert.Equal(100, content.Rect().Height);
        content.Object.Find("row2/b")!.Rect!.Height = 100;
        Runtime.Interface.LayOut();
        Assert.Equal(140, content.Rect().Height);
    }

    [Fact]
    public void Children_may_fly_while_the_layout_is_off()
    {
        var row = Put<RowLayout>("row", width: 200);
        Fill(row.Object, 2);
        Runtime.Frame();
        row.Enabled = false;
        row.Object.Children[0].LocalPosition = new(500, 500, 0);
        Frames(2);
        Assert.Equal("a(500,500) b(25,25)", Places(row.Object));
        row.Enabled = true;
        Runtime.Frame();
        Assert.Equal("a(-25,25) b(25,25)", Places(row.Object));
    }

    [Fact]
    public void Layout_settles_before_the_frame_ends_whoever_changed_it()
    {
        var row = Put<RowLayout>("row", width: 200);
        Fill(row.Object, 1);
        row.Object.Add<LateComer>();
        var width = 0f;
        Runtime.Frame();
        Runtime.MainLoop.AtFrameEnd(() => width = row.Object.Children[0].LocalPosition.X);
        Runtime.Frame();
        Assert.Equal(-50, width);
        Assert.Equal(3, row.Object.Children.Count);
    }

    [Fact]
    public void What_changes_in_a_list_has_nothing_else_measured_again()
    {
        var list = Put<ColumnLayout>("list").Object;
        var all = Enumerable.Range(0, 20).Select(i => Put<RowLayout>($"row{i}", list).Object.Add<SizeFitter>()).Select(fitter =>
        {
            fitter.Height = true;
            var measured = Put<Measured>("measured", fitter.Object);
            measured.Object.Add<SizeFitter>().Height = true;
            return measured;
        }).ToList();
        Runtime.Frame();
        Assert.Equal(1000, all[0].Object.Parent!.LocalPosition.Y - all[^1].Object.Parent!.LocalPosition.Y + 50);

        all.ForEach(one => one.Count = 0);
        all[3].Grow(100);
        Runtime.Frame();
        Assert.Equal(100, all[3].Object.Parent!.Rect!.Height);
        Assert.Equal([3], Enumerable.Range(0, 20).Where(i => all[i].Count > 0));
    }

    [Fact]
    public void One_call_settles_any_nest_of_layouts_whatever_was_changed_in_it()
    {
        var dice = new Random(5);
        for (var i = 0; i < 500; i++)
        {
            var top = Put<ColumnLayout>("top", width: 500, height: 700).Object;
            Nest(top, dice, depth: 0);
            Runtime.Interface.LayOut();
            for (var changes = 0; changes < 3; changes++)
                Change(top.GetAllBelow<Component>(hidden: true), dice);
            Runtime.Interface.LayOut();
            var settled = AllPlaces(top);
            // Coming back, everything is laid out from nothing.
            top.ActiveSelf = false;
            top.ActiveSelf = true;
            Runtime.Interface.LayOut();
            Assert.Equal(settled, AllPlaces(top));
            top.DestroyNow();
        }
    }

    void Nest(SceneObject parent, Random dice, int depth)
    {
        for (var left = dice.Next(1, 4); left > 0; left--)
        {
            var size = dice.Next(20, 300);
            Component made = dice.Next(depth < 3 ? 5 : 2) switch
            {
                0 => Put<Image>("image", parent, width: size, height: size),
                1 => Put<Label>("label", parent, width: size),
                2 => Put<ColumnLayout>("column", parent, width: size),
                3 => Put<RowLayout>("row", parent, width: size),
                _ => Put<GridLayout>("grid", parent, width: size),
            };
            if (made is Label label)
                label.Text = new('a', dice.Next(30));
            if (made is not Image && dice.Next(3) > 0)
                made.Object.Add<SizeFitter>().Height = true;
            if (made is LayoutGroup)
                Nest(made.Object, dice, depth + 1);
        }
    }

    static void Change(List<Component> parts, Random dice)
    {
        var part = parts[dice.Next(1, parts.Count)];
        switch (dice.Next(8))
        {
            case 0: part.Object.ActiveSelf ^= true; break;
            case 1: part.Object.PutFirst(); break;
            case 2: part.Object.Rect!.Height += 20; break;
            case 3: part.Object.GetOrAdd<LayoutItem>().Height = 33; break;
            case 4 when part is Label label: label.Text += " and more"; break;
            case 5 when part is SizeFitter or LayoutGroup: part.Enabled ^= true; break;
            case 6 when parts[dice.Next(parts.Count)].Object is var other && !other.IsBelow(part.Object): part.Object.Parent = other; break;
            case 7 when part is Image: part.Object.GetOrAdd<Label>().Text = "also here"; break;
        }
    }

    static string AllPlaces(SceneObject top) => string.Join('\n', top.GetAllBelow<Component>()
        .Select(part => $"{part.Object.Path} {part.Object.LocalPosition.X:0} {part.Object.LocalPosition.Y:0} {part.Object.Rect!.Width:0} {part.Object.Rect.Height:0}"));

    sealed class Measured : Graphic, IMeasured
    {
        float height = 50;

        public int Count { get; set; }
        public float WantedWidth => 50;

        public float WantedHeight(float width)
        {
            Count++;
            return height;
        }

        public void Grow(float to)
        {
            height = to;
            Changed();
        }

        protected override void Build(Shape shape) { }
    }

    sealed class LateComer : Component
    {
        protected override void LateUpdated()
        {
            var image = new SceneObject("late", Object).MakeRect();
            image.Size = new(50);
        }
    }
}

static class LayoutCalls
{
    public static UiRect Rect(this Component component) => component.Object.MakeRect();
}
