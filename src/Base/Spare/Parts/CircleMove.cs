/// <summary>Moves its object on a level circle around where it began, with its face outwards.</summary>
public class CircleMove : Component
{
    Vector3 centerPoint;

    [Field] public float radius { get; set; } = 5;

    /// <summary>In radians a second.</summary>
    [Field] public float speed { get; set; } = 1;

    /// <summary>Where on the circle it begins, in radians.</summary>
    [Field] public float angle { get; set; }

    protected override void Started() => centerPoint = Object.Position;

    protected override void Updated()
    {
        var (sin, cos) = MathF.SinCos(angle + (float)Time.Seconds * speed);
        Object.Position = centerPoint + new Vector3(cos, 0, sin) * radius;
        Object.LookAt(2 * Object.Position - centerPoint);
    }
}
