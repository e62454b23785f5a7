using System.Numerics;
using System.Runtime.CompilerServices;

namespace Willowmend.Engine.Tests.Ui;

public sealed class DrawingTests : InterfaceTest
{
    Image Show(string name, SceneObject? parent = null, float x = 0, float y = 0)
    {
        var image = Put<Image>(name, parent, x, y);
        image.Sprite = SpriteOf(name);
        return image;
    }

    [Fact]
    public void Canvases_draw_by_order_and_the_rest_by_the_tree()
    {
        var back = Show("back");
        var window = Put<Canvas>("window");
        window.Order = 5;
        Show("frame", window.Object);
        var lifted = Put<Canvas>("lifted", window.Object);
        lifted.Above = 1;
        Show("button", lifted.Object);
        Show("text", window.Object);
        var other = Put<Canvas>("other");
        other.Order = 5;
        Show("other", other.Object);
        Show("front");
        Assert.Equal("back front frame text other button", Drawn());

        window.Order = 15;
        Assert.Equal(16, lifted.Order);
        Assert.Equal("back front other frame text button", Drawn());

        lifted.Above = null;
        Assert.Equal("back front other frame button text", Drawn());

        back.Object.PutLast();
        other.SortLayer = SortLayer.Guide;
        Assert.Equal("front back frame button text other", Drawn());

        window.Enabled = false;
        Assert.Equal("front back other", Drawn());
    }

    [Fact]
    public void What_is_drawn_last_is_touched_first_wherever_it_stands()
    {
        var dice = new Random(7);
        var all = new List<SceneObject> { Root };
        for (var i = 0; i < 60; i++)
        {
            var thing = Show($"{i}", all[dice.Next(all.Count)]).Object;
            thing.LocalPosition = Vector3.Zero;
            all.Add(thing);
            if (dice.Next(3) > 0)
                continue;
            var canvas = thing.Add<Canvas>();
            canvas.SortLayer = (SortLayer)dice.Next(3);
            if (dice.Next(3) > 0)
                canvas.Order = dice.Next(4);
            else
                canvas.Above = dice.Next(3);
        }
        for (var round = 0; round < 20; round++)
        {
            Assert.Equal(Drawn(), string.Join(' ', Runtime.Interface.ElementsAt(Layout.Size / 2).Select(thing => thing.Name).Reverse()));
            var (moved, to) = (all[dice.Next(1, all.Count)], all[dice.Next(all.Count)]);
            if (!to.IsBelow(moved))
                moved.SetParent(to, Placing.Reset);
            all[dice.Next(1, all.Count)].PutFirst();
        }
    }

    [Fact]
    public void Groups_fade_and_areas_clip_whatever_lies_below_them()
    {
        var group = Put<Group>("group");
        group.Alpha = 0.5f;
        var area = Put<ClipArea>("area", group.Object, width: 200, height: 200);
        Show("inside", area.Object);
        Show("outside", area.Object, x: 400);
        var own = Put<Canvas>("own", area.Object);
        own.Order = 3;
        Show("edge", own.Object, y: 120).Color = new(1, 1, 1, 0.5f);
        Assert.Equal("inside edge", Drawn());
        Assert.Equal(0.5f, Picture.Vertices[0].Color.W);
        Assert.Equal(0.25f, Picture.Vertices[4].Color.W);
        Assert.All(Picture.Runs.ToArray(), run => Assert.Equal(new Vector4(-1, -1, 1, 1), run.Clip));

        group.Alpha = 0;
        Assert.Equal("", Drawn());
    }

    [Fact]
    public void Nothing_is_drawn_that_the_camera_cannot_see()
    {
        var screen = Show("screen");
        Assert.Equal("screen", Drawn());
        screen.Object.LocalPosition = new(10000, 10000, 0);
        Assert.Equal("", Drawn());
        screen.Object.LocalPosition = new(-430, 0, 0);
        Assert.Equal("screen", Drawn());
        screen.Object.LocalScale = Vector3.Zero;
        Assert.Equal("", Drawn());
    }

    [Fact]
    public void What_has_not_changed_is_drawn_as_if_it_were_written_anew()
    {
        var group = Put<Group>("group", width: 600, height: 600);
        var area = Put<ClipArea>("area", group.Object, width: 300, height: 300);
        var board = Put<Canvas>("board", area.Object);
        board.Order = 1;
        SceneObject[] parents = [Root, group.Object, area.Object, board.Object];
        var sprites = new[] { SpriteOf("one"), SpriteOf("two", border: new(10, 10, 10, 10)) };
        var all = Enumerable.Range(0, 16).Select(index => Show($"{index}", parents[index % 4], x: index * 20 - 160)).ToArray();
        foreach (var image in all)
            image.Object.Add<Button>().DisabledMaterial = null;
        var material = new Material("Grey");
        var dice = new Random(5);
        for (var step = 0; step < 400; step++)
        {
            var one = all[dice.Next(all.Length)];
            var (amount, isOdd) = (dice.NextSingle(), dice.Next(2) == 1);
            Action change = dice.Next(13) switch
            {
                0 => () => one.Object.LocalPosition += new Vector3(amount * 40 - 20, 0, 0),
                1 => () => one.Rect.AnchoredPosition = new(isOdd ? 5000 : 0, amount * 100),
                2 => () => one.Rect.Size = new(50 + amount * 50),
                3 => () => one.Rect.Pivot = new(amount),
                4 => () => one.Color = new(1, amount, 1, isOdd ? 1 : 0),
                5 => () => one.Sprite = sprites[isOdd ? 1 : 0],
                6 => () => one.Material = isOdd ? material : null,
                7 => () => one.FillAmount = amount,
                8 => () => one.Object.Get<Button>()!.Interactable = isOdd,
                9 => () => group.Alpha = isOdd ? 1 : amount,
                10 => () => group.Object.LocalScale = new(0.5f + amount),
                11 => () => area.Object.Rect!.Size = new(100 + amount * 300),
                _ => () => one.Enabled = isOdd,
            };
            change();
            Runtime.Frame();
            var (corners, runs) = (Picture.Vertices.ToArray(), Picture.Runs.ToArray());

            // Has all of them collected again.
            Root.PutLast();
            Runtime.Frame();
            Assert.Equal(Picture.Vertices.ToArray(), corners);
            Assert.Equal(Picture.Runs.ToArray(), runs);
            Runtime.Frame();
        }
    }

    [Fact]
    public void A_thing_that_leaves_a_window_lets_go_of_it()
    {
        var pool = new SceneObject("pool");
        var (window, thing) = Open();
        Runtime.Frame();
        thing.ActiveSelf = false;
        thing.SetParent(pool);
        Close(window);
        Frames(5);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(window.IsAlive);
        GC.KeepAlive(thing);

        [MethodImpl(MethodImplOptions.NoInlining)]
        (WeakReference, SceneObject) Open()
        {
            var canvas = Put<Canvas>("window");
            canvas.Order = 5;
            return (new(canvas), Show("row", canvas.Object).Object);
        }

        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Close(WeakReference window) => ((Canvas)window.Target!).Object.DestroyNow();
    }

    [Fact]
    public void Nine_slices_meet_without_seams_and_keep_their_borders()
    {
        var image = Put<Image>("panel", width: 300, height: 80);
        image.Sprite = SpriteOf("panel", 64, 64, new(20, 10, 20, 30));
        Drawn();
        Assert.Equal(9, Picture.Quads);
        var corners = Picture.Vertices.ToArray();
        // Where two slices share a place they share the point of the texture.
        Assert.Equal(16, corners.DistinctBy(corner => corner.Position).Count());
        Assert.Equal(16, corners.DistinctBy(corner => (corner.Position, corner.Uv)).Count());
        Assert.Contains(corners, corner => Near(corner.Position.X, -1.3f) && Near(corner.Uv.X, 20 / 64f));
        Assert.Contains(corners, corner => Near(corner.Position.Y, 0.1f) && Near(corner.Uv.Y, 30 / 64f));

        image.Rect.Height = 20;
        Drawn();
        // Too low for its borders: they shrink evenly, and a part of the middle is left.
        Assert.Equal(9, Picture.Quads);
        Assert.Contains(Picture.Vertices.ToArray(), corner => Near(corner.Position.Y, -0.06f) && Near(corner.Uv.Y, 54 / 64f));
        Assert.Contains(Picture.Vertices.ToArray(), corner => Near(corner.Position.X, -1.42f) && Near(corner.Uv.X, 20 / 64f));
    }

    [Theory]
    [InlineData(FillWay.LeftToRight, 0.25f, -50, -50, -25, 50)]
    [InlineData(FillWay.RightToLeft, 0.25f, 25, -50, 50, 50)]
    [InlineData(FillWay.BottomToTop, 0.25f, -50, -50, 50, -25)]
    [InlineData(FillWay.TopToBottom, 0.25f, -50, 25, 50, 50)]
    [InlineData(FillWay.Clockwise, 0.25f, 0, 0, 50, 50)]
    [InlineData(FillWay.CounterClockwise, 0.5f, -50, -50, 0, 50)]
    [InlineData(FillWay.Clockwise, 1, -50, -50, 50, 50)]
    public void A_partly_filled_image_is_cut_not_squeezed(FillWay way, float amount, float left, float bottom, float right, float top)
    {
        var image = Show("bar");
        (image.FillWay, image.FillAmount) = (way, amount);
        Drawn();
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (var corner in Picture.Vertices)
        {
            var place = new Vector2(corner.Position.X, corner.Position.Y) * 100;
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
            Assert.Equal(place.X / 100 + 0.5f, corner.Uv.X, 0.001f);
            Assert.Equal(0.5f - place.Y / 100, corner.Uv.Y, 0.001f);
        }
        Assert.True((min - new Vector2(left, bottom)).Length() + (max - new Vector2(right, top)).Length() < 0.01f, $"{min} {max}");
    }

    [Fact]
    public void A_still_frame_keeps_its_picture_and_a_moving_one_allocates_nothing()
    {
        var sprite = SpriteOf("coin");
        var coins = new List<Image>();
        for (var i = 0; i < 2000; i++)
        {
            coins.Add(Put<Image>("coin", x: i % 70 * 10 - 350, y: i / 70 * 40 - 600));
            coins[i].Sprite = sprite;
        }
        Frames(3);
        var version = Runtime.Stage.Pictures[0].Version;
        Frames(2);
        Assert.Equal(version, Runtime.Stage.Pictures[0].Version);

        Move(frames: 1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Move(frames: 3);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(version + 4, Runtime.Stage.Pictures[0].Version);
        Assert.Equal(2000, Picture.Quads);

        void Move(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                foreach (var coin in coins)
                    coin.Object.LocalPosition += Vector3.UnitX;
                Runtime.Frame();
            }
        }
    }

    static bool Near(float a, float b) => MathF.Abs(a - b) < 0.001f;
}
