using System.Numerics;

namespace Willowmend.Engine;

public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    SceneObject? parent;

    /// <summary>The object above, or null in the scene's top. Setting it keeps the local place and makes this the last child.</summary>
    public SceneObject? Parent
    {
        get => parent;
        set => SetParent(value);
    }

    /// <summary>The direct children, hidden ones included, in the order in which they are drawn.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>Like <see cref="Children"/>; going through it makes no garbage.</summary>
    internal List<SceneObject> ChildList => children;

    /// <summary>The place among the brothers and sisters; setting it moves the object there, as far as there are places.</summary>
    public int SiblingIndex
    {
        get => Siblings.PlaceOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Drop(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            OrderChanged();
        }
    }

    List<SceneObject> Siblings => parent?.children ?? scene.RootList;

    /// <summary>Moves the object and all below it to another parent, as its last child.</summary>
    public void SetParent(SceneObject? newParent, Placing placing = Placing.KeepLocal)
    {
        ThrowIfGone();
        newParent?.ThrowIfGone();
        for (var above = newParent; above != null; above = above.parent)
            if (above == this)
                throw new InvalidOperationException($"\"{Path}\" cannot move below itself.");
        var inWorld = (Position, Rotation, WorldScale);
        Leave();
        Join(newParent, placing, inWorld);
    }

    /// <summary>The child at a path such as "Root/Item1 (1)", hidden ones included; null when a part of it is missing. An empty path is the object itself.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        if (path == "")
            return at;
        foreach (var part in path.AsSpan().Split('/'))
        {
            at = at.Child(path.AsSpan()[part]);
            if (at == null)
                return null;
        }
        return at;
    }

    /// <summary>The first object of this bare name, depth first, beginning with this one and including hidden ones.</summary>
    public SceneObject? FindBelow(string name)
    {
        if (Name == name)
            return this;
        foreach (var child in children)
            if (child.FindBelow(name) is { } found)
                return found;
        return null;
    }

    /// <summary>True for the other object itself and all that it contains.</summary>
    public bool IsBelow(SceneObject other)
    {
        for (var at = this; at != null; at = at.parent)
            if (at == other)
                return true;
        return false;
    }

    /// <summary>Moves this object just below another one in drawing order, among the same parent's children.</summary>
    public void PutBehind(SceneObject sibling)
    {
        if (sibling == this)
            return;
        if (!Siblings.Contains(sibling))
            throw new InvalidOperationException($"\"{Path}\" cannot be put behind \"{sibling.Path}\", which has another parent.");
        Siblings.Drop(this);
        Siblings.Insert(sibling.SiblingIndex, this);
        OrderChanged();
    }

    public void PutFirst() => SiblingIndex = 0;
    public void PutLast() => SiblingIndex = int.MaxValue;

    /// <summary>Below 0 when the first comes before the second in the tree, parents before their children.</summary>
    internal static int CompareInTree(SceneObject a, SceneObject b)
    {
        if (a == b)
            return 0;
        var (depthA, depthB) = (a.Depth, b.Depth);
        var (atA, atB) = (a, b);
        for (var i = depthA; i > depthB; i--)
            atA = atA.parent!;
        for (var i = depthB; i > depthA; i--)
            atB = atB.parent!;
        if (atA == atB)
            return depthA.CompareTo(depthB);
        while (atA.parent != atB.parent)
            (atA, atB) = (atA.parent!, atB.parent!);
        return atA.SiblingIndex.CompareTo(atB.SiblingIndex);
    }

    int Depth
    {
        get
        {
            var depth = 0;
            for (var above = parent; above != null; above = above.parent)
                depth++;
            return depth;
        }
    }

    SceneObject? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name))
                return child;
        return null;
    }

    /// <summary>Takes its place below a parent, or in the scene's top; from here on it may be active.</summary>
    void Join(SceneObject? newParent, Placing placing, (Vector3 Position, Quaternion Rotation, Vector3 Scale) inWorld)
    {
        parent = newParent;
        Siblings.Add(this);
        MarkMoved();
        if (parent != null)
            Rect?.Derive();
        if (placing == Placing.Reset)
            ResetPlace();
        else if (placing == Placing.KeepWorld)
            PlaceInWorld(inWorld.Position, inWorld.Rotation, inWorld.Scale);
        Rect?.ContentChanged();
        OrderChanged();
        RefreshRest();
        RefreshActivity();
    }

    void Leave()
    {
        Siblings.Drop(this);
        OrderChanged();
        parent = null;
    }

    /// <summary>Tells whoever keeps sorted lists, and the layout around, that the tree changed here.</summary>
    void OrderChanged()
    {
        scene.Version++;
        if (GetBelow<Drawable>() != null)
            scene.Runtime.Stage.OrderChanged();
        parent?.Rect?.ContentChanged();
    }
}
