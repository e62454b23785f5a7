using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A flat shape that can be asked what lies in it. It moves nothing; depth does not count.</summary>
public sealed class FlatCollider : Component
{
    Vector2[] corners = [];

    /// <summary>The shape's corners in its object's space, in order.</summary>
    [Field] public Vector2[] Outline { get; set; } = [new(-0.5f, -0.5f), new(-0.5f, 0.5f), new(0.5f, 0.5f), new(0.5f, -0.5f)];

    /// <summary>The upright rectangle around the shape, in the world.</summary>
    public Box Bounds
    {
        get
        {
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var corner in Corners())
                (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
            return new(min, max - min);
        }
    }

    static List<FlatCollider> All => Runtime.Current.Physics.Flat;

    public bool Contains(Vector2 world) => IsActive && Polygon.Contains(Corners(), world);

    /// <summary>The other shapes that overlap this one, oldest first, as many as asked for.</summary>
    public List<FlatCollider> Overlapping(int most = int.MaxValue)
    {
        var found = new List<FlatCollider>();
        if (!IsActive)
            return found;
        var own = Corners();
        foreach (var other in All)
            if (found.Count < most && other != this && Polygon.Overlap(own, other.Corners()))
                found.Add(other);
        return found;
    }

    protected override void Activated() => All.Add(this);
    protected override void Deactivated() => All.Remove(this);

    ReadOnlySpan<Vector2> Corners()
    {
        if (corners.Length != Outline.Length)
            corners = new Vector2[Outline.Length];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Vector2.Transform(Outline[i], Object.ToWorld);
        return corners;
    }
}
