using System.Numerics;

namespace Willowmend.Engine.Tests.Drawing;

public sealed class SpriteTests : RuntimeTest
{
    static readonly Texture texture = new("atlas", 256, 256, null);

    readonly Camera camera;

    public SpriteTests() => camera = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();

    [Fact]
    public void A_sprite_lies_around_its_pivot_turns_flips_and_shines_above_white()
    {
        var thing = Show("leaf", new(1, 2, 0), new(0, 0));
        (thing.IsFlippedX, thing.Color) = (true, new(1.2f, 1, 1));
        Runtime.Frame();

        var corners = Corners();
        Assert.Equal(new Vector3(1, 2, 0), corners[0].Position);
        Assert.Equal(new Vector3(0, 2.5f, 0), corners[2].Position);
        Assert.Equal(1.2f, corners[0].Color.X);
        Assert.Equal(new Bounds(new(0, 2, 0), new(1, 2.5f, 0)), thing.Bounds);

        thing.Object.LocalAngles = new(0, 0, 90);
        Assert.True((thing.Bounds.Max - new Vector3(1, 2, 0)).Length() < 0.001f);
    }

    [Fact]
    public void Layer_then_order_then_nearness_decide_and_ties_keep_their_order()
    {
        var names = new[] { "far", "near", "twin", "high", "top" };
        var all = names.Select(name => Show(name, default)).ToArray();
        all[0].Object.Position = new(0, 0, 5);
        (all[3].Order, all[3].Object.Position) = (1, new(0, 0, 9));
        (all[4].SortLayer, all[4].Order) = (SortLayer.Top, -5);
        Runtime.Frame();
        Assert.Equal(names, DrawnNames());

        all[1].Object.Position = new(0, 0, 7);
        Runtime.Frame();
        Assert.Equal(["near", "far", "twin", "high", "top"], DrawnNames());
    }

    [Fact]
    public void A_stretched_frame_keeps_its_edges_and_a_far_away_world_costs_no_quads()
    {
        var frame = Show("frame", default);
        frame.Sprite = Make("frame", border: new(10, 10, 10, 10));
        frame.Size = new(4, 3);
        var world = new SceneObject("world") { LocalPosition = new(10000, 10000, 0) };
        for (var i = 0; i < 10; i++)
            Show("tree", new(i, 0, 0)).Object.Parent = world;
        Runtime.Frame();
        Assert.Equal(9, Runtime.Stage.Pictures[0].List.Quads);
        Assert.Equal(-1.9f, Corners()[2].Position.X, 4);

        world.Position = default;
        Runtime.Frame();
        Assert.True(Runtime.Stage.Pictures[0].List.Quads > 9);
    }

    [Fact]
    public void What_nobody_saw_is_drawn_as_soon_as_it_can_be_seen()
    {
        var (far, empty, clear) = (Show("far", new(100, 0, 0)), Show("empty", default), Show("clear", default));
        (empty.Sprite, clear.Color) = (null, Color.Clear);
        Runtime.Frame();
        Assert.Equal(0, Picture.Quads);

        clear.Color = Color.White;
        AssertQuads(1);
        empty.Sprite = far.Sprite;
        AssertQuads(2);
        camera.Object.Position = new(100, 0, -10);
        AssertQuads(1);
        empty.Object.SetParent(new SceneObject("cart") { LocalPosition = new(100, 0, 0) });
        AssertQuads(2);
        far.Size = new(300, 1);
        camera.Object.Position = new(0, 0, -10);
        AssertQuads(2);

        void AssertQuads(int count)
        {
            Runtime.Frame();
            Assert.Equal(count, Picture.Quads);
        }
    }

    [Fact]
    public void What_a_canvas_hid_is_seen_when_that_is_gone()
    {
        var board = new SceneObject("board").Add<Canvas>();
        Show("leaf", default).Object.SetParent(board.Object);
        board.Enabled = false;
        Runtime.Frame();
        Assert.Equal(0, Picture.Quads);

        board.RemoveNow();
        Runtime.Frame();
        Assert.Equal(1, Picture.Quads);
    }

    [Fact]
    public void A_picture_is_sent_again_only_when_something_in_it_changed()
    {
        var (near, far) = (Show("near", default), Show("far", new(100, 0, 0)));
        near.Material = new("Grey");
        var shown = Runtime.Stage.Pictures[0];
        Runtime.Frame();
        var version = shown.Version;

        far.Object.Position += Vector3.UnitY;
        Runtime.Frame();
        Assert.Equal(version, shown.Version);

        near.Object.Position += Vector3.UnitY;
        Runtime.Frame();
        near.Material.Set("_Saturation", 0.5f);
        Runtime.Frame();
        Assert.Equal(version + 2, shown.Version);
    }

    [Fact]
    public void Who_has_not_changed_is_drawn_as_if_he_were_written_anew()
    {
        var all = Enumerable.Range(0, 12).Select(index => Show(new('a', index + 1), new(index - 6, 0, index % 4))).ToArray();
        all[3].Sprite = new() { Name = "other", Texture = new("other", 256, 256, null), Pixels = new(default, new(200, 100)), Size = new(100, 50) };
        all[7].Material = new("Grey");
        var board = new SceneObject("board") { LocalPosition = new(0, 0, 2) };
        (board.Add<Canvas>().Order, board.Add<ClipArea>().Enabled) = (1, true);
        new SceneObject("picture", board).Add<Image>();
        all[9].Order = 2;
        for (var step = 0; step < 200; step++)
        {
            var one = all[step % all.Length];
            one.Object.Position += new Vector3(step % 7 - 3, 0, step % 5 - 2);
            one.IsFlippedX = step % 3 == 0;
            all[^1].Enabled = step % 60 < 30;
            camera.Object.Position = new(step % 20 / 2 - 5, 0, -10);
            Runtime.Frame();
            if (step % 9 != 0)
                continue;
            var (corners, runs) = (Corners(), Picture.Runs.ToArray());

            foreach (var thing in all)
                thing.Color = thing.Color;
            // Has them all sorted, too.
            all[0].Order = 0;
            Runtime.Frame();
            Assert.Equal(Corners(), corners);
            Assert.Equal(Picture.Runs.ToArray(), runs);
        }
    }

    [Fact]
    public void Equal_materials_are_drawn_together_until_one_changes()
    {
        var grey = new[] { new Material("Grey"), new Material("Grey") };
        for (var i = 0; i < 2; i++)
            Show("leaf", default).Material = grey[i];
        Runtime.Frame();
        Assert.Equal(1, Picture.Runs.Length);

        grey[1].Set("_Saturation", 0.5f);
        Runtime.Frame();
        Assert.Equal([grey[0], grey[1]], Picture.Runs.ToArray().Select(run => run.Material));
    }

    [Fact]
    public void Touching_counts_only_inside_the_outline()
    {
        var leaf = Show("leaf", new(5, 5, 3));
        Assert.True(leaf.Contains(new(5.45f, 5.2f)));
        leaf.Sprite = Make("leaf", outline: [new(-50, -25), new(-50, 25), new(50, -25)]);
        Assert.True(leaf.Contains(new(4.6f, 5.1f)));
        Assert.False(leaf.Contains(new(5.45f, 5.2f)));
        leaf.IsFlippedX = true;
        Assert.False(leaf.Contains(new(4.6f, 5.1f)));
        leaf.Object.LocalScale = default;
        Assert.False(leaf.Contains(new(5, 6)));
    }

    static Sprite Make(string name, Vector2? pivot = null, Edges border = default, Vector2[]? outline = null) => new()
    {
        Name = name,
        Texture = texture,
        Pixels = new(default, new(200, 100)),
        Size = new(100, 50),
        Pivot = pivot ?? new(0.5f),
        Border = border,
        Outline = outline ?? [],
    };

    static SpriteRenderer Show(string name, Vector3 at, Vector2? pivot = null)
    {
        var renderer = new SceneObject(name) { LocalPosition = at }.Add<SpriteRenderer>();
        renderer.Sprite = Make(name, pivot);
        // Tells the quads of different sprites apart.
        renderer.Color = new(name.Length + name[0] / 1000f, 1, 1);
        return renderer;
    }

    DrawList Picture => Runtime.Stage.Pictures.First(picture => picture.Camera == camera).List;

    Vertex[] Corners() => Picture.Vertices.ToArray();

    IEnumerable<string> DrawnNames() => Corners().Where((_, index) => index % 4 == 0)
        .Select(corner => Runtime.Scene.Roots.First(root => root.Get<SpriteRenderer>()?.Color.R == corner.Color.X).Name);
}
