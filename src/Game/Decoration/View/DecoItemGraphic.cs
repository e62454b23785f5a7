namespace Deco.Graphic;

/// <summary>
/// What is seen of a look. Its template is made of numbered pieces, which appear and go one after the other; pieces in a
/// group do so in the way that the group is named after. "Loop" parts move while it rests, "spine_" figures play, and "vex"
/// anchors let an effect go off beside the piece that they name. This part appears and goes; the other one is touched.
/// </summary>
public partial class DecoItemGraphic(DecoItem item) : DecoGraphic
{
    const string Appear = "appear";
    const string Normal = "normal";
    const string FirstConfirm = "first_confirm";
    const float UsualStep = 0.08f;
    const float SettleSeconds = 0.1f;

    /// <summary>The seconds that a look takes to go, also one without pieces.</summary>
    const float LeastGoing = 0.3f;

    readonly SortedDictionary<int, List<Animator>> steps = [];
    readonly Dictionary<SceneObject, (SceneObject Anchor, string Effect)> effects = [];
    readonly List<Animator> loops = [];
    readonly List<Animator> models = [];
    bool hasSteps;

    public override string PREFAB_PATH { get; } = $"{Decoration.Utils.PathPrefabBuilding(item.Node.Area.World.Id, item.Node.Area.Id, item.Id)}/{item.Id}";

    /// <summary>What a bubble over the look points at, if it has a place for that.</summary>
    public SceneObject? TipTransform { get; private set; }
    public SceneObject? CameraTipTransform { get; private set; }

    IEnumerable<Animator> Pieces => steps.Values.SelectMany(static step => step);
    IEnumerable<Puppet> Figures => Puppets.Where(static puppet => puppet.Exists() && puppet.Object.Name.StartsWith("spine_", StringComparison.Ordinal));

    /// <summary>Shows it at rest.</summary>
    /// <param name="playNormalAnim">Lets everything move that does so at rest.</param>
    public void Show(bool playNormalAnim)
    {
        if (!gameObject.Exists())
            return;
        gameObject.ActiveSelf = !item.Node.Config.hideAfterShow;
        if (playNormalAnim)
            PlayNormalAnim();
        ShowExtra(false);
    }

    /// <summary>Hides it, after its pieces have gone one by one if wanted.</summary>
    public IEnumerator Hide(bool playAnim)
    {
        if (!gameObject.Exists())
            yield break;
        if (playAnim)
        {
            gameObject.ActiveSelf = true;
            yield return PlayRemoveAnimation();
        }
        if (gameObject.Exists())
            gameObject.ActiveSelf = false;
    }

    /// <summary>Lets the pieces appear one by one.</summary>
    public IEnumerator PlayShowAnimation()
    {
        if (!gameObject.Exists())
            yield break;
        FindSteps();
        ShowExtra(true);
        foreach (var piece in Pieces.Concat(models))
            piece.Object.ActiveSelf = false;
        switch (item.Config.animShowType)
        {
            case 0:
                yield return ShowFigures();
                yield return ShowPieces();
                break;
            case 1:
                yield return ShowPieces();
                yield return ShowFigures();
                break;
            default:
                var figures = CoroutineManager.Instance.StartCoroutine(ShowFigures());
                yield return ShowPieces();
                yield return figures;
                break;
        }
        yield return Wait.Seconds(SettleSeconds);
        if (!gameObject.Exists())
            yield break;
        gameObject.ActiveSelf = !item.Node.Config.hideAfterShow;
        Switch(loops, true);
        Switch(Pieces, false);
    }

    /// <summary>Plays a clip on all pieces that have it.</summary>
    public void PlayAnimation(string animationName)
    {
        foreach (var piece in Pieces)
            if (piece.Exists())
                piece.Play(animationName);
    }

    protected override void OnLoad()
    {
        if (gameObject == null)
            return;
        gameObject.Name = item.Id.ToString();
        TipTransform = gameObject.Find("Tip");
        CameraTipTransform = gameObject.Find("CameraTip");
        shape = gameObject.Get<FlatCollider>();
        loops.AddRange(gameObject.Children.Where(static child => child.Name.StartsWith("Loop", StringComparison.Ordinal)).Select(static child => child.Get<Animator>()).OfType<Animator>());
        models.AddRange(gameObject.GetAllBelow<Animator>(hidden: true).Where(static part => part.Object.Name.StartsWith("model", StringComparison.Ordinal)));
        // They begin to move when the look is shown.
        Switch(loops, false);
        Switch(models, false);
    }

    protected override void OnUnload()
    {
        TipTransform = null;
        CameraTipTransform = null;
        shape = null;
        hasSteps = false;
        steps.Clear();
        effects.Clear();
        loops.Clear();
        models.Clear();
    }

    static void Switch(IEnumerable<Animator> animators, bool on)
    {
        foreach (var animator in animators)
            if (animator.Exists())
                animator.Enabled = on;
    }

    void PlayNormalAnim()
    {
        // The pieces may still stand as they did when the look went.
        Switch(Pieces, true);
        PlayAnimation(Normal);
        Switch(Pieces, false);
        foreach (var figure in Figures)
            figure.Play("Normal", loops: true);
        Switch(loops, true);
        Switch(models, true);
    }

    /// <summary>The part that is there only while the rest appears or goes.</summary>
    void ShowExtra(bool show)
    {
        if (item.Config.activeObjName != "" && gameObject?.Find(item.Config.activeObjName) is { } extra)
            extra.ActiveSelf = show;
    }

    IEnumerator ShowFigures()
    {
        var seconds = PlayFigures();
        if (seconds == 0)
            yield break;
        yield return Wait.Seconds(seconds);
        foreach (var figure in Figures)
            figure.Play("Normal", loops: true);
    }

    /// <summary>Lets all figures come, or go, and tells how long the slowest one takes.</summary>
    float PlayFigures()
    {
        float longest = 0;
        foreach (var figure in Figures)
        {
            longest = Math.Max(longest, figure.Play(FirstConfirm)?.Length ?? 0);
            PlayEffect(figure.Object);
        }
        return longest;
    }

    IEnumerator ShowPieces()
    {
        foreach (var model in models)
            Play(model);
        yield return PlaySteps(item.Config.animShowStepTime);
    }

    IEnumerator PlayRemoveAnimation()
    {
        FindSteps();
        ShowExtra(true);
        foreach (var model in models)
            model.Object.ActiveSelf = false;
        yield return PlaySteps(item.Config.animCleanStepTime, Math.Max(LeastGoing, PlayFigures()));
        Switch(Pieces, false);
    }

    /// <summary>Plays all pieces in the order of their numbers, and waits for the last one.</summary>
    /// <param name="left">The seconds that it takes at least.</param>
    IEnumerator PlaySteps(float stepTime, float left = 0)
    {
        stepTime = stepTime < 0.001f ? UsualStep : stepTime;
        foreach (var step in steps.Values)
        {
            foreach (var piece in step)
                left = Math.Max(left, Play(piece));
            yield return Wait.Seconds(stepTime);
            left -= stepTime;
        }
        if (left > 0)
            yield return Wait.Seconds(left);
    }

    /// <summary>Lets one piece appear, or go if that is what its controller does. Tells how long it takes.</summary>
    float Play(Animator piece)
    {
        if (!piece.Exists())
            return 0;
        piece.Object.ActiveSelf = true;
        piece.Enabled = true;
        piece.Play(Appear);
        PlayEffect(piece.Object);
        return piece.LengthOf(Appear) ?? 0;
    }

    void PlayEffect(SceneObject piece)
    {
        if (effects.TryGetValue(piece, out var effect))
            RuntimeEffectManager.Instance.PlayEffect(effect.Anchor, effect.Effect);
    }

    /// <summary>Finds the pieces and gives them what they need to move, the first time that they have to.</summary>
    void FindSteps()
    {
        if (hasSteps)
            return;
        hasSteps = true;
        var usual = item.IsDefault ? RuntimeAnimatorManager.Instance.GetCommonDisappearAnimator() : RuntimeAnimatorManager.Instance.GetCommonAppearAnimator();
        AddPieces(gameObject!, usual);
        foreach (var child in gameObject!.Children)
            if (RuntimeAnimatorManager.Instance.GetRuntimeAnimator(child.Name) is { } own)
                AddPieces(child, own);
    }

    void AddPieces(SceneObject group, Controller? controller)
    {
        foreach (var child in group.Children)
            if (int.TryParse(child.Name, out var number))
            {
                var animator = child.Add<Animator>();
                animator.Enabled = false;
                animator.Controller = controller;
                if (!steps.TryGetValue(number, out var step))
                    steps[number] = step = [];
                step.Add(animator);
            }
            else if (child.Name.StartsWith("vex", StringComparison.Ordinal) && child.Name.Split('_') is [var effect, var sibling, ..] && group.Find(sibling) is { } piece)
                effects.TryAdd(piece, (child, effect));
    }
}
