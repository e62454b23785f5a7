namespace Deco.Graphic;

/// <summary>How a look is touched, and how it pulses while it is the one that the player looks at.</summary>
public partial class DecoItemGraphic
{
    const float PulseDelay = 2;
    const float PulseSeconds = 0.6f;
    static readonly Color bright = new(1.2f, 1.2f, 1.2f);

    FlatCollider? shape;
    Tween? pulse;

    /// <summary>Finds the nearest sprite under a point of the screen. First comes the shape around all of them, which turns most touches away.</summary>
    public DecoItemTouchResult TouchTest(Vector2 screen)
    {
        var nearest = new DecoItemTouchResult();
        if (shape == null || !gameObject.Exists())
            return nearest;
        var point = DecoSceneRoot.Instance.mSceneCamera.ToWorld(new(screen, 0)).AsVector2();
        if (!shape.Contains(point))
            return nearest;
        foreach (var sprite in Renders)
            if (sprite.Object.ActiveSelf && sprite.Object.Position.Z < nearest.z && sprite.Contains(point))
                nearest = new(sprite.Object.Position.Z);
        return nearest.result || Meshes is not [var mesh, ..] ? nearest : new(mesh.Object.Position.Z);
    }

    /// <summary>Lets it pulse, or ends that.</summary>
    public void ShowSelectStatus(bool isShow)
    {
        pulse?.Kill();
        pulse = null;
        Tint(Color.White);
        if (isShow && gameObject.Exists())
            pulse = Tweens.Run(Color.White, bright, PulseSeconds, Tint).Delay(PulseDelay).Swing().Of(gameObject);
    }

    void Tint(Color color)
    {
        foreach (var sprite in Renders)
            if (sprite.Exists())
                sprite.Color = color;
    }
}
