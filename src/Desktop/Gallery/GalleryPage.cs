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
        new SoundPage(),
        new PhysicsPage(),
        new WidgetsPage(),
        new TextPage(),
        new FigurePage(),
        new ClipPage(),
        new ParticlePage(),
        new GlowPage(),
    ];

    /// <summary>One lower-case word: the page's tab and the name of its picture file.</summary>
    public abstract string Name { get; }

    /// <summary>Builds the scene that the page stands in, and the page.</summary>
    public void Show()
    {
        var camera = new SceneObject("Camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        camera.Background = Color.Parse("#8ED8F0");
        Build(new SceneObject("Page"));
    }

    /// <summary>Puts everything below an object that lies in the middle of the layout.</summary>
    protected abstract void Build(SceneObject page);
}
