namespace MiniGame;

/// <summary>The tool follows the finger, until it passes over a target.</summary>
public sealed class AsmrState_Drag(AsmrLevel level, AsmrStep step) : AsmrState_Base(level, step)
{
    AsmrInputHandler_Drag _inputHandler_Drag = null!;
    bool _input_once_started;

    Vector3 Goal => Targets[0].Collider.Object.Position;

    public override void OnEnter()
    {
        base.OnEnter();
        _inputHandler_Drag = new(Level.camera, finger => Tool!.Follow(finger));
        Level.PlayDragTip(Level.RestOf(Tool!), Goal);
    }

    public override void Update()
    {
        _inputHandler_Drag.Update();
        var isUp = AsmrInputHandler_Base.TouchEnd;
        if (!isUp)
        {
            _input_once_started = true;
            Level.StopDragTip();
        }
        if (!CheckReachTarget() && isUp && !Level.TipShowing)
            Level.PlayDragTip(Tool!.Position, Goal);
    }

    public override void OnExit()
    {
        base.OnExit();
        Level.StopDragTip();
    }

    /// <summary>Begins the work of the first target that the tool touches. In a group without order it may be that of another step.</summary>
    bool CheckReachTarget()
    {
        if (!_input_once_started)
            return false;
        var touched = AsmrLevel.ColliderOf(Tool)!.Overlapping();
        var reached = Targets.FirstOrDefault(target => touched.Contains(target.Collider));
        if (reached.Step == null)
            return false;
        SpinePlayer.Tick();
        EndTouch();
        Level.Play(reached.Step);
        return true;
    }
}
