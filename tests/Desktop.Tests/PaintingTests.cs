using System.Numerics;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Desktop.Tests;

/// <summary>What really arrives on the graphics card, read back.</summary>
public sealed class PaintingTests(HiddenWindow window) : IClassFixture<HiddenWindow>
{
    const int Side = 64;

    static readonly Texture red = Plain("red", 255, 0, 0, 255);

    [ScreenFact]
    public void Every_effect_fits_every_kind_of_quad() => window.Run(() =>
    {
        Assert.True(Effect.Names.Count > 5);
        foreach (var name in Effect.Names)
            foreach (var kind in Enum.GetValues<QuadKind>())
                Assert.True(Effect.Load(name, kind) != null && Effect.Load(name, kind, isCut: true) != null, $"{name} for {kind}");
    });

    [ScreenFact]
    public void Sprites_stand_upright_blend_and_keep_to_the_viewport() => Draw(camera =>
    {
        camera.Background = Color.Parse("#0000FF");
        camera.Viewport = new(new(0, 0), new(1, 0.75f));
        Show(red, -1, 1).Color = new(1, 1, 1, 0.5f);
        var bright = Show(Plain("dim", 100, 100, 100, 255), 1, 1);
        bright.Color = new(2, 1, 1);
        var onlyGreen = Show(Plain("white", 255, 255, 255, 255), 1, -1);
        onlyGreen.Material = new("Plain");
        onlyGreen.Material.Set("_ColorMask", 4);
    }, pixels =>
    {
        // The viewport leaves the upper quarter clear. Below it the two sprites lie in the upper half.
        Assert.Equal((0, 0, 0, 0), At(pixels, 32, 8));
        Near((128, 0, 128, 255), At(pixels, 16, 28));
        Near((200, 100, 100, 255), At(pixels, 48, 28));
        Assert.Equal((0, 0, 255, 255), At(pixels, 16, 56));
        Assert.Equal((0, 255, 255, 255), At(pixels, 48, 56));
    });

    [ScreenFact]
    public void A_clip_area_cuts_to_the_alpha_of_its_shape() => Draw(camera =>
    {
        camera.Background = Color.Parse("#0000FF");
        var area = new SceneObject("area", new SceneObject("canvas").Add<Canvas>().Object).Add<ClipArea>();
        area.Object.MakeRect().Size = new(4);
        // Clear but for the upper right quarter.
        var corner = new byte[4 * 4 * 4];
        foreach (var pixel in (ReadOnlySpan<int>)[2, 3, 6, 7])
            corner[pixel * 4 + 3] = 255;
        area.Shape = new() { Name = "corner", Texture = new("corner", 4, 4, corner) { IsSmooth = false }, Pixels = new(default, new(4)) };
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, -1), (1, 1)])
            Show(red, x, y).Object.SetParent(area.Object);
        Show(red, -1, -1).Order = 5;
    }, pixels =>
    {
        Assert.Equal((255, 0, 0, 255), At(pixels, 48, 16));
        Assert.Equal((0, 0, 255, 255), At(pixels, 16, 16));
        Assert.Equal((0, 0, 255, 255), At(pixels, 48, 48));
        // What lies outside the area keeps its own look.
        Assert.Equal((255, 0, 0, 255), At(pixels, 16, 48));
    });

    [ScreenFact]
    public void What_is_nearer_hides_solid_things_whatever_the_order() => Draw(camera =>
    {
        camera.Background = Color.White;
        foreach (var (order, z, color) in (ReadOnlySpan<(int, float, string)>)[(1, 0, "#00FF00"), (2, 3, "#FF0000")])
        {
            var thing = new SceneObject("thing") { LocalPosition = new(0, 0, z) }.Add<MeshRenderer>();
            (thing.Mesh, thing.Color, thing.Order) = (Mesh.Cushion(new(1), 0.1f), Color.Parse(color), order);
        }
    }, pixels => Assert.Equal((0, 255, 0, 255), At(pixels, 32, 32)));

    [ScreenFact]
    public void The_sun_throws_shadows_on_the_floor_and_on_what_lies_lower() => Run(() =>
    {
        var target = new RenderTexture("picture", Side, Side);
        Deck(target);
        Lay(new(-1, 1, 0), 0.8f);
        Lay(new(0.5f, 0.1f, -1), 0.8f);
        Lay(new(-0.5f, 1.1f, -1), 0.8f);

        Runtime.Current.Frame();
        window.Window!.Painter.Draw(Runtime.Current.Stage, new RenderTexture("screen", Side, Side));

        // The sun stands on the left, half way up: a shadow lies as far beside a thing as that is above the floor.
        var pixels = target.Read();
        Assert.Equal((0, 0, 0, 128), At(pixels, 32, 32));
        Assert.Equal((0, 0, 0, 0), At(pixels, 48, 32));
        Assert.True(At(pixels, 40, 48).Item1 < At(pixels, 24, 48).Item1 - 60);
    });

    [ScreenFact]
    public void Where_solid_things_changed_the_picture_is_as_if_all_were_drawn_anew() => Run(() =>
    {
        var target = new RenderTexture("picture", Side, Side);
        Deck(target);
        var chance = new Random(3);
        var things = Enumerable.Range(0, 12).Select(i => Lay(new(chance.NextSingle() * 3 - 1.5f, 0.2f + i * 0.1f, chance.NextSingle() * 3 - 1.5f), 0.7f)).ToList();
        var (painter, plain) = (window.Window!.Painter, new StagePainter(keepsPictures: false));
        var screen = new RenderTexture("screen", Side, Side);
        Runtime.Current.Frame();
        painter.Draw(Runtime.Current.Stage, screen);

        foreach (var change in (ReadOnlySpan<Action>)
        [
            () => things[5].Object.LocalPosition += new Vector3(0.4f, 0, 0.1f), () => things[2].Color = Color.Parse("#FF0000"), () => things[11].Object.Destroy(),
            () => things[0].Object.LocalPosition = new(1.6f, 1.9f, -1.6f), () => Lay(new(0, 1.5f, 0), 0.5f), () => { },
        ])
        {
            change();
            Runtime.Current.Frame();
            Runtime.Current.Frame();
            painter.Draw(Runtime.Current.Stage, screen);
            var seen = target.Read();
            plain.Draw(Runtime.Current.Stage, screen);
            Assert.Equal(target.Read(), seen);
        }
    });

    [ScreenFact]
    public void A_camera_that_is_off_can_draw_once_and_its_picture_be_copied_and_stored() => Run(() =>
    {
        var target = new RenderTexture("photo", Side, Side);
        var camera = Camera(target);
        (camera.Background, camera.Enabled) = (Color.Parse("#00FF00"), false);
        Show(red, -1, 1);
        var drawn = 0;
        camera.Drawn.Add(() => drawn++);

        Runtime.Current.Frame();
        Assert.Equal(0, drawn);
        camera.DrawNow();
        Assert.Equal(1, drawn);
        var copy = new RenderTexture("copy", Side / 2, Side / 2);
        copy.Copy(target);
        Assert.Equal((255, 0, 0, 255), At(copy.Read(), 8, 8, Side / 2));
        Assert.Equal((0, 255, 0, 255), At(copy.Read(), 24, 24, Side / 2));

        var png = PictureFile.Read("png", PictureFile.Png(Side, Side, target.Read()));
        Assert.Equal(target.Read(), png.Pixels);
        Near((255, 0, 0, 255), At(PictureFile.Read("jpeg", PictureFile.Jpeg(Side, Side, target.Read(), 75)).Pixels!, 16, 16));
        target.Release();
        Assert.Equal((0, 0, 0, 0), At(target.Read(), 16, 16));
    });

    [ScreenFact]
    public void Several_samples_a_pixel_smooth_an_edge() => Run(() =>
    {
        const float HalfPixel = 2f / Side;
        var target = new RenderTexture("picture", Side, Side);
        var camera = Camera(target);
        camera.Background = Color.Parse("#0000FF");
        Show(red, -1 - HalfPixel, 0);
        Runtime.Current.Frame();
        camera.DrawNow();
        Assert.True(At(target.Read(), 31, 32) is (255, 0, 0, 255) or (0, 0, 255, 255));

        target.AntiAliasing = 4;
        camera.DrawNow();
        Near((128, 0, 128, 255), At(target.Read(), 31, 32));
        Assert.Equal(((255, 0, 0, 255), (0, 0, 255, 255)), (At(target.Read(), 30, 32), At(target.Read(), 32, 32)));
    });

    [ScreenFact]
    public void Loaded_pictures_reach_the_card_piece_by_piece_before_they_are_seen() => Run(() =>
    {
        var assets = Runtime.Current.Assets;
        BuiltContent.AddTo(assets);
        var stored = assets.Sprite("CoomonAtlas/Panel").Texture.Pixels!;
        assets.Forget();
        using var uploads = new TextureUploads();
        assets.TextureWanted = uploads.Add;

        var texture = assets.Sprite("CoomonAtlas/Panel").Texture;
        for (var frames = 0; texture.Packed != null && frames < 5000; frames++)
        {
            uploads.Send();
            Thread.Sleep(1);
        }
        Assert.Null(texture.Packed);
        var seen = texture.Read();
        Assert.Equal([.. Opaque(stored, stored)], Opaque(seen, stored));

        static IEnumerable<int> Opaque(byte[] pixels, byte[] by) =>
            Enumerable.Range(0, by.Length / 4).Where(pixel => by[pixel * 4 + 3] == 255).Select(pixel => BitConverter.ToInt32(pixels, pixel * 4));
    });

    [ScreenFact]
    public void A_picture_looks_the_same_at_every_size_whether_it_was_sent_before_or_when_it_is_seen() => Run(() =>
    {
        var pixels = new byte[61 * 45 * 4];
        new Random(1).NextBytes(pixels);
        var (early, late) = (new Texture("early", 61, 45, pixels), new Texture("late", 61, 45, pixels));
        using (var uploads = new TextureUploads())
        {
            uploads.Add(early);
            for (var frames = 0; uploads.Left > 0 && frames < 5000; frames++)
            {
                uploads.Send();
                Thread.Sleep(1);
            }
        }
        var target = new RenderTexture("picture", Side, Side);
        var camera = Camera(target);
        camera.Background = Color.Parse("#0000FF");
        foreach (var size in (ReadOnlySpan<int>)[300, 100, 40, 10])
            Assert.Equal(Seen(late, size), Seen(early, size));

        byte[] Seen(Texture texture, int size)
        {
            var sprite = Show(texture, 0, 0);
            sprite.Sprite = new() { Name = texture.Name, Texture = texture, Pixels = new(default, new(61, 45)), Size = new(size) };
            Runtime.Current.Frame();
            camera.DrawNow();
            sprite.Object.DestroyNow();
            return target.Read();
        }
    });

    [ScreenFact]
    public void The_last_picture_of_a_camera_that_draws_to_the_screen_stays_in_an_image() => Run(() =>
    {
        new SubSystemManager().AddSubSystem<Framework.CoroutineManager>("Framework");
        var camera = Camera(null);
        Show(red, 0, 0);
        var image = new SceneObject("image", Runtime.Current.Interface.Root).Add<TextureImage>();
        new Framework.SceneRenderer2("frozen", camera, image).Render(0);
        for (var frames = 0; frames < 3; frames++)
            Runtime.Current.Frame();
        Assert.Equal((false, null), (camera.Enabled, camera.Target));
        Assert.Equal((255, 0, 0, 255), At(image.Texture!.Read(), (int)Layout.Width / 2, (int)Layout.Height / 2, (int)Layout.Width));
    });

    void Draw(Action<Camera> build, Action<byte[]> check) => Run(() =>
    {
        var target = new RenderTexture("picture", Side, Side);
        build(Camera(target));
        Runtime.Current.Frame();
        window.Window!.Painter.Draw(Runtime.Current.Stage, new RenderTexture("screen", Side, Side));
        check(target.Read());
    });

    void Run(Action test) => window.Run(() =>
    {
        using var runtime = new Runtime();
        runtime.Stage.Painter = window.Window!.Painter;
        test();
    });

    /// <summary>A floor under a sun that stands on the left, seen from straight above.</summary>
    static void Deck(RenderTexture target)
    {
        var camera = Camera(target);
        (camera.Object.LocalPosition, camera.Object.LocalAngles, camera.Background) = (new(0, 10, 0), new(90, 0, 0), Color.Clear);
        new SceneObject("sun") { LocalAngles = new(45, 90, 0) }.Add<Light>().Color = new(0.5f, 0.5f, 0.5f);
        foreach (var (role, color) in (ReadOnlySpan<(LightRole, Color)>)[(LightRole.Above, new(0.5f, 0.5f, 0.5f)), (LightRole.Shadow, new(0, 0, 0, 0.5f))])
        {
            var light = new SceneObject("light").Add<Light>();
            (light.Role, light.Color) = (role, color);
        }
        new SceneObject("floor").Add<ShadowFloor>().Size = new(4);
    }

    /// <summary>Puts a thing on its back.</summary>
    static MeshRenderer Lay(Vector3 at, float size)
    {
        var thing = new SceneObject("thing") { LocalPosition = at, LocalAngles = new(90, 0, 0) }.Add<MeshRenderer>();
        thing.Mesh = Mesh.Cushion(new(size, size, 0.1f), 0.05f);
        return thing;
    }

    /// <summary>Sees four world units each way.</summary>
    static Camera Camera(RenderTexture? target)
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        (camera.Target, camera.HalfHeight) = (target, 2);
        return camera;
    }

    static SpriteRenderer Show(Texture texture, float x, float y)
    {
        var sprite = new SceneObject(texture.Name) { LocalPosition = new(x, y, 0) }.Add<SpriteRenderer>();
        sprite.Sprite = new() { Name = texture.Name, Texture = texture, Pixels = new(default, new(4)), Size = new(200) };
        return sprite;
    }

    static Texture Plain(string name, byte r, byte g, byte b, byte a) => new(name, 4, 4, [.. Enumerable.Repeat<byte[]>([r, g, b, a], 16).SelectMany(pixel => pixel)]);

    static (int, int, int, int) At(byte[] pixels, int x, int y, int side = Side)
    {
        var at = (y * side + x) * 4;
        return (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]);
    }

    static void Near((int R, int G, int B, int A) expected, (int R, int G, int B, int A) actual) =>
        Assert.True(Math.Abs(expected.R - actual.R) + Math.Abs(expected.G - actual.G) + Math.Abs(expected.B - actual.B) + Math.Abs(expected.A - actual.A) < 12, $"expected {expected}, got {actual}");
}
