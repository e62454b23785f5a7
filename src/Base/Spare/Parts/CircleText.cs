/// <summary>Bends the text of its object over an arc. Spaces take no room there, but make the steps smaller.</summary>
public class CircleText : Component
{
    [Field] public float radius { get; set; } = 50;

    /// <summary>Where the first letter stands, in degrees from the top against the clock.</summary>
    [Field] public float srcAngle { get; set; } = 90;

    /// <summary>The arc that all letters share.</summary>
    [Field] public float totalDegree { get; set; } = 180;

    protected override void Started() => PutAroundCircle(srcAngle);
    protected override void LateUpdated() => PutAroundCircle(srcAngle);

    public void PutAroundCircle(float startAngle)
    {
        if (Object.Get<Label>() is { Text.Length: > 0 } label)
            label.Arc = new(radius, startAngle, totalDegree / label.Text.Length);
    }
}
