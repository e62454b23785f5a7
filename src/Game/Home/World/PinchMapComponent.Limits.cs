/// <summary>Keeps the camera over what is open. Clouds are seen at the edges and no more, wherever the player or the game leaves it.</summary>
public partial class PinchMapComponent
{
    /// <summary>So far the view reaches over open land, in world units: into the clouds beside it, and over the trees behind it.</summary>
    static readonly Vector2 margin = new(1.2f, 2);

    /// <summary>The part of its way back that the camera makes in a second, and the way that is none.</summary>
    const float ReturnSpeed = 5;
    const float LeastWay = 0.01f;

    /// <summary>The farthest distance at which the screen is not higher than what is open.</summary>
    float FarthestOverOpenLand
    {
        get
        {
            var top = float.MinValue;
            foreach (var area in Areas)
                if (area is { IsUnlock: true, Graphic.Extent: { } extent })
                    top = Math.Max(top, extent.Max.Y);
            return Math.Clamp((top + margin.Y - min.Y) / 2, OriginCameraSize, MaxCameraSize);
        }
    }

    DecoArea[] Areas => field ??= [.. World!.AreaDict.Values];

    /// <summary>The nearest point from which the player sees open land at this distance.</summary>
    public Vector2 OverOpenLand(Vector2 position, float scale)
    {
        var half = HalfView(scale);
        var (nearest, least) = (Within(position, half), float.MaxValue);
        for (var i = 0; i < Areas.Length; i++)
            if (Areas[i] is { IsUnlock: true, Graphic.Extent: { } one })
                foreach (var other in Areas.AsSpan(i))
                    if (other is { IsUnlock: true, Graphic.Extent: { } two })
                    {
                        var point = Within(Between(one, two, half - margin, position), half);
                        if (Vector2.Distance(point, position) is var way && way < least)
                            (nearest, least) = (point, way);
                    }
        return nearest;
    }

    /// <summary>Whatever lies between two open areas, and all below them, is open as well.</summary>
    static Vector2 Between(Box one, Box two, Vector2 half, Vector2 position)
    {
        var (left, right) = (Math.Min(one.Min.X, two.Min.X) + half.X, Math.Max(one.Max.X, two.Max.X) - half.X);
        var top = Math.Min(one.Max.Y, two.Max.Y) - half.Y;
        return new(left < right ? Math.Clamp(position.X, left, right) : (left + right) / 2, Math.Min(position.Y, top));
    }

    /// <summary>Where the camera ends up on a way that the player wants. What the game has shown him beside the open land goes out of sight only inwards.</summary>
    Vector2 NoFartherOut(Vector2 from, Vector2 to)
    {
        var (edge, inside) = (OverOpenLand(from, CurrentCameraScale), OverOpenLand(to, CurrentCameraScale));
        var (before, after) = (Vector2.Distance(from, edge), Vector2.Distance(to, inside));
        return after <= before ? to : inside + (to - inside) * (before / after);
    }

    void ReturnToOpenLand()
    {
        var at = Camera.Object.Position.AsVector2();
        var way = OverOpenLand(at, CurrentCameraScale) - at;
        if (way == Vector2.Zero)
            return;
        var part = way.Length() < LeastWay ? 1 : Math.Min(1, ReturnSpeed * Time.Delta);
        FocusTargetPosition(at + way * part, CurrentCameraScale, clamp: false);
    }
}
