public enum BubbleArea { LeftTop = 1, RightTop, LeftBottom, RightBottom }

/// <summary>Where the label of a bubble stands in one of the four quarters of a rectangle, and how its pointer turns. Points are local to the rectangle.</summary>
public sealed class BubbleLabelInfo
{
    const float Degrees = 57.29578f;

    /// <param name="ui">What the label belongs to.</param>
    public BubbleLabelInfo(SceneObject ui, SceneObject rootArea)
    {
        var place = rootArea.PointToLocal(ui.Position);
        var half = rootArea.Rect!.Size / 2;
        var side = (place.X, place.Y) switch { ( < 0, > 0) => new Vector3(-1, 1, 0), ( > 0, > 0) => new(1, 1, 0), ( < 0, < 0) => new(-1, -1, 0), _ => new(1, -1, 0) };
        var isTop = side.Y > 0;
        var isLeft = side.X < 0;
        BubbleArea = isTop ? isLeft ? BubbleArea.LeftTop : BubbleArea.RightTop : isLeft ? BubbleArea.LeftBottom : BubbleArea.RightBottom;
        CornerPos = side * new Vector3(half, 0);
        var way = place - CornerPos;
        var length = Math.Max(way.Length(), float.Epsilon);
        // The label is as far outside as the pointer is long.
        var outside = (half - Vector2.Abs(new(place.X, place.Y))) * L / length;
        var down = MathF.Acos(Math.Clamp(-way.Y / length, -1, 1)) * Degrees;
        Angle = isLeft ? down : 360 - down;
        LabelPos = -side * new Vector3(outside, 0);
        DragOrgPos = -side * L;
        Angle45 = (isTop ? 45 : 135) * side.X;
    }

    public BubbleArea BubbleArea { get; }
    public Vector3 CornerPos { get; }
    public float Angle { get; }
    public Vector3 LabelPos { get; }

    /// <summary>The length of the pointer.</summary>
    public float L => 200;
    public Vector3 DragOrgPos { get; }
    public float Angle45 { get; }
}
