namespace MiniGame;

/// <summary>Foam goes over the screen, and behind it the level is as it was in the beginning.</summary>
public sealed class AsmrState_Finish(AsmrLevel level) : AsmrState_Base(level)
{
    const float _cameraAnimTime = 0.5f;
    const float UsualSeconds = 1;

    /// <summary>The part of the foam's time after which nothing else is seen.</summary>
    const float Covered = 0.3f;

    float _uiAnimTime;
    bool _resetAll;

    public override void OnEnter()
    {
        base.OnEnter();
        var foam = UIManager.Instance.OpenHomeWindow(UINameConst.UIGameFinish)?.Object.Get<Animator>();
        _uiAnimTime = (foam?.LengthOf("01") ?? UsualSeconds) + (foam?.LengthOf("02") ?? UsualSeconds);
        ASMR.Model.Instance.PlaySound("yx_common_sweep");
    }

    public override void FixedUpdate(float deltaTime)
    {
        base.FixedUpdate(deltaTime);
        var (size, moved) = (Level.Config.cameraSize_Finish, ElapsedTime / _cameraAnimTime);
        Level.camera.HalfHeight = float.Lerp(size[1], size[0], Part(moved));
        MoveCamera(Vector2.Zero, moved);
        var passed = (ElapsedTime - _cameraAnimTime) / _uiAnimTime;
        if (passed > Covered && !_resetAll)
        {
            _resetAll = true;
            Level.ResetAllNormals();
        }
        if (passed >= 1)
            Level.ChangeState(new AsmrState_Diff(Level));
    }

    public override void OnExit()
    {
        base.OnExit();
        UIManager.Instance.CloseWindow(UINameConst.UIGameFinish, destroy: true);
    }
}

/// <summary>What it is now takes the place of what it was.</summary>
public sealed class AsmrState_Diff(AsmrLevel level) : AsmrState_Base(level)
{
    const float UsualSeconds = 1;

    float _animTime;

    public override void OnEnter()
    {
        base.OnEnter();
        _animTime = Level.Animator?.Play("finish").Length ?? UsualSeconds;
        ASMR.Model.Instance.PlaySound("yx_common_bling");
    }

    public override void FixedUpdate(float deltaTime)
    {
        base.FixedUpdate(deltaTime);
        if (ElapsedTime > _animTime)
            Level.ChangeState(new AsmrState_Win(Level));
    }
}

/// <summary>The player looks at it for as long as he likes.</summary>
public sealed class AsmrState_Win(AsmrLevel level) : AsmrState_Base(level)
{
    public override void OnEnter()
    {
        base.OnEnter();
        UIGameMainController.Opened?.SetFinishLevel();
    }
}
