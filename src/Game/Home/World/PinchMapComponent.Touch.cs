/// <summary>One finger or the mouse drags the map and lets it glide on; two fingers and the wheel change the distance.</summary>
public partial class PinchMapComponent
{
    /// <summary>What a glide keeps of its speed in a second, and the speed in world units at which it ends.</summary>
    const float GlideLeft = 0.01f;
    const float LeastSpeed = 1;

    /// <summary>The part of its way that the camera makes up in a second; a frame of a fiftieth or more makes up all.</summary>
    const float CatchUp = 50;

    /// <summary>However fast the wheel turns, the distance at most doubles in a frame.</summary>
    const float MostWheel = -0.5f;

    Vector2 speed;

    /// <summary>The way that the camera still has to go to be where the finger wants it.</summary>
    Vector2 behind;
    Vector2 pressedAt;
    bool isDragging;

    /// <summary>Somebody else has the player's attention, or the camera.</summary>
    bool IsHeld => GuideSubSystem.Instance.IsShowingGuide()
        || StoryMovieSubSystem.Instance.IsShowing
        || MainDecorationController.mainController is not { Status: not DecoUIStatus.Decoration }
        || World is not { IsPreviewMode: false }
        || !SceneFsm.mInstance.IsHome
        || !DecoManager.Instance.EnableUpdate
        || !Runtime.Current.Input.Switch.IsOn;

    void FollowPlayer()
    {
        if (IsHeld)
            return;
        var input = Runtime.Current.Input;
        if (input.WorldTouches is [{ IsDown: true } first, { IsDown: true } second])
        {
            isDragging = true;
            Pinch(first, second);
            return;
        }
        if (input.WorldTouches is [{ IsDown: true } finger])
            Drag(finger);
        else
        {
            Glide();
            ReturnToOpenLand();
        }
        Move();
        if (input.Wheel != 0 && !IsCovered(input.Position))
            Zoom(Camera.HalfHeight / (1 + Math.Max(input.Wheel, MostWheel)));
    }

    /// <summary>Whether something lies over the map that does not move with it.</summary>
    static bool IsCovered(Vector2 screen) =>
        Runtime.Current.Interface.ElementAt(screen) is { } element && !element.IsBelow(UIRoot.Instance.mWorldUIRoot);

    void Drag(Touch finger)
    {
        if (finger.Phase == TouchPhase.Began)
            (pressedAt, isDragging, speed) = (finger.Position, false, Vector2.Zero);
        if (!isDragging)
        {
            isDragging = Vector2.Distance(finger.Position, pressedAt) >= DecoWorld.MostTravel;
            return;
        }
        var way = finger.Movement * (2 * Camera.HalfHeight / Layout.Height);
        speed = Time.Delta > 0 ? way / Time.Delta : Vector2.Zero;
        behind += way;
    }

    void Glide()
    {
        speed *= MathF.Pow(GlideLeft, Time.Delta);
        if (speed.Length() < LeastSpeed)
            speed = Vector2.Zero;
        behind += speed * Time.Delta;
    }

    /// <summary>The map goes with the finger, so the camera goes against it.</summary>
    void Move()
    {
        if (behind == Vector2.Zero)
            return;
        var step = behind * Math.Min(1, CatchUp * Time.Delta);
        behind = behind.Length() < 0.001f ? Vector2.Zero : behind - step;
        var at = Camera.Object.Position.AsVector2();
        FocusTargetPosition(NoFartherOut(at, at - step), CurrentCameraScale, clamp: true);
    }

    void Pinch(Touch first, Touch second)
    {
        var now = Vector2.Distance(first.Position, second.Position);
        if (now > 0)
            Zoom(Camera.HalfHeight * Vector2.Distance(first.Position - first.Movement, second.Position - second.Movement) / now);
    }

    void Zoom(float size) =>
        FocusTargetPosition(Camera.Object.Position.AsVector2(), Math.Clamp(size, MinCameraSize, FarthestOverOpenLand) / OriginCameraSize, clamp: true);
}
