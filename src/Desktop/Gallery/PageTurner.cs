/*
 * Leafs through the gallery by button or key, round and round. Open puts one object with both
 * arrows over the interface and shows the first page, which fits the starting value of current.
 * Buttons and keys both end in Turn, which clears away the old page and shows the next. The
 * turner's own object has to outlive this, as it holds current and the arrows.
 */
namespace Willowmend.Desktop.Gallery;

/// <summary>Two arrows that leaf through the gallery. The arrow keys do the same.</summary>
sealed class PageTurner : Component
{
    const float Inset = 30;
    const int InFront = 1000;

    int current;

    static SceneObject Root => Runtime.Current.Interface.Root;

    /// <summary>Opens the gallery at its first page.</summary>
    public static void Open()
    {
        var arrows = new SceneObject("Page turner", Root);
        arrows.MakeRect().Stretch();
        arrows.Add<Canvas>().Order = InFront;
        var turner = arrows.Add<PageTurner>();
        turner.Put("Arrow_Left", Inset - Layout.Width / 2, -1);
        turner.Put("Arrow_Right", Layout.Width / 2 - Inset, 1);
        GalleryPage.All[0].Show();
    }

    protected override void Updated()
    {
        // An arrow key turns the page only while nothing in the interface is selected.
        foreach (var stroke in Runtime.Current.Input.KeyStrokes)
            if (stroke.Key is KeyCode.Left or KeyCode.Right && Runtime.Current.Interface.Selected == null)
                Turn(stroke.Key == KeyCode.Left ? -1 : 1);
    }

    void Put(string sprite, float x, int step)
    {
        var arrow = new SceneObject(sprite, Object);
        var image = arrow.Add<Image>();
        image.Sprite = Runtime.Current.Assets.Sprite($"CoomonAtlas/{sprite}");
        image.TakeSpriteSize();
        image.Rect.AnchoredPosition = new(x, Inset - Layout.Height / 2);
        arrow.Add<Button>().Clicked += () => Turn(step);
    }

    void Turn(int step)
    {
        // Adding the count keeps the remainder from going below zero: from page 0 of 11, a step of
        // -1 gives 10.
        current = (current + step + GalleryPage.All.Count) % GalleryPage.All.Count;
        // Loops over a copy, since destroying a child changes the list of children.
        foreach (var thing in Root.Children.ToArray())
            if (thing != Object)
                thing.DestroyNow();
        // What stands in the world is not below the interface's root, so the scene is replaced
        // too. This must come before Show, which puts the new camera and page into it.
        Runtime.Current.Scene.Replace();
        GalleryPage.All[current].Show();
    }
}
