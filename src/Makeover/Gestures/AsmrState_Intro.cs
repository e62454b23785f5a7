namespace MiniGame;

/// <summary>Looks at something close up, then at all of it; then it is the player's turn.</summary>
public sealed class AsmrState_Intro(AsmrLevel level) : AsmrState_Base(level)
{
    const float _startShowTime = 1, _cameraAnimTime = 1, _stayTime = 1;

    float[] Size => Level.Config.cameraSize_Enter;

    public override void OnEnter()
    {
        base.OnEnter();
        Level.camera.HalfHeight = Size[0];
    }

    public override void FixedUpdate(float deltaTime)
    {
        base.FixedUpdate(deltaTime);
        var passed = (ElapsedTime - _startShowTime) / _cameraAnimTime;
        Level.camera.HalfHeight = float.Lerp(Size[0], Size[1], Part(passed));
        MoveCamera(Vector2.Zero, passed);
        if (ElapsedTime >= _startShowTime + _cameraAnimTime + _stayTime)
            Level.ToNextStep();
    }

    public override void OnExit()
    {
        base.OnExit();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIGameMain, Level.Config);
    }
}
