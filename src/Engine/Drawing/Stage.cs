using System.Numerics;
using System.Runtime.InteropServices;

namespace Willowmend.Engine;

/// <summary>What one camera sees in one frame.</summary>
public sealed class Picture(Camera camera)
{
    public Camera Camera { get; } = camera;

    /// <summary>All that it shows. Two lists take turns, so ask anew after each frame.</summary>
    public DrawList List { get; private set; } = new();

    /// <summary>Grows whenever the list has become another one; a picture in which nothing changed keeps its number.</summary>
    public int Version { get; internal set; }

    /// <summary>What the desktop keeps for this picture on the graphics card.</summary>
    public IDisposable? Card { get; set; }

    internal (Matrix4x4 View, uint Layers) Drawn { get; set; }

    /// <summary>The list as it was in the drawing before.</summary>
    internal DrawList Before { get; private set; } = new();

    /// <summary>Answers an empty list to write, by its number among all drawings of the stage.</summary>
    internal DrawList Begin(int drawing)
    {
        (List, Before) = (Before, List);
        List.Clear();
        (List.Drawing, List.View) = (drawing, Camera.VisibleBox);
        return List;
    }
}

/// <summary>
/// All cameras and all that they draw, in one sorted list: what is drawn later lies on top and is touched first. Writes
/// the draw lists that the desktop draws and tests read.
/// </summary>
public sealed class Stage
{
    struct Entry
    {
        internal Drawable Thing;
        internal SortLayer Layer;
        internal int Order;
        internal int Rank;
        internal float Depth;
        internal long Sequence;
        internal bool IsInterface;
        internal bool IsInCanvas;

        /// <summary>What it wrote last.</summary>
        internal Piece Written;

        /// <summary>Takes over how far away the thing is now; true if that has changed.</summary>
        internal bool FindDepth()
        {
            var before = Depth;
            if (Rank > 0)
                Depth = Thing.Object.Position.Z;
            return Depth != before;
        }

        internal readonly bool IsBehind(in Entry other)
        {
            if (IsInterface != other.IsInterface)
                return other.IsInterface;
            if (Layer != other.Layer)
                return Layer < other.Layer;
            if (Order != other.Order)
                return Order < other.Order;
            if (Rank != other.Rank)
                return Rank < other.Rank;
            return Depth != other.Depth ? Depth > other.Depth : Sequence < other.Sequence;
        }
    }

    /// <summary>What an entry fills, and for which cameras. Kept apart from it, for most of a large land is only passed over.</summary>
    struct Spot
    {
        internal Vector4 Reach;
        internal uint CameraLayers;
    }

    /// <summary>Up to this many entries that are out of order are put in their places one by one; for more the whole list is sorted.</summary>
    const int FewMoved = 20;

    readonly Scene scene;
    readonly List<Drawable> drawables = [];
    readonly List<Drawable> embedded = [];
    readonly List<Picture> pictures = [];
    readonly List<Entry> entries = [];
    readonly List<Spot> spots = [];
    readonly List<Canvas> canvases = [];
    int sceneVersion = -1;
    bool isSorted;
    bool isStill;
    int moved;
    int version;
    int drawnVersion = -1;
    int drawings;

    internal Stage(Scene scene) => this.scene = scene;

    /// <summary>The pictures of the last frame, in the order in which they are laid over each other.</summary>
    public IReadOnlyList<Picture> Pictures => pictures;

    /// <summary>
    /// False after a camera has come or gone at a frame's end, as where one place follows another: one of them would be missing
    /// in the picture. It is whole again with the next frame.
    /// </summary>
    public bool IsWhole { get; private set; } = true;

    /// <summary>Off, frames draw nothing: for stories that only play.</summary>
    public bool IsDrawing { get; set; } = true;

    /// <summary>What shines on solid things; null when no such light is on.</summary>
    public Light? Light(LightRole role)
    {
        foreach (var light in Lights)
            if (light.Role == role)
                return light;
        return null;
    }

    internal List<Light> Lights { get; } = [];

    /// <summary>Set by the desktop.</summary>
    public IPainter? Painter { get; set; }

    /// <summary>The oldest camera that is on and marked as main; null when there is none.</summary>
    public Camera? MainCamera
    {
        get
        {
            Camera? main = null;
            foreach (var picture in pictures)
                if (picture.Camera.IsMain && (main == null || picture.Camera.Serial < main.Serial))
                    main = picture.Camera;
            return main;
        }
    }

    /// <summary>Grows whenever what there is to draw, or its order, may have changed.</summary>
    internal int Arrangement { get; private set; }

    /// <summary>False for what has not changed since it was drawn, and lay farther out of all cameras' sight than it is large.</summary>
    internal bool IsNearSight(Renderer thing)
    {
        var (min, max) = (thing.Reach.AsVector2(), new Vector2(thing.Reach.Z, thing.Reach.W));
        var size = max - min;
        if (!float.IsFinite(size.X))
            return true;
        var around = new Vector4(min - size, max.X + size.X, max.Y + size.Y);
        foreach (var picture in pictures)
            if ((picture.Camera.Layers >> thing.Object.Layer & 1) != 0 && picture.List.IsInView(around))
                return true;
        return false;
    }

    /// <summary>Says that something looks different now, so that the next frame draws anew.</summary>
    public void Changed() => version++;

    /// <summary>Says that this one moved or looks different now.</summary>
    internal void Changed(Drawable drawable)
    {
        drawable.Reach = DrawList.Everywhere;
        // One without a place of its own only has another thing looked at anew.
        if (drawable.PlaceInOrder < spots.Count)
            CollectionsMarshal.AsSpan(spots)[drawable.PlaceInOrder].Reach = DrawList.Everywhere;
        if (!drawable.Object.IsResting)
            version++;
    }

    /// <summary>Says that canvases may have other parts now.</summary>
    internal void PartsChanged()
    {
        Arrangement++;
        version++;
    }

    /// <summary>Says that a drawable may have another place in the order.</summary>
    internal void OrderChanged()
    {
        isSorted = false;
        version++;
    }

    internal void Add(Drawable drawable)
    {
        List(drawable);
        moved++;
        OrderChanged();
    }

    internal void Remove(Drawable drawable)
    {
        // The last one takes the free place, so that nobody is looked for.
        var last = drawables[^1];
        (drawables[drawable.PlaceOnStage], last.PlaceOnStage) = (last, drawable.PlaceOnStage);
        drawables.RemoveAt(drawables.Count - 1);
        moved++;
        OrderChanged();
    }

    internal void Add(Camera camera)
    {
        pictures.Add(new Picture(camera));
        CamerasChanged();
    }

    internal void Remove(Camera camera)
    {
        var index = pictures.FindIndex(picture => picture.Camera == camera);
        pictures[index].Card?.Dispose();
        pictures.RemoveAt(index);
        CamerasChanged();
    }

    internal void Draw()
    {
        if (!IsDrawing)
            return;
        Arrange();
        SortPictures();
        var isOld = !isStill || drawnVersion != version;
        drawnVersion = version;
        IsWhole = true;
        foreach (var picture in pictures)
        {
            var now = (picture.Camera.ViewProjection, picture.Camera.Layers);
            if (!isOld && now == picture.Drawn)
                continue;
            picture.Drawn = now;
            Draw(picture);
        }
    }

    /// <summary>Draws what a camera sees now to its texture.</summary>
    internal void DrawNow(Camera camera)
    {
        if (Painter == null || camera.Target == null)
            return;
        Arrange();
        var shown = pictures.Find(each => each.Camera == camera);
        var picture = shown ?? new Picture(camera);
        Draw(picture);
        Painter.Draw(picture);
        if (shown == null)
            picture.Card?.Dispose();
    }

    /// <summary>Brings the sorted list up to date with the tree and with where things are.</summary>
    internal void Arrange()
    {
        if (sceneVersion != scene.Version)
            PartsChanged();
        sceneVersion = scene.Version;
        if (isSorted)
        {
            SortEntries();
            return;
        }
        Collect();
        SortEntries(isNew: true);
        // Kept in order, the list is nearly sorted when it is collected next.
        drawables.Clear();
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(entries))
        {
            entry.Thing.PlaceInOrder = drawables.Count;
            List(entry.Thing);
        }
        foreach (var drawable in embedded)
            List(drawable);
    }

    /// <summary>Collects the elements of the interface that catch touches at a point of the screen, the topmost first.</summary>
    internal void Hit(Vector2 screen, List<SceneObject> into, bool onlyTop)
    {
        Arrange();
        for (var i = entries.Count - 1; i >= 0; i--)
            if (entries[i].Thing is Canvas canvas && entries[i].IsInterface)
            {
                canvas.Hit(screen, into, onlyTop);
                if (onlyTop && into.Count > 0)
                    return;
            }
    }

    void Draw(Picture picture)
    {
        var list = picture.Begin(++drawings);
        var layers = picture.Camera.Layers;
        var all = CollectionsMarshal.AsSpan(entries);
        var where = CollectionsMarshal.AsSpan(spots);
        for (var i = 0; i < where.Length; i++)
        {
            ref var spot = ref where[i];
            // Of a large land little is in view, and whoever stays out of it is not even looked at.
            if ((layers & spot.CameraLayers) == 0 || !list.IsInView(spot.Reach))
                continue;
            ref var entry = ref all[i];
            if (spot.Reach != DrawList.Everywhere)
            {
                // It would write the same again, and the thing itself need not be looked at.
                list.Enter(Scope.Open);
                if (list.Repeat(ref entry.Written, picture.Before))
                    continue;
            }
            if (entry.Thing is Canvas canvas)
            {
                canvas.Draw(list, picture.Before);
                continue;
            }
            var renderer = (Renderer)entry.Thing;
            list.BeginPiece();
            (entry.IsInCanvas ? Scope.Around(renderer.Object) : Scope.Open).Draw(list, renderer);
            if (!entry.IsInCanvas && renderer.IsStill)
                spot.Reach = renderer.Reach = list.Reach;
            entry.Written = list.EndPiece();
        }
        if (!list.IsLike(picture.Before))
            picture.Version++;
    }

    void CamerasChanged()
    {
        IsWhole = false;
        version++;
    }

    void List(Drawable drawable)
    {
        drawable.PlaceOnStage = drawables.Count;
        drawables.Add(drawable);
    }

    void Collect()
    {
        isSorted = true;
        PartsChanged();
        isStill = true;
        entries.Clear();
        spots.Clear();
        canvases.Clear();
        embedded.Clear();
        foreach (var drawable in drawables)
        {
            if (drawable.Object.IsResting)
            {
                embedded.Add(drawable);
                continue;
            }
            if (drawable is Renderer { IsStill: false })
                isStill = false;
            var around = drawable.CanvasAbove;
            if (around != null && (!drawable.HasOwnPlace || !around.IsShown))
                embedded.Add(drawable);
            else if (drawable is Canvas canvas)
                canvases.Add(canvas);
            else
                Add(drawable, around, drawable.Serial);
        }
        canvases.Sort(static (a, b) => SceneObject.CompareInTree(a.Object, b.Object));
        for (var i = 0; i < canvases.Count; i++)
            Add(canvases[i], canvases[i].CanvasAbove, i);
    }

    void Add(Drawable thing, Canvas? around, long sequence)
    {
        var layer = thing.CameraLayerIn(around);
        entries.Add(new Entry
        {
            Thing = thing,
            Layer = thing.LayerIn(around),
            Order = thing.OrderIn(around),
            Rank = thing is Canvas ? 0 : 1,
            Sequence = sequence,
            IsInterface = layer == Interface.Layer,
            IsInCanvas = around != null,
            Depth = thing is Canvas ? 0 : thing.Object.Position.Z,
        });
        spots.Add(new Spot { Reach = around == null ? thing.Reach : DrawList.Everywhere, CameraLayers = 1u << layer });
    }

    /// <summary>Sorts by insertion: from time to time little changes, and two that have not moved are still in order.</summary>
    void SortEntries(bool isNew = false)
    {
        var all = CollectionsMarshal.AsSpan(entries);
        var where = CollectionsMarshal.AsSpan(spots);
        if (moved > FewMoved)
            all.Sort(where, static (a, b) => a.IsBehind(b) ? -1 : b.IsBehind(a) ? 1 : 0);
        moved = 0;
        var hasLastMoved = isNew;
        for (var i = 0; i < all.Length; i++)
        {
            var hasMoved = isNew || where[i].Reach == DrawList.Everywhere && all[i].FindDepth();
            if (!hasMoved && !hasLastMoved || i == 0 || !all[i].IsBehind(all[i - 1]))
            {
                hasLastMoved = hasMoved;
                continue;
            }
            var (entry, spot) = (all[i], where[i]);
            var at = i;
            for (; at > 0 && entry.IsBehind(all[at - 1]); at--)
            {
                (all[at], where[at]) = (all[at - 1], where[at - 1]);
                all[at].Thing.PlaceInOrder = at;
            }
            (all[at], where[at]) = (entry, spot);
            entry.Thing.PlaceInOrder = at;
        }
    }

    void SortPictures()
    {
        for (var i = 1; i < pictures.Count; i++)
            for (var at = i; at > 0 && pictures[at].Camera.Depth < pictures[at - 1].Camera.Depth; at--)
                (pictures[at], pictures[at - 1]) = (pictures[at - 1], pictures[at]);
    }
}
