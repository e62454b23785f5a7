namespace MiniGame;

/// <summary>
/// A level that is played by gestures: groups of steps, each of which says what the player aims at, with which tool, and what
/// moves. It always begins at its first step.
/// </summary>
public sealed partial class AsmrLevel
{
    readonly Template template;
    readonly Fsm _fsm = new();
    readonly List<AsmrGroup> _asmrGroups;
    int _currentGroupIndex;

    /// <summary>Raises an <see cref="InvalidDataException"/> for a level that could not be played to its end.</summary>
    public AsmrLevel(TableMoLevel config, Template template, SceneObject parent)
    {
        (Config, this.template) = (config, template);
        gameObject = template.Make(parent);
        _asmrGroups = [.. config.groupIds.Select(static id => new AsmrGroup(id))];
        Check();
        camera = gameObject.Find("Camera")!.Get<Camera>()!;
        camera.Object.Position = camera.Object.Position with { X = config.cameraInitPos[0], Y = config.cameraInitPos[1] };
        InitMonos(gameObject);
        InitTips();
        _fsm.ChangeState(new AsmrState_Intro(this));
    }

    public TableMoLevel Config { get; }

    /// <summary>The root of all paths.</summary>
    public SceneObject gameObject { get; }

    public Camera camera { get; }
    public Animator? Animator => gameObject.Get<Animator>();
    public AsmrGroup CurrentGroup => _asmrGroups[_currentGroupIndex];
    public IEnumerable<AsmrStep> Steps => _asmrGroups.SelectMany(static group => group.Steps);

    public void Update() => _fsm.Update();
    public void FixedUpdate(float deltaTime) => _fsm.FixedUpdate(deltaTime);

    /// <summary>Lets go of whatever reaches beyond the level. Its objects end with their parent.</summary>
    public void Release() => Runtime.Current.Input.SecondFinger = null;

    /// <summary>Goes on with the first step of the group that is not done yet.</summary>
    public void ToNextStep()
    {
        if (_fsm.CurrentState is AsmrState_Base { RuningStep: { } last })
        {
            Show(last.Config.hidePaths_Exit, false);
            ReturnTools(last.Config.toolsKeepPos);
        }
        UIGameMainController.Opened?.SetToNextStep(_currentGroupIndex);
        var next = CurrentGroup.Next!;
        _fsm.ChangeState(next.Action switch
        {
            AsmrActionType.Click => new AsmrState_Click(this, next),
            AsmrActionType.Drag => new AsmrState_Drag(this, next),
            AsmrActionType.Swipe_Single => new AsmrState_Swipe_Single(this, next),
            AsmrActionType.Swipe_Double => new AsmrState_Swipe_Double(this, next),
            _ => new AsmrState_LongPress_Double(this, next),
        });
    }

    /// <summary>Shows what a step does, after the gesture that began it.</summary>
    public void Play(AsmrStep step) => _fsm.ChangeState(step.Config.animatorName != "" ? new AsmrState_PlayAnimator(this, step) : new AsmrState_PlaySpine(this, step));

    public void FinishStep(AsmrStep step)
    {
        step.Finish = true;
        if (CurrentGroup.Next != null)
            ToNextStep();
        else if (_currentGroupIndex < _asmrGroups.Count - 1)
        {
            _currentGroupIndex++;
            ToNextStep();
        }
        else
            Finish();
    }

    public void ChangeState(FsmStateBase state) => _fsm.ChangeState(state);

    /// <summary>All is done: foam, then the thing as it was, and as it is.</summary>
    void Finish()
    {
        _fsm.ChangeState(new AsmrState_Finish(this));
        ASMR.Model.Instance.FinishedLevel();
        UIGameMainController.Opened?.SetAllStepFinish();
    }

    /// <summary>Finds what would leave the player without a way on.</summary>
    void Check()
    {
        Need(_asmrGroups.Count > 0, "it has no groups of steps");
        foreach (var part in (string[])["Camera", "GuideHand/GuideHand", "GuideHand/vfx_hint", "GuideHand/vfx_batter", "DoubleHand", "OtherHand", "HoldRing"])
            Need(gameObject.Find(part) != null, $"its template has no \"{part}\"");
        Need(Config is { cameraInitPos: [_, _], cameraSize_Enter: [_, _], cameraSize_Finish: [_, _] }, "the table \"molevel\" needs two numbers for each of its cameras");
        foreach (var step in Steps)
        {
            var row = step.Config;
            Need(Enum.IsDefined(step.Action), $"the step {row.id} has the unknown gesture {row.actionType}");
            Need(gameObject.Find(row.target)?.Get<FlatCollider>() != null, $"nothing can be touched at the target \"{row.target}\" of the step {row.id}");
            Need(step.Action != AsmrActionType.Drag || ColliderOf(gameObject.Find(row.toolPath)) != null, $"the tool \"{row.toolPath}\" of the step {row.id} touches nothing");
            Need(step.Action < AsmrActionType.Swipe_Single || row.requireValue > 0, $"the step {row.id} needs no way and no time");
        }

        static void Need(bool isThere, string fault)
        {
            if (!isThere)
                throw new InvalidDataException(fault + ".");
        }
    }
}
