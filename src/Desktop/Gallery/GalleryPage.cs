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
}
