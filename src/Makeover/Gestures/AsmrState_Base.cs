namespace MiniGame;

/// <summary>
/// A state of a level. With a step it shows what the player aims at and the tool, moves the camera there, and says what to do.
/// </summary>
public abstract class AsmrState_Base(AsmrLevel level, AsmrStep? step = null) : FsmStateBase
{
    const float CameraSeconds = 0.5f;
    const float GripSeconds = 0.2f;

    /// <summary>A tool lies over whatever it is used on.</summary>
    const int OrderInHand = 100;

    readonly List<(FlatCollider Collider, AsmrStep Step)> targets = [];
    readonly List<SpinePlayer> _spinePlayers = [];

    public AsmrStep? RuningStep => step;

    protected AsmrLevel Level => level;
    protected TableAsmrStepNew Row => step!.Config;

    /// <summary>What can be aimed at now, and for which step; the first one is the one that hints point at.</summary>
    protected IReadOnlyList<(FlatCollider Collider, AsmrStep Step)> Targets => targets;

    protected SceneObject? Tool { get; private set; }

    /// <summary>Where the camera was when the state began, and half the height that it saw.</summary>
    (Vector3 Position, float Size) CameraBefore { get; set; }

    /// <summary>The figures have come to the end of their clips.</summary>
    protected bool HasPlayed => _spinePlayers.TrueForAll(static player => player.Finish);

    public override void OnEnter()
    {
        CameraBefore = (level.camera.Object.Position, level.camera.HalfHeight);
        if (step == null)
            return;
        foreach (var aim in level.CurrentGroup.Config.fixedOrder ? [step] : level.CurrentGroup.Steps.Where(static one => !one.Finish))
            AddTarget(aim);
        foreach (var (path, clip) in Row.spinePath.Zip(Row.spineAnimName))
            if (level.gameObject.Find(path)?.Get<Puppet>() is { } figure)
                _spinePlayers.Add(new(figure, clip));
            else
                Log.Error($"Spine Path没有找到{path}: the level has no such figure");
        TakeTool();
        if (Row.autoAttachTool)
            AttackTool();
        level.Show(Row.hidePaths_Enter, false);
        level.Show(Row.showPaths_Enter, true);
        UIGameMainController.Opened?.ShowGuideText(Row.textGuide);
    }

    public override void OnExit()
    {
        _spinePlayers.ForEach(static player => player.ClearEvent());
        if (step == null)
            return;
        if (!Row.tiggerBi.IsEmptyString() && GameBIManager.TryParseGameEventType(Row.tiggerBi, out var type))
            GameBIManager.Instance.SendGameEvent(type);
        UIGameMainController.Opened?.HideGuideText();
        PutToolAway();
    }

    public override void FixedUpdate(float deltaTime)
    {
        base.FixedUpdate(deltaTime);
        _spinePlayers.ForEach(player => player.FixedUpdate(deltaTime));
        if (step == null)
            return;
        if (Row.cameraPos is [var x, var y])
            MoveCamera(new(x, y), ElapsedTime / CameraSeconds);
        if (Row.cameraSize > 0)
            level.camera.HalfHeight = float.Lerp(CameraBefore.Size, Row.cameraSize, Part(ElapsedTime / CameraSeconds));
    }

    /// <summary>How far the camera has come when this part of its time has passed.</summary>
    protected static float Part(float time) => Ease.Smooth.At(Math.Clamp(time, 0, 1));

    /// <summary>Brings the camera from where it was when the state began to another point, as this part of its time has passed.</summary>
    protected void MoveCamera(Vector2 to, float time) =>
        level.camera.Object.Position = Vector3.Lerp(CameraBefore.Position, new(to, CameraBefore.Position.Z), Part(time));

    /// <summary>A finger that stays down has done its work, and takes no other tool.</summary>
    protected static void EndTouch() => Runtime.Current.Input.Cancel();

    protected void ShowTargets(bool show)
    {
        foreach (var (collider, _) in targets)
            collider.Object.ActiveSelf = show;
    }

    /// <summary>Brings all figures to a progress from 0 to 1.</summary>
    protected void PlayTo(float progress) => _spinePlayers.ForEach(player => player.Play(progress));

    /// <summary>Lets all figures run on in time.</summary>
    protected void PlayOn() => _spinePlayers.ForEach(static player => player.Play());

    /// <summary>Takes the tool to where it works.</summary>
    protected void AttackTool()
    {
        if (Tool == null)
            return;
        level.ResetOrders(Tool);
        if (level.gameObject.Find(Row.toolAttachPath) is not { } place || Row.toolAttachPath == "")
            return;
        Tool.CompleteTweens();
        Tool.SetParent(place, Placing.KeepWorld);
        if (Row.toolResetRotation)
            Tool.LocalRotation = Quaternion.Identity;
        if (Row.toolResetScale)
            Tool.LocalScale = Vector3.One;
        Tool.MoveTo(Vector3.Zero, GripSeconds);
    }

    void AddTarget(AsmrStep aim)
    {
        var target = level.gameObject.Find(aim.Config.target)!;
        target.ActiveSelf = true;
        if (!targets.Exists(known => known.Collider.Object == target))
            targets.Add((target.Get<FlatCollider>()!, aim));
    }

    void TakeTool()
    {
        if (Row.toolPath == "")
            return;
        Tool = level.gameObject.Find(Row.toolPath);
        if (Tool == null)
        {
            Log.Error($"dragToolPath:{Row.toolPath}  not found");
            return;
        }
        AsmrLevel.ShowTool(Tool);
        level.ResetOrders(Tool);
        foreach (var drawable in Tool.GetAllBelow<Drawable>(hidden: true))
            drawable.OwnOrder += OrderInHand;
    }

    void PutToolAway()
    {
        if (Tool == null || Row.toolAttachPath == "")
            return;
        Tool.SetParent(level.gameObject, Placing.KeepWorld);
        Tool.ActiveSelf = false;
    }
}
