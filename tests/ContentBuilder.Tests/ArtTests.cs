using System.Numerics;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Tests;

public sealed class ArtTests : IDisposable
{
    readonly TestContent content = new("""
        <Bundles engine="1.0.0">
          <BuiltIn folders="Settings versionfile" />
          <Group name="LocalSpriteAtlas" update="whole" folders="SpriteAtlas Bodies" />
        </Bundles>
        """);

    public ArtTests()
    {
        content.Write("theme.xml", """<Theme><Color name="berry" value="#E02040" /></Theme>""");
        content.Write("art/dot.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
              <circle cx="20" cy="20" r="18" fill="$main" />
            </svg>
            """);
        content.Write("art/shapes.xml", """
            <Sprites atlas="Shapes">
              <Sprite name="Dot" picture="dot.svg" colors="main=berry" body="0.2" />
              <Sprite name="Panel" picture="dot.svg" colors="main=#102030" size="60" border="5 6 7 8" />
              <Sprite name="Rare" picture="dot.svg" colors="main=berry" page="rare" />
            </Sprites>
            """);
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void A_declared_picture_becomes_a_sprite_with_its_shape_in_two_sizes()
    {
        content.Build(new ArtStep());
        var library = content.Load();
        var dot = library.Sprite("Shapes/Dot");

        Assert.Equal((new Vector2(40), new Vector2(80)), (dot.Size, dot.Pixels.Size));
        Assert.InRange(dot.Outline.Max(point => point.Length()), 17, 20);
        Assert.InRange(dot.Outline.Min(point => point.Length()), 15, 19);
        Assert.Equal(new Edges(5, 6, 7, 8), library.Sprite("Shapes/Panel").Border);
        Assert.Equal((true, false), (library.Sprite("Shapes/Panel").Texture == dot.Texture, library.Sprite("Shapes/Rare").Texture == dot.Texture));
        Assert.InRange(library.Load<Mesh>(Mesh.PathOf("Shapes", "Dot"))!.Bounds.Size.Z, 0.17f, 0.2f);
        Assert.Equal(new Vector2(40), library.Load<SpriteAtlas>(SpriteAtlas.PathOf("Shapes", half: true))!.Find("Dot")!.Pixels.Size);
        Assert.Contains("\"AtlasName\":\"Shapes\"", library.Load<TextFile>("Settings/AtlasConfigController")!.Text);
    }

    [Fact]
    public void Transparent_pixels_keep_the_colour_of_their_neighbours_so_that_no_fringe_shows()
    {
        content.Build(new ArtStep());
        var dot = content.Load().Sprite("Shapes/Dot");

        for (var y = -AtlasPages.Margin; y < 80 + AtlasPages.Margin; y++)
            for (var x = -AtlasPages.Margin; x < 80 + AtlasPages.Margin; x++)
            {
                var at = (((int)dot.Pixels.Min.Y + y) * dot.Texture.Width + (int)dot.Pixels.Min.X + x) * 4;
                var (red, green, blue) = (dot.Texture.Pixels![at], dot.Texture.Pixels[at + 1], dot.Texture.Pixels[at + 2]);
                Assert.True(Math.Abs(red - 0xE0) < 16 && Math.Abs(green - 0x20) < 16 && Math.Abs(blue - 0x40) < 16, $"{x} {y}: {red} {green} {blue}");
            }
    }

    [Theory]
    [InlineData("<Sprite name='X' picture='dto.svg' />", "There is no picture \"dto.svg\". Did you mean \"dot.svg\"?")]
    [InlineData("<Sprite name='X' picture='dot.svg' colors='main=bery' />", "There is no colour \"bery\". Did you mean \"berry\"?")]
    [InlineData("<Sprite name='X' picture='dot.svg' colors='main=berry' lok='grey' />", "<Sprite> has no attribute \"lok\". Did you mean \"look\"?")]
    [InlineData("<Sprite name='X' picture='dot.svg' colors='main=berry' look='gray' />", "There is no look \"gray\". Did you mean \"grey\"?")]
    [InlineData("<Sprite name='X' picture='dot.svg' colors='main=berry' size='big' />", "size: \"big\" should be 1 to 2 numbers.")]
    [InlineData("<Sprite name='X' picture='dot.svg' colors='main=berry' size='0' />", "The sprite's size of 0 x 0 is not between 1 and 2000.")]
    [InlineData("<Sprite name='Dot' picture='dot.svg' colors='main=berry' />", "The atlas Shapes has two sprites called \"Dot\".")]
    public void A_misspelt_declaration_is_reported_with_its_line_and_the_right_name(string line, string message)
    {
        content.Write("art/wrong.xml", $"<Sprites atlas='Shapes'>\n  {line}\n</Sprites>");

        var errors = content.TryBuild(new ArtStep()).Errors;

        Assert.Contains(errors, error => error == new ContentError("content/art/wrong.xml", 2, message));
    }

    [Fact]
    public void Pictures_in_an_atlas_never_touch_and_pages_stay_small()
    {
        var random = new Random(7);
        var pictures = Enumerable.Range(0, 300).Select(_ => Picture(random.Next(8, 400), random.Next(8, 400))).ToList();

        var pages = new AtlasPages();
        var places = pages.Place(pictures);

        Assert.All(pages.Pages, page => Assert.True(page.Width <= AtlasPages.MaxSize && page.Height <= AtlasPages.MaxSize));
        var boxes = places.Select((place, index) => (place.Page, Left: place.X - AtlasPages.Margin, Top: place.Y - AtlasPages.Margin,
            Right: place.X + pictures[index].Width + AtlasPages.Margin, Bottom: place.Y + pictures[index].Height + AtlasPages.Margin)).ToList();
        for (var i = 0; i < boxes.Count; i++)
            for (var j = 0; j < i; j++)
                Assert.False(boxes[i].Page == boxes[j].Page && boxes[i].Left < boxes[j].Right && boxes[j].Left < boxes[i].Right
                    && boxes[i].Top < boxes[j].Bottom && boxes[j].Top < boxes[i].Bottom, $"{boxes[i]} and {boxes[j]}");
        Assert.True(pages.Pages.Sum(page => page.Width * page.Height) < 1.4 * pictures.Sum(picture => picture.Width * picture.Height));

        static Bitmap Picture(int width, int height) => new(width, height, new byte[width * height * 4]);
    }
}
