namespace MiniGame;

/// <summary>Shows what a tap or a tool does, with the step's sound, and then goes on.</summary>
public abstract class AsmrState_Play(AsmrLevel level, AsmrStep step) : AsmrState_Base(level, step)
{
    bool _audioPlaying, _wipeDone;

    /// <summary>What is to happen has happened.</summary>
    protected abstract bool IsOver { get; }

    public override void FixedUpdate(float deltaTime)
    {
        base.FixedUpdate(deltaTime);
        if (!_audioPlaying && Row.sound is [var sound, ..] && ElapsedTime > Row.soundDelay.FirstOrDefault())
        {
            _audioPlaying = true;
            ASMR.Model.Instance.PlaySound(sound);
        }
        if (!_wipeDone && Row.hidePaths_Player_with_Delay is [var delay, _, ..] && ElapsedTime >= float.Parse(delay, CultureInfo.InvariantCulture))
        {
            _wipeDone = true;
            Level.Show(Row.hidePaths_Player_with_Delay.Skip(1), false);
        }
        if (IsOver)
            Level.FinishStep(RuningStep!);
    }
}

/// <summary>A thing plays a clip.</summary>
public sealed class AsmrState_PlayAnimator(AsmrLevel level, AsmrStep step) : AsmrState_Play(level, step)
{
    const float UsualSeconds = 1;

    float _animTime;

    protected override bool IsOver => ElapsedTime >= _animTime;

    public override void OnEnter()
    {
        base.OnEnter();
        ShowTargets(false);
        if (Level.gameObject.Find(Row.animatorPath) is not { } thing)
            return;
        thing.ActiveSelf = true;
        _animTime = thing.Get<Animator>()?.Play(Row.animatorName).Length ?? UsualSeconds;
    }
}

/// <summary>The figures play their clips, with the tool at its place. Ends when the finger is up, too.</summary>
public sealed class AsmrState_PlaySpine(AsmrLevel level, AsmrStep step) : AsmrState_Play(level, step)
{
    protected override bool IsOver => HasPlayed && AsmrInputHandler_Base.TouchEnd;

    public override void OnEnter()
    {
        base.OnEnter();
        if (!Row.autoAttachTool)
            AttackTool();
        PlayOn();
        if (Row.toolLayer > 0 && Tool?.Get<Drawable>() is { } drawn)
            drawn.OwnOrder = Row.toolLayer;
        ShowTargets(false);
    }
}
