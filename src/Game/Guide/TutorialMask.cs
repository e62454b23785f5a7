/// <summary>Darkens the screen but for what a step points at, and decides which touches reach it.</summary>
public sealed class TutorialMask : Component, ITouchFilter
{
    const float MIN_RADIUS = 15, Reserve = 1.2f;

    /// <summary>So far beside the target a finger may come down.</summary>
    const float Slip = 12;

    readonly Material darkness = new("Darkness");
    Image image = null!;
    Color shade;
    TableGuide? step;
    SceneObject? target;
    bool hasTopLayers;
    float _radius, scale;

    /// <summary>How far around the target's middle the teacher leaves it free.</summary>
    public float GetRadius() => _radius;

    public void SetConfig(TableGuide config, string? targetParam)
    {
        step = config;
        target = GuideSubSystem.Instance.GetTarget((GuideTargetType)config.targetType, targetParam);
        hasTopLayers = GuideSubSystem.Instance.GetTopLayers((GuideTargetType)config.targetType, targetParam).Count > 0;
        scale = config.radius > 0 ? config.radius : 1;
        var size = target?.Rect?.Size ?? default;
        _radius = target == null ? 0 : Math.Max(Math.Max(size.X, size.Y) / 2, MIN_RADIUS) * Reserve * scale;
        image.Enabled = config.rayCast;
        image.Color = config.clearMask ? shade with { A = 0 } : shade;
        Follow();
    }

    /// <summary>False where a touch falls through to the target.</summary>
    public bool Catches(Vector2 point) => step is not { blockAll: false } || !target.Exists() || !IsAt(target, point);

    /// <summary>The middle of an element, wherever its pivot is.</summary>
    public static Vector3 Middle(SceneObject element) => element.Rect is { } rect ? element.PointToWorld(new(rect.Local.Centre, 0)) : element.Position;

    /// <summary>On the target as it is seen, or so close beside it that a finger may have slipped.</summary>
    bool IsAt(SceneObject seen, Vector2 point)
    {
        var middle = Interface.ToScreen(Middle(seen));
        var half = seen.Rect is { } rect ? Vector2.Abs(Interface.ToScreen(seen.PointToWorld(new(rect.Local.Max, 0))) - middle) : default;
        var (away, reach) = (Vector2.Abs(point - middle), Vector2.Max(half, new(MIN_RADIUS)) * scale + new Vector2(Slip));
        return away.X <= reach.X && away.Y <= reach.Y;
    }

    protected override void Created()
    {
        image = Object.Get<Image>()!;
        (image.Material, shade) = (darkness, image.Color);
    }

    protected override void LateUpdated() => Follow();

    /// <summary>What is lifted over the darkness needs no hole in it.</summary>
    void Follow()
    {
        var size = target.Exists() && !hasTopLayers ? (target.Rect?.Size ?? default) * scale : default;
        var middle = target.Exists() ? Interface.ToScreen(Middle(target)) - Layout.Size / 2 : default;
        darkness.Set("_Center", new Vector4(middle, 0, 0));
        darkness.Set("_Width", size.X);
        darkness.Set("_Height", size.Y);
    }
}
