using System.Numerics;

namespace Willowmend.Engine;

/// <summary>An upright rectangle by its lower left corner and its size.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Size)
{
    public Vector2 Max => Min + Size;
    public Vector2 Centre => Min + Size / 2;

    public bool Contains(Vector2 point) =>
        point.X >= Min.X
            && point.Y >= Min.Y
            && point.X < Min.X + Size.X
            && point.Y < Min.Y + Size.Y;
}

/// <summary>
/// The rectangle of an interface object. Two anchors name points of the parent's rectangle in parts of its size; the
/// object's size is the distance between them plus <see cref="SizeDelta"/>, and its pivot lies
/// <see cref="AnchoredPosition"/> away from them. Every setter brings all other values, the object's local position
/// and the rectangles below up to date at once.
/// </summary>
public sealed partial class UiRect
{
    readonly SceneObject owner;
    Vector2 anchorMin = new(0.5f);
    Vector2 anchorMax = new(0.5f);
    Vector2 pivot = new(0.5f);
    Vector2 anchoredPosition;
    Vector2 sizeDelta = new(100);
    Vector2 size = new(100);

    internal UiRect(SceneObject owner) => this.owner = owner;

    internal UiRect(SceneObject owner, UiRect like) : this(owner)
    {
        (anchorMin, anchorMax, pivot) = (like.anchorMin, like.anchorMax, like.pivot);
        (anchoredPosition, sizeDelta, size) = (like.anchoredPosition, like.sizeDelta, like.size);
    }

    /// <summary>Grows whenever the size or the pivot changes.</summary>
    public int Version { get; private set; }

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set { anchorMin = value; Derive(); }
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set { anchorMax = value; Derive(); }
    }

    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value)
                return;
            pivot = value;
            Derive(changed: true);
        }
    }

    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set { anchoredPosition = value; Derive(); }
    }

    /// <summary>How much larger the rectangle is than the distance between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set { sizeDelta = value; Derive(); }
    }

    /// <summary>The size that results; setting it keeps anchors and pivot.</summary>
    public Vector2 Size
    {
        get => size;
        set => SizeDelta += value - size;
    }

    public float Width
    {
        get => size.X;
        set => Size = size with { X = value };
    }

    public float Height
    {
        get => size.Y;
        set => Size = size with { Y = value };
    }

    /// <summary>The lower left corner, measured from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            sizeDelta -= change;
            anchoredPosition += change * (Vector2.One - pivot);
            Derive();
        }
    }

    /// <summary>The upper right corner, measured from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            sizeDelta += change;
            anchoredPosition += change * pivot;
            Derive();
        }
    }

    /// <summary>The rectangle in the object's own space, whose origin is the pivot.</summary>
    public Box Local => new(-pivot * size, size);

    /// <summary>Fills the parent's rectangle but for these margins.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        sizeDelta = -new Vector2(left + right, bottom + top);
        anchoredPosition = new Vector2(left, bottom) + sizeDelta * pivot;
        Derive();
    }

    /// <summary>The four corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void WorldCorners(Span<Vector3> corners)
    {
        var (min, max) = (Local.Min, Local.Max);
        var toWorld = owner.ToWorld;
        corners[0] = Vector3.Transform(new Vector3(min, 0), toWorld);
        corners[1] = Vector3.Transform(new Vector3(min.X, max.Y, 0), toWorld);
        corners[2] = Vector3.Transform(new Vector3(max, 0), toWorld);
        corners[3] = Vector3.Transform(new Vector3(max.X, min.Y, 0), toWorld);
    }

    /// <summary>
    /// Finds the point of the rectangle, in its object's own space, that is seen at a point of the world when one looks
    /// along z. False, and (0, 0), for a rectangle that has no width or height there.
    /// </summary>
    public bool TryLocalPoint(Vector3 world, out Vector2 point)
    {
        var toWorld = owner.ToWorld;
        var (x, y) = (world.X - toWorld.M41, world.Y - toWorld.M42);
        var area = toWorld.M11 * toWorld.M22 - toWorld.M12 * toWorld.M21;
        point = area == 0 ? Vector2.Zero : new((x * toWorld.M22 - y * toWorld.M21) / area, (y * toWorld.M11 - x * toWorld.M12) / area);
        return area != 0;
    }

    /// <summary>The point of the rectangle, in its object's own space, under a point of the screen; (0, 0) when there is none.</summary>
    public Vector2 LocalPoint(Vector2 screen)
    {
        TryLocalPoint(Interface.ToWorld(screen), out var point);
        return point;
    }

    public bool ContainsScreenPoint(Vector2 screen) => TryLocalPoint(Interface.ToWorld(screen), out var point) && Local.Contains(point);

    /// <summary>Works out size and position from the anchors and the parent's rectangle, then those of the rectangles below.</summary>
    internal void Derive(bool changed = false)
    {
        var parent = owner.Parent?.Rect;
        var newSize = sizeDelta + (parent == null ? Vector2.Zero : parent.size * (anchorMax - anchorMin));
        var axis = changed || newSize.X != size.X ? 0 : 1;
        changed |= newSize != size;
        size = newSize;
        owner.PlaceByRect(AnchorPoint(parent) + anchoredPosition);
        if (!changed)
            return;
        Version++;
        owner.TellMoved();
        ContentChanged(axis);
        foreach (var child in owner.ChildList)
            child.Rect?.Derive();
    }

    /// <summary>Takes the anchored position from the object's local position, which was set directly.</summary>
    internal void FollowLocalPosition()
    {
        var place = owner.LocalPosition;
        anchoredPosition = new Vector2(place.X, place.Y) - AnchorPoint(owner.Parent?.Rect);
    }

    /// <summary>The point between the anchors that the pivot is measured from, in the parent's space.</summary>
    Vector2 AnchorPoint(UiRect? parent) =>
        parent == null ? Vector2.Zero : parent.size * (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot);
}
