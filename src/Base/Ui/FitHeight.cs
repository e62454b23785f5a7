/// <summary>Makes a column smaller as a whole while more stands in it than there is room for.</summary>
public class FitHeight : Component
{
    /// <summary>The room that it has.</summary>
    [Field] public float Room { get; set; }

    protected override void Updated()
    {
        var scale = Math.Min(1, Room / Math.Max(1, Object.Rect!.Height));
        if (Object.LocalScale.X != scale)
            Object.LocalScale = new(scale, scale, 1);
    }
}
