namespace StoryMovie;

/// <summary>Does nothing by itself, but a row may hide the interface or hold a figure for its time.</summary>
public sealed class Action_None(TableStoryMovie row) : ActionBase(row)
{
    protected override void Start() { }
}

/// <summary>Lets somebody do something.</summary>
public class Action_PlayAnim(TableStoryMovie row) : ActionBase(row)
{
    protected override void Start()
    {
        InitPosition();
        PlayAnimation(FirstNumber);
    }
}

/// <summary>Lets somebody appear and do something.</summary>
public sealed class Action_Show(TableStoryMovie row) : Action_PlayAnim(row)
{
    protected override void Start()
    {
        base.Start();
        if (Player is PlayerManager.PlayerType.Chief or PlayerManager.PlayerType.Dog)
            PlayerManager.Instance.AnimShowPlayer(Player, Config.movieTime, isAnim: true);
    }
}

/// <summary>Lets something of the village appear or go.</summary>
public sealed class Action_SetActive(TableStoryMovie row) : ActionBase(row)
{
    protected override void Start() => MovieObject?.ActiveSelf = FirstNumber == 1;
}

/// <summary>Moves somebody, or the camera, in a straight line.</summary>
public sealed class Action_Move(TableStoryMovie row) : ActionBase(row)
{
    Tween? _tweener;

    protected override void Start()
    {
        InitPosition();
        PlayAnimation();
        if (MovieObject == null || Numbers is not { Length: > 0 } goal)
            return;
        var to = new Vector3(goal[0], goal.ElementAtOrDefault(1), goal.ElementAtOrDefault(2));
        _tweener = MovieObject.MoveToWorld(to, Config.movieTime).Ease((Ease)Config.easeType);
        if (MovieObject == DecoSceneRoot.Instance.mSceneCamera.Object)
            DecoManager.Instance.CurrentWorld?.PinchMap?.UpdateTargetPosition(to.AsVector2());
    }

    protected override void Stop() => _tweener?.Kill();
    protected override void Complete() => _tweener?.Complete();
}

/// <summary>Brings the camera nearer, or takes it away. It always comes to its goal.</summary>
public sealed class Action_CameraScale(TableStoryMovie row) : ActionBase(row)
{
    Tween? _tweener;

    static Camera Camera => DecoSceneRoot.Instance.mSceneCamera;

    protected override void Start()
    {
        if (MovieObject != null)
            _tweener = Tweens.Run(Camera.HalfHeight, FirstNumber, Config.movieTime, static size => Camera.HalfHeight = size);
    }

    protected override void Complete() => _tweener?.Complete();
}
