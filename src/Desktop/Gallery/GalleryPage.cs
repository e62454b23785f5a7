namespace Willowmend.Desktop.Gallery;

/// <summary>
/// One page of the gallery, which shows what a part of the engine can do. To add one, derive a class and name it in
/// <see cref="All"/>.
/// </summary>
abstract class GalleryPage
{
    /// <summary>All pages in the order in which they are leafed through.</summary>
    public static IReadOnlyList<GalleryPage> All { get; } =
    [
        new DrawingPage(),
        new WidgetsPage(),
        new ListsPage(),
        new TextPage(),
        new FigurePage(),
        new ClipPage(),
        new EasePage(),
        new ParticlePage(),
        new GlowPage(),
        new PhysicsPage(),
        new SoundPage(),
    ];

    /// <summary>One lower-case word, which names the page's picture file.</summary>
    public abstract string Name { get; }

    /// <summary>Seconds until there is nothing new to see on the page.</summary>
    public virtual double Settles => 1;

    /// <summary>Builds the scene that the page stands in, and the page.</summary>
    public void Show()
    {
        var camera = new SceneObject("Camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        (camera.Background, camera.Layers) = (Color.Parse("#8ED8F0"), 1);
        Build(new SceneObject("Page"));
    }

    /// <summary>
    /// Puts what stands in the world below an object in its middle, and what belongs to the interface below the
    /// interface's root.
    /// </summary>
    protected abstract void Build(SceneObject page);

    protected static SceneObject Put(string name, SceneObject parent, float x, float y, float width, float height)
    {
        var thing = new SceneObject(name, parent);
        thing.MakeRect().Size = new(width, height);
        thing.Rect!.AnchoredPosition = new(x, y);
        return thing;
    }

    protected static SceneObject Show(string sprite, SceneObject parent, float x, float y, float width, float height)
    {
        var thing = Put(sprite, parent, x, y, width, height);
        thing.Add<Image>().Sprite = Runtime.Current.Assets.Sprite($"CoomonAtlas/{sprite}");
        return thing;
    }

    protected static Label PutText(string text, string style, float size, SceneObject parent)
    {
        var label = Put("Text", parent, 0, 0, 0, 0).Add<Label>();
        label.Rect.Stretch(10, 8, 10, 0);
        label.Style = Runtime.Current.Assets.Load<TextStyle>($"Export/Fonts/Styles/{style}") ?? TextStyle.Plain;
        label.Font = Font.Usual.Bold;
        (label.Text, label.FontSize) = (text, size);
        return label;
    }
}
