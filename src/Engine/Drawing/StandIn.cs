namespace Willowmend.Engine;

/// <summary>What is seen in place of a picture that is missing: a checkerboard that nobody overlooks.</summary>
public static class StandIn
{
    public static Texture Texture { get; } = new("StandIn", 2, 2,
    [
        255, 0, 200, 255, 40, 40, 40, 255,
        40, 40, 40, 255, 255, 0, 200, 255,
    ])
    {
        IsSmooth = false,
    };

    public static Sprite Sprite { get; } = new() { Name = "StandIn", Texture = Texture, Pixels = new(default, new(2)), Size = new(80) };
}
