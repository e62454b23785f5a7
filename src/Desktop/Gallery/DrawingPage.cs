/*
 * Builds a page that shows drawing features side by side: a landscape, a grid of one sprite in
 * different looks, a second camera's picture and a darkened strip. Sprites are children of the
 * page and placed in world units, while labels, pictures and the strip hang from the interface
 * root and are placed in layout units, 100 to a world unit. Put and Element make the two kinds,
 * and the other methods set up what these return.
 */
using System.Numerics;

namespace Willowmend.Desktop.Gallery;

/// <summary>Sprites in the world, what materials make of them, and what a second camera sees.</summary>
sealed class DrawingPage : GalleryPage
{
    /// <summary>
    /// Each change runs after Put has set sprite and order, so it can override what Put chose. The
    /// first changes nothing and serves for comparison.
    /// </summary>
    static readonly (string Name, Action<SpriteRenderer> Change)[] looks =
    [
        ("plain", _ => { }),
        ("grey", sprite => sprite.Material = new("Grey")),
        ("brighter", sprite => sprite.Color = new(1.35f, 1.35f, 1.35f)),
        ("tinted", sprite => sprite.Color = new(0.6f, 0.9f, 1.2f)),
        ("faded", sprite => sprite.Material = With("Fade", "_Alpha", 0.4f)),
        ("pale", sprite => sprite.Material = With("Adjust", "_Saturation", 0.4f)),
        ("hard", sprite => sprite.Material = With("Adjust", "_Contrast", 1.6f)),
        ("flipped", sprite => sprite.IsFlippedX = true),
        ("turned", sprite => sprite.Object.LocalAngles = new(0, 0, 25)),
        ("wide", sprite => sprite.Size = new(1.5f, 0.8f)),
    ];

    public override string Name => "drawing";

    protected override void Build(SceneObject page)
    {
        BuildLandscape(page);
        for (var i = 0; i < looks.Length; i++)
        {
            // Five to a row, by whole division: i = 7 is column 2 of row 1, so x is 2 * 1.42 -
            // 2.84 = 0 and y is -3.1 - 1.62 = -4.72.
            var place = new Vector3(i % 5 * 1.42f - 2.84f, -3.1f - i / 5 * 1.62f, 0);
            Frame(page, place);
            // Order 11 puts it above its card, which has 10, and both above the landscape with 0
            // and 1.
            var thing = Put(page, "MergeIconAtlas/GardenHut", place.X, place.Y + 0.15f, order: 11);
            looks[i].Change(thing);
            Write(looks[i].Name, place.X, place.Y - 0.5f);
        }
        ShowSecondCamera(page);
        ShowDarkness();
    }

    static Material With(string shader, string name, float value)
    {
        var material = new Material(shader);
        material.Set(name, value);
        return material;
    }

    static void BuildLandscape(SceneObject page)
    {
        Put(page, "SceneAtlas/Sky", 0, 3.4f).Size = new(7.68f, 7);
        Put(page, "SceneAtlas/Hills", 0, 0.95f).Size = new(7.68f, 2);
        Put(page, "SceneAtlas/Ground", 0, -3).Size = new(7.68f, 8);
        Put(page, "SceneAtlas/Cloud", -1.9f, 5.6f);
        Put(page, "SceneAtlas/Cloud", 2.4f, 4.9f).IsFlippedX = true;
        Put(page, "SceneAtlas/Mound", 0.1f, -0.75f);
        // Nearer things stand lower and have a smaller z, so that they cover those behind them.
        foreach (var (name, x, y) in (ReadOnlySpan<(string, float, float)>)
            [("Fir", -2.7f, 0.9f), ("Fir", -1.7f, 1.1f), ("Tree", 2.9f, 0.7f), ("Cottage", 0, 0.1f), ("Tree", -3, -0.5f), ("Sunflower", -1.2f, -0.9f), ("Tulip", -0.6f, -1.1f), ("Rose", 1.2f, -1), ("Rock", 2.6f, -1.2f), ("Mushroom", 2, -1.5f)])
            Put(page, $"SceneAtlas/{name}", x, y, order: 1).Object.Position = new(x, y, y);
    }

    /// <summary>A small picture of the cottage by a camera that looks at it alone, whole and cut to a circle.</summary>
    static void ShowSecondCamera(SceneObject page)
    {
        var picture = new RenderTexture("cottage", 220, 220);
        // A HalfHeight of 0.75 around y 0.6 takes in 1.5 units, from -0.15 to 1.35 on the page,
        // which go into the 220 rows of the texture. Both elements below show this one texture, so
        // the camera draws only once for them.
        var camera = new SceneObject("Second camera", page) { LocalPosition = new(0, 0.6f, -10) }.Add<Camera>();
        (camera.Target, camera.HalfHeight, camera.Background) = (picture, 0.75f, Color.Parse("#8ED8F0"));
        var frame = Element("Cell", 250, 540, 150, 150).Add<Image>();
        frame.Sprite = Runtime.Current.Assets.Sprite("CoomonAtlas/Cell");
        Element("Picture", 250, 542, 124, 124).Add<TextureImage>().Texture = picture;

        var circle = Element("Round picture", 100, 542, 132, 132);
        circle.Add<ClipArea>().Shape = Runtime.Current.Assets.Sprite("CoomonAtlas/Circle");
        // A child of the circle, because the clip area cuts what lies under it; Stretch makes it
        // fill the circle's rectangle.
        var round = new SceneObject("Picture", circle).Add<TextureImage>();
        round.Rect.Stretch();
        round.Texture = picture;
    }

    /// <summary>Dims the lower edge but for two holes.</summary>
    static void ShowDarkness()
    {
        var shade = Element("Darkness", 0, -624, Layout.Width, 118).Add<Image>();
        (shade.Color, shade.Material) = (Color.Black.WithAlpha(0.7f), new("Darkness"));
        // The centres are in the same layout units as the strip, which reaches from -683 to -565
        // in height. Two centres go with the _Count of 2, so change them together.
        shade.Material.Set("_Centers", new Vector4(-180, -622, 0, 0), new Vector4(140, -622, 120, 36));
        shade.Material.Set("_Rs", new Vector4(40), Vector4.Zero);
        shade.Material.Set("_Count", 2);
    }

    static SpriteRenderer Put(SceneObject page, string sprite, float x, float y, int order = 0)
    {
        var thing = new SceneObject(sprite, page) { LocalPosition = new(x, y, 0) }.Add<SpriteRenderer>();
        (thing.Sprite, thing.Order) = (Runtime.Current.Assets.Sprite(sprite), order);
        return thing;
    }

    static void Frame(SceneObject page, Vector3 at) => Put(page, "CoomonAtlas/Card", at.X, at.Y, order: 10).Size = new(1.34f, 1.5f);

    static SceneObject Element(string name, float x, float y, float width, float height)
    {
        var element = new SceneObject(name, Runtime.Current.Interface.Root);
        // MakeRect has to come first, since Rect is used below as not null.
        element.MakeRect().Size = new(width, height);
        element.Rect!.AnchoredPosition = new(x, y);
        return element;
    }

    static void Write(string text, float x, float y)
    {
        // From world to layout units: the first label, at -2.84 and -3.6, lands at -284 and -360.
        var label = Element(text, x * 100, y * 100, 130, 30).Add<Label>();
        (label.Font, label.FontSize, label.Text) = (Runtime.Current.Assets.Load<Font>("Export/Fonts/En/LocaleFont_En SDF"), 22, text);
        label.Style = Runtime.Current.Assets.Load<TextStyle>("Export/Fonts/Styles/OnCream") ?? TextStyle.Plain;
    }
}
