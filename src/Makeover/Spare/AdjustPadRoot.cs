/// <summary>Makes what it is on smaller on screens that are nearly as wide as high.</summary>
public class AdjustPadRoot : Component
{
    /// <summary>A little below 16 : 10, which is high enough.</summary>
    const float Widest = 1.595f;

    public float FitScale { get; set; } = 0.5f;

    protected override void Created()
    {
        var rate = DeviceHelper.GetScreenWHRate();
        if (Math.Max(rate, 1 / rate) < Widest)
            Object.LocalScale = new(FitScale);
    }
}
