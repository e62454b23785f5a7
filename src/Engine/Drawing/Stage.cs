namespace Willowmend.Engine;

/// <summary>What one camera sees in one frame.</summary>
public sealed class Picture(Camera camera)
{
    public Camera Camera { get; } = camera;
    public DrawList List { get; } = new();
}

/// <summary>All cameras and renderers of a runtime. Writes the draw lists that the desktop draws and tests read.</summary>
public sealed class Stage
{
    readonly List<Renderer> renderers = [];
    readonly List<Picture> pictures = [];
    bool isSorted;

    /// <summary>The pictures of the last frame, in the order in which they are laid over each other.</summary>
    public IReadOnlyList<Picture> Pictures => pictures;

    /// <summary>Off, frames draw nothing: for stories that only play.</summary>
    public bool IsDrawing { get; set; } = true;

    internal void OrderChanged() => isSorted = false;

    internal void Add(Renderer renderer)
    {
        renderers.Add(renderer);
        isSorted = false;
    }

    internal void Remove(Renderer renderer) => renderers.Remove(renderer);

    internal void Add(Camera camera)
    {
        pictures.Add(new Picture(camera));
        isSorted = false;
    }

    internal void Remove(Camera camera) => pictures.RemoveAll(picture => picture.Camera == camera);

    internal void Draw()
    {
        if (!IsDrawing)
            return;
        if (!isSorted)
            Sort();
        foreach (var picture in pictures)
        {
            picture.List.Clear();
            foreach (var renderer in renderers)
                if ((picture.Camera.Layers >> renderer.Object.Layer & 1) != 0)
                    renderer.Draw(picture.List);
        }
    }

    void Sort()
    {
        isSorted = true;
        pictures.Sort((a, b) => a.Camera.Depth.CompareTo(b.Camera.Depth));
        renderers.Sort((a, b) => (a.SortLayer, a.Order, a.Serial).CompareTo((b.SortLayer, b.Order, b.Serial)));
    }
}
