/// <summary>
/// Moves the camera over the world that lies below its object. A scale of 1 is the camera's usual distance, less is nearer.
/// This part flies where the game wants; the others go where the player's fingers lead, and stay over what is open.
/// </summary>
public partial class PinchMapComponent : Component
{
    /// <summary>One flight at a time; whoever asked for it hears once how it ended. Without a beginning it only changes the distance.</summary>
    sealed record Flight(Vector2? From, float FromScale, Vector2 To, float ToScale, float Seconds, Action<bool>? Ended);

    Flight? flight;
    float flown;
    float scaleBefore = 1;
    Vector2 lastTarget;
    Vector2 min, max;

    public DecoWorld? World { get; set; }
    public float MinCameraSize { get; private set; }
    public float MaxCameraSize { get; private set; }
    public float OriginCameraSize { get; private set; }

    /// <summary>Where the camera looks when nothing is left to do.</summary>
    public SceneObject FinishPosition { get; private set; } = null!;

    public float CurrentCameraScale => Camera.HalfHeight / OriginCameraSize;

    static Camera Camera => DecoSceneRoot.Instance.mSceneCamera;

    /// <summary>-1 at the nearest, 0 at the usual and 1 at the farthest distance.</summary>
    public float GetRelativeCameraScale()
    {
        var more = Camera.HalfHeight - OriginCameraSize;
        return more / (more >= 0 ? MaxCameraSize - OriginCameraSize : OriginCameraSize - MinCameraSize);
    }

    /// <summary>Flies to a point and calls back once: with true on arrival, with false when another flight or a reset ends this one.</summary>
    public void FocusPosition(Vector2 position, float scale, float focusTime, Action<bool>? onFinish = null)
    {
        var next = new Flight(Camera.Object.Position.AsVector2(), CurrentCameraScale, Within(position, scale), scale, focusTime, onFinish);
        scaleBefore = CurrentCameraScale;
        lastTarget = next.To;
        End(hasArrived: false);
        (flight, flown) = (next, 0);
    }

    /// <summary>Leaves the camera where something else brings it: a flight that is under way only changes its distance from now on.</summary>
    public void UpdateTargetPosition(Vector2 position) => flight = flight == null ? null : flight with { From = null, To = position };

    /// <summary>Puts the camera somewhere at once.</summary>
    /// <param name="clamp">Keeps the world's edges out of sight.</param>
    public void FocusTargetPosition(Vector2 position, float scale, bool clamp)
    {
        Camera.HalfHeight = OriginCameraSize * scale;
        Camera.Object.Position = new(clamp ? Within(position, scale) : position, Camera.Object.Position.Z);
    }

    /// <summary>Returns to the distance from before the last flight.</summary>
    public void FocusDefaultCameraSize(Action<bool>? onFinish) => FocusPosition(lastTarget, scaleBefore, 1, onFinish);

    /// <summary>Ends any flight and leaves the camera at rest.</summary>
    public void Reset()
    {
        scaleBefore = 1;
        End(hasArrived: false);
    }

    protected override void Created()
    {
        var numbers = DecorationConfigManager.Instance;
        MinCameraSize = numbers.GetGlobalConfigNumber("deco_MinCameraSize", 5);
        MaxCameraSize = numbers.GetGlobalConfigNumber("deco_MaxCameraSize", 11);
        OriginCameraSize = numbers.GetGlobalConfigNumber("deco_OriginCameraSize", Layout.Height / 2 / Sprite.UnitsPerWorldUnit);
        min = Object.Find("MinPosition")!.Position.AsVector2();
        max = Object.Find("MaxPosition")!.Position.AsVector2();
        FinishPosition = Object.Find("FinishPosition")!;
    }

    protected override void Updated()
    {
        if (flight is not { } now)
        {
            FollowPlayer();
            return;
        }
        flown += Time.Delta;
        var part = now.Seconds > 0 ? Math.Min(1, flown / now.Seconds) : 1;
        var eased = part * part * (3 - 2 * part);
        var at = now.From is { } from ? Vector2.Lerp(from, now.To, eased) : Camera.Object.Position.AsVector2();
        FocusTargetPosition(at, float.Lerp(now.FromScale, now.ToScale, eased), clamp: false);
        if (part == 1)
            End(hasArrived: true);
    }

    protected override void Destroyed() => End(hasArrived: false);

    void End(bool hasArrived)
    {
        var ended = flight;
        flight = null;
        speed = behind = Vector2.Zero;
        ended?.Ended?.Invoke(hasArrived);
    }

    /// <summary>From the middle of the screen to its upper right corner, in world units.</summary>
    Vector2 HalfView(float scale) => new Vector2(Camera.Aspect, 1) * (OriginCameraSize * scale);

    /// <summary>The nearest point from which no edge of the world is seen.</summary>
    Vector2 Within(Vector2 position, float scale) => Within(position, HalfView(scale));

    Vector2 Within(Vector2 position, Vector2 half) => Vector2.Max(min + half, Vector2.Min(position, max - half));
}
