using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Lets a band of light run over an image now and then. Switched off, the image is as it was.</summary>
public sealed class Shine : Component, IMover
{
    readonly Material material = new("Shine");
    Image? image;
    Material? before;
    float now;

    /// <summary>How long the light takes to cross the image.</summary>
    [Field] public float Seconds { get; set; } = 0.7f;

    /// <summary>How long it stays away.</summary>
    [Field] public float Pause { get; set; } = 2;

    [Field] public float Strength { get; set; } = 0.7f;

    /// <summary>Lets the light begin to cross the image now.</summary>
    public void Restart() => now = 0;

    void IMover.Move(Clocks clocks)
    {
        if (image?.Sprite is not { } sprite)
            return;
        var wasCrossing = now < Seconds;
        now = (now + clocks.Delta) % (Seconds + Pause);
        if (!wasCrossing && now >= Seconds)
            return;
        var sheet = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        material.Set("frame", new Vector4(sprite.Pixels.Min / sheet, sprite.Pixels.Size.X / sheet.X, sprite.Pixels.Size.Y / sheet.Y));
        material.Set("band", new Vector4(Math.Min(1, now / Seconds), Strength, 0, 0));
        Runtime.Current.Stage.Changed();
    }

    protected override void Activated()
    {
        Runtime.Current.Effects.Add(this);
        image = Object.Get<Image>();
        Restart();
        if (image == null)
            return;
        before = image.Material;
        image.Material = material;
    }

    protected override void Deactivated()
    {
        Runtime.Current.Effects.Remove(this);
        if (image.Exists() && image.Material == material)
            image.Material = before;
    }
}
