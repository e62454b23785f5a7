namespace MiniGame;

/// <summary>Measures what the fingers do, frame by frame. What they do on a window is not for the level.</summary>
public abstract class AsmrInputHandler_Base
{
    /// <summary>No finger is down.</summary>
    public static bool TouchEnd => !Touches.Any(static touch => touch.IsDown);

    protected static IReadOnlyList<Touch> Touches => Runtime.Current.Input.WorldTouches;

    /// <summary>Where in the level a finger is. A mouse may leave the window; what it holds stays at the edge.</summary>
    public static Vector2 PlaceOf(Touch touch, Camera camera) => camera.ToWorld(new(Vector2.Clamp(touch.Position, Vector2.Zero, Layout.Size), 0)).AsVector2();

    public abstract void Update();
}

/// <summary>Tells where in the level a finger went down.</summary>
public sealed class AsmrInputHandler_Click(Camera _camera, Action<Vector2> _onTargetClicked) : AsmrInputHandler_Base
{
    public override void Update()
    {
        if (Touches is not [{ Phase: TouchPhase.Began } touch, ..])
            return;
        ASMR.Model.Instance.PlaySound("yx_common_tap");
        _onTargetClicked(_camera.ToWorld(new(touch.Position, 0)).AsVector2());
    }
}

/// <summary>Tells in each frame where in the level the finger is.</summary>
public sealed class AsmrInputHandler_Drag(Camera _camera, Action<Vector2> _onClicked) : AsmrInputHandler_Base
{
    public override void Update()
    {
        if (Touches is [{ IsDown: true } touch, ..])
            _onClicked(PlaceOf(touch, _camera));
    }
}

/// <summary>Adds up something that grows until a step is done.</summary>
public abstract class AsmrInputHandler_Process : AsmrInputHandler_Base
{
    public float Total { get; protected set; }
}

/// <summary>The way of one finger, to and fro, in layout units.</summary>
public sealed class AsmrInputHandler_Swipe_Single : AsmrInputHandler_Process
{
    public override void Update()
    {
        if (Touches is [{ IsDown: true } touch, ..])
            Total += touch.Movement.Length();
    }
}

/// <summary>How much two fingers came apart and together, in layout units.</summary>
public sealed class AsmrInputHandler_Swipe_Double : AsmrInputHandler_Process
{
    float initialDistance;

    public override void Update()
    {
        if (Touches is not [{ IsDown: true } one, { IsDown: true } other])
            return;
        var distance = Vector2.Distance(one.Position, other.Position);
        if ((one.Phase, other.Phase) == (TouchPhase.Moved, TouchPhase.Moved))
            Total += Math.Abs(distance - initialDistance);
        else if ((one.Phase, other.Phase) != (TouchPhase.Began, TouchPhase.Began))
            return;
        initialDistance = distance;
    }
}

/// <summary>The seconds for which two fingers were down.</summary>
public sealed class AsmrInputHandler_LongPress : AsmrInputHandler_Process
{
    public override void Update()
    {
        if (Touches is [{ IsDown: true }, { IsDown: true }])
            Total += Time.Delta;
    }
}
