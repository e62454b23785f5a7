using PlayerType = Decoration.PlayerManager.PlayerType;

namespace StoryMovie;

/// <summary>One thing that happens in a scene. It waits for its moment, begins, and lasts for its time.</summary>
public abstract class ActionBase(TableStoryMovie row)
{
    enum Phase { Waiting, Running, Stopped }

    /// <summary>Who or what acts, as the table numbers it. The dog and the hero have places of their own.</summary>
    const int Chief = 1, Dog = 2, Camera = 3, Hero = 4, Named = 10;

    /// <summary>What a row does to the interface.</summary>
    const int Hide = 1, Show = 2;

    Phase phase;
    float time;
    SceneObject? _orgParent;

    public TableStoryMovie Config => row;

    /// <summary>What acts; null when the row names nothing, or nothing that is there.</summary>
    protected SceneObject? MovieObject { get; private set; }

    protected PlayerType Player => row.controlType switch { Chief => PlayerType.Chief, Dog => PlayerType.Dog, Hero => PlayerType.Hero, _ => PlayerType.None };

    static SceneObject? Map => DecoManager.Instance.CurrentWorld?.PinchMap?.Object;

    public bool IsStop() => phase == Phase.Stopped;

    /// <summary>Gets ready at the scene's beginning, and begins at once if its moment has come.</summary>
    public void OnInit()
    {
        MovieObject = FindMovieObject();
        if (row.stopStatus && Player != PlayerType.None)
            PlayerManager.Instance.StopPlayerStatus(Player);
        BuildLink();
        UILogic(isRestore: false);
        OnUpdate(Time.Delta);
    }

    public void OnUpdate(float seconds)
    {
        time += seconds;
        if (phase == Phase.Waiting && time >= row.timeLine)
        {
            (phase, time) = (Phase.Running, 0);
            Start();
        }
        if (phase == Phase.Running && time >= row.movieTime)
            OnStop();
    }

    public void OnStop()
    {
        if (phase != Phase.Stopped)
            Stop();
        phase = Phase.Stopped;
    }

    /// <summary>Does all at once what it would have done in its time.</summary>
    public void Skip()
    {
        if (phase == Phase.Waiting)
            Start();
        if (phase != Phase.Stopped)
            Complete();
        OnStop();
    }

    /// <summary>Does it once more, outside a scene.</summary>
    public void DoAgain()
    {
        MovieObject = FindMovieObject();
        Start();
    }

    /// <summary>It could not do what it should, and is over.</summary>
    internal void GiveUp() => phase = Phase.Stopped;

    /// <summary>Leaves the village as it is without the scene.</summary>
    public void OnExit()
    {
        UILogic(isRestore: true);
        if (_orgParent.Exists() && MovieObject.Exists())
            MovieObject.SetParent(_orgParent, Placing.KeepWorld);
        if (row is { controlType: Chief, restoreStatus: true })
            PlayerManager.Instance.UpdatePlayersState(isAnim: true);
    }

    protected abstract void Start();
    protected virtual void Stop() { }

    /// <summary>Brings what is under way to its end at once.</summary>
    protected virtual void Complete() { }

    /// <summary>Shows what acts, at the place of the row.</summary>
    protected void InitPosition()
    {
        if (MovieObject == null)
            return;
        MovieObject.ActiveSelf = true;
        if (row.position is [var x, var y, var z])
        {
            // Somebody who is on a walk hangs on his walker, but this position is one of the village.
            if (Player != PlayerType.None && row.linkPath.IsEmptyString())
                MovieObject.SetParent(DecoSceneRoot.Instance.mRoot, Placing.KeepWorld);
            MovieObject.LocalPosition = new(x, y, z);
        }
        if (row.rotation is [var aroundX, var aroundY, var aroundZ])
            MovieObject.Rotation = Angles.ToRotation(new(aroundX, aroundY, aroundZ));
    }

    protected void PlayAnimation(float crossFade = 0)
    {
        if (row.animationName.IsEmptyString() || MovieObject == null)
            return;
        MovieObject.Get<Animator>()?.Play(row.animationName);
        if (MovieObject.GetBelow<Puppet>(hidden: true) is { } figure)
            figure.Play(row.animationName, row.isLoop, blendOver: crossFade > 0 ? crossFade : 0.15f);
    }

    /// <summary>The numbers of the row's parameter; none for an empty one.</summary>
    protected float[] Numbers => row.actionParam.IsEmptyString() ? [] : Array.ConvertAll(row.actionParam.Split(','), Number);

    /// <summary>The first number of the parameter; what is none counts as 0.</summary>
    protected float FirstNumber => Numbers is [var first, ..] ? first : 0;

    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    SceneObject? FindMovieObject()
    {
        if (row.controlType != Named)
            return row.controlType == Camera ? DecoSceneRoot.Instance.mSceneCamera.Object : PlayerManager.Instance.GetPlayer(Player);
        var found = Map?.Find(row.controlNames);
        if (found == null)
            Log.Error($"The action {row.id} of a scene moves {row.controlNames}, which is not there.");
        return found;
    }

    /// <summary>Lets what acts go along with another thing of the world.</summary>
    void BuildLink()
    {
        if (row.linkPath.IsEmptyString() || MovieObject == null || Map?.Find(row.linkPath) is not { } carrier)
            return;
        _orgParent = MovieObject.Parent;
        MovieObject.SetParent(carrier, Placing.KeepWorld);
    }

    void UILogic(bool isRestore)
    {
        if (row.uiLogic is not [Hide or Show, ..] || isRestore && !row.restoreUI)
            return;
        var isAtOnce = !isRestore && row.uiLogic is [_, not 0, ..];
        UIManager.Instance.SetCanvasGroupAlpha(row.uiLogic[0] == Show != isRestore, !isAtOnce);
    }
}
