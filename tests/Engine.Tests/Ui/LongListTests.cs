using System.Numerics;

namespace Willowmend.Engine.Tests.Ui;

public sealed class LongListTests : InterfaceTest
{
    static readonly Vector2 centre = Layout.Size / 2;

    /// <summary>A view of 300 x 400 over rows of 300 x 90 with gaps of 10. Each row shows its number as a name.</summary>
    LongList PutList(Action<LongList>? with = null)
    {
        var list = Put<TouchArea>("list", width: 300, height: 400).Object.Add<LongList>();
        list.Area.Content = Put<Group>("content", list.Object, width: 300, height: 100).Object;
        list.Area.Content.Add<ColumnLayout>().Gap = new(10);
        Put<Image>("row", list.Area.Content, width: 300, height: 90);
        with?.Invoke(list);
        Runtime.Frame();
        return list;
    }

    static void Name(SceneObject row, int index) => row.Name = $"{index}";

    /// <summary>The rows in sight from above, each with its distance from the view's upper edge.</summary>
    static string Seen(LongList list) => string.Join(' ', list.Rows.Select(row =>
        $"{row.Row.Name}:{200 - (list.Area.Content!.LocalPosition.Y + row.Row.LocalPosition.Y + row.Row.Rect!.Local.Max.Y):0}"));

    [Fact]
    public void Ten_thousand_rows_need_those_in_sight()
    {
        var list = PutList();
        var filled = 0;
        list.Show(10_000, (row, index) => { Name(row, index); filled++; });
        Assert.Equal("0:0 1:100 2:200 3:300", Seen(list));
        Assert.Equal(999_990, list.Area.Content!.Rect!.Height);

        Hand.Press(centre);
        Hand.MoveTo(centre + new Vector2(0, 20), frames: 1);
        Hand.MoveTo(centre + new Vector2(0, 170), frames: 3);
        Assert.Equal("1:-50 2:50 3:150 4:250 5:350", Seen(list));
        Hand.Release();

        list.GoTo(9_999.5f, align: 0.5f);
        Assert.EndsWith(" 9996:10 9997:110 9998:210 9999:310", Seen(list), StringComparison.Ordinal);
        list.GoTo(5_000, align: 0.5f, seconds: 1);
        Hand.Wait(1.2);
        Assert.StartsWith("4998:0 4999:100 5000:200 5001:300", Seen(list), StringComparison.Ordinal);
        Assert.Equal(5_000, list.IndexAt(0.5f), 0.01f);
        Assert.InRange(list.Area.Content.Children.Count, 4, 6);
        // On the way past 5,000 rows no frame filled more than the view holds.
        Assert.InRange(filled, 20, 500);
    }

    [Fact]
    public void Rows_that_turn_out_longer_do_not_push_what_is_in_sight()
    {
        var list = PutList();
        list.Show(1_000, (row, index) => { Name(row, index); row.Rect!.Height = index % 2 == 0 ? 50 : 150; });
        list.GoTo(500);
        Assert.Equal("500:0 501:60 502:220 503:280", Seen(list));

        Hand.Press(centre);
        Hand.MoveTo(centre - new Vector2(0, 20), frames: 1);
        Hand.MoveTo(centre - new Vector2(0, 50), frames: 1);
        Assert.Equal("499:-130 500:30 501:90 502:250 503:310", Seen(list));
        Hand.MoveTo(centre - new Vector2(0, 190), frames: 1);
        Assert.Equal("498:-50 499:10 500:170 501:230 502:390", Seen(list));
        Hand.Release();
    }

    [Fact]
    public void Fewer_things_leave_no_rows_behind()
    {
        var list = PutList();
        var left = "";
        list.Left = (_, index) => left += index;
        list.Show(4, Name);
        list.Show(2, Name);
        Assert.Equal(("0:0 1:100", "23", 190), (Seen(list), left, list.Area.Content!.Rect!.Height));
        list.Show(0, Name);
        Assert.Equal(("", 0), (Seen(list), list.Area.Content.Children.Count(static row => row.ActiveSelf)));
        Hand.Wait(1);
        list.Show(3, Name);
        Assert.Equal("0:0 1:100 2:200", Seen(list));
    }

    [Fact]
    public void A_circle_has_no_end()
    {
        var list = PutList(static list => list.IsCircular = true);
        list.Show(5, Name);
        list.Offset = -150;
        Runtime.Frame();
        Assert.Equal("3:-50 4:50 0:150 1:250 2:350", Seen(list));
        list.Offset = 5_230;
        Runtime.Frame();
        Assert.Equal("2:-30 3:70 4:170 0:270 1:370", Seen(list));
        Assert.InRange(list.Offset, 0, 500);

        list.Lanes = 2;
        list.Show(3, static (row, index) => { Name(row, index); row.Rect!.Width = 90; });
        list.Offset = 0;
        Runtime.Frame();
        Assert.StartsWith("0:0 1:0 2:100 0:200 1:200 2:300", Seen(list), StringComparison.Ordinal);

        // Rows without any length, and rows that somebody destroys.
        list.Show(3, static (row, _) => row.Rect!.Height = 0);
        list.Show(3, static (row, index) => { Name(row, index); row.Rect!.Height = 190; });
        list.Find(2)!.DestroyNow();
        Runtime.Frame();
        Assert.NotNull(list.Find(2));
    }

    [Fact]
    public void A_list_may_begin_below_and_hold_several_rows_side_by_side()
    {
        var list = PutList(static list => (list.IsBackwards, list.Lanes) = (true, 3));
        list.Show(10_000, static (row, index) => { Name(row, index); row.Rect!.Width = 90; });
        Assert.Equal("0:310 1:310 2:310 3:210 4:210 5:210 6:110 7:110 8:110 9:10 10:10 11:10", Seen(list));
        Assert.Equal([-100, 0, 100], list.Rows.Take(3).Select(static row => row.Row.LocalPosition.X));
        list.GoTo(9_999);
        Assert.EndsWith(" 9999:0", Seen(list), StringComparison.Ordinal);
    }

    [Fact]
    public void Rows_of_somebody_else_are_only_hidden()
    {
        var own = new Dictionary<int, SceneObject>();
        var list = PutList(list => list.RowOf = index =>
        {
            if (!own.TryGetValue(index, out var row))
                own[index] = row = Put<Image>($"{index}", list.Area.Content, width: 300, height: 200).Object;
            return row;
        });
        list.Show(50, static (_, _) => { });
        Assert.Equal("0:0 1:210", Seen(list));
        list.GoTo(2);
        Assert.Equal((4, "2:0 3:210"), (own.Count, Seen(list)));
        Assert.False(own[0].ActiveSelf);
    }
}
