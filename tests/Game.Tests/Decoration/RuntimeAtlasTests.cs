namespace Willowmend.Game.Tests.Decoration;

public sealed class RuntimeAtlasTests : RuntimeTest
{
    readonly RuntimeAtlasManager manager = new();
    readonly SceneObject things;

    public RuntimeAtlasTests() => things = new("Things");

    [Fact]
    public void Sprites_of_many_textures_come_together_on_a_page_and_look_the_same()
    {
        var red = Show(Sprite("Red", 30, 20, 200));
        var (blue, twin) = (Show(Sprite("Blue", 8, 50, 90)), new SceneObject("Twin", things).Add<SpriteRenderer>());
        twin.Sprite = blue.Sprite;
        var shadow = Show(Sprite("shadow", 4, 4, 10));

        manager.Replace(oneAtlas: true, 1, things, needPhysicsShape: false);
        Assert.Equal("Red", red.Sprite!.Name);
        manager.GenerateLast(oneAtlas: true, 1);

        var page = Assert.Single(manager.Atlases[9].TextureList);
        Assert.All([red, blue, twin], renderer => Assert.Same(page, renderer.Sprite!.Texture));
        Assert.Same(blue.Sprite, twin.Sprite);
        Assert.Equal(("RT_Red", new Vector2(30, 20), 200), (red.Sprite!.Name, red.Sprite.Pixels.Size, ColorOf(red.Sprite)));
        Assert.Equal((new Vector2(8, 50), 90), (blue.Sprite!.Pixels.Size, ColorOf(blue.Sprite)));
        Assert.Equal("shadow", shadow.Sprite!.Name);
    }

    [Fact]
    public void What_is_too_large_for_a_page_is_made_smaller_there_and_shown_as_large_as_before()
    {
        var wide = Show(Sprite("Wide", 9000, 2, 70));
        manager.Replace(oneAtlas: false, 1, things, needPhysicsShape: false);
        manager.GenerateLast(oneAtlas: false, 1);

        Assert.Equal((new Vector2(2250, 1), new Vector2(9000, 2), 70), (wide.Sprite!.Pixels.Size, wide.Sprite.Size, ColorOf(wide.Sprite)));
    }

    static Sprite Sprite(string name, int width, int height, byte red)
    {
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < pixels.Length; i += 4)
            pixels[i] = red;
        return new() { Name = name, Texture = new(name, width, height, pixels), Pixels = new(default, new(width, height)), Size = new(width, height) };
    }

    /// <summary>The red of the sprite's last pixel.</summary>
    static int ColorOf(Sprite sprite)
    {
        var last = sprite.Pixels.Max - Vector2.One;
        return sprite.Texture.Pixels![((int)last.Y * sprite.Texture.Width + (int)last.X) * 4];
    }

    SpriteRenderer Show(Sprite sprite)
    {
        var renderer = new SceneObject(sprite.Name, things).Add<SpriteRenderer>();
        renderer.Sprite = sprite;
        return renderer;
    }
}
