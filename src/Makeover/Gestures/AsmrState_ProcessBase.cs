namespace MiniGame;

/// <summary>
/// A step that grows with what the fingers do. The hint is there while no finger is down; from nine tenths on the rest comes by
/// itself, and a full bar ends the step.
/// </summary>
/// <param name="_inputHandler">Measures the fingers.</param>
/// <param name="goal">What it has to measure.</param>
public abstract class AsmrState_ProcessBase(AsmrLevel level, AsmrStep step, AsmrInputHandler_Process _inputHandler, float goal) : AsmrState_Base(level, step)
{
    const float RestPerSecond = 0.06f;

    bool _audioStarting, _audioStarting2;
    float _progress;

    /// <summary>From 0 to 1.</summary>
    protected float Progress => _progress;

    /// <summary>Where the hand shows what to do.</summary>
    protected Vector2 HintPlace => Row.tipPos is [var x, var y] ? new(x, y) : new(0, -5);

    public override void OnEnter()
    {
        base.OnEnter();
        UIGameMainController.Opened?.ShowProgressBar(true);
    }

    public override void Update()
    {
        var isUp = AsmrInputHandler_Base.TouchEnd;
        if (_progress < SpinePlayer.LastTenth)
        {
            _inputHandler.Update();
            _progress = Math.Min(1, _inputHandler.Total / goal);
        }
        else
            _progress = Math.Min(1, _progress + RestPerSecond * Time.Delta);
        ShowTip(isUp && _progress < SpinePlayer.LastTenth);
        CheckAudio(isUp);
        UIGameMainController.Opened?.Progress = _progress;
        PlayTo(_progress);
        if (_progress < 1 || !HasPlayed)
            return;
        EndTouch();
        Level.FinishStep(RuningStep!);
    }

    public override void OnExit()
    {
        base.OnExit();
        ShowTip(false);
        ASMR.Model.Instance.StopSounds();
        UIGameMainController.Opened?.ShowProgressBar(false);
    }

    /// <summary>Shows what to aim at and how, or neither.</summary>
    protected virtual void ShowTip(bool show)
    {
        ShowTargets(show);
        if (_progress > 0)
            Targets[0].Collider.Object.Get<Drawable>()?.Enabled = false;
    }

    /// <summary>The first sound runs while a finger is down; the second says that it is done, and rings out.</summary>
    void CheckAudio(bool isUp)
    {
        var sounds = ASMR.Model.Instance;
        if (_audioStarting2)
            return;
        if (!isUp && !_audioStarting && Row.sound is [var first, ..])
        {
            _audioStarting = true;
            sounds.PlaySound(first, loop: true);
        }
        sounds.PauseSounds(isUp);
        if (isUp || Row.sound is not [_, var second, ..] || Row.soundDelay is not [_, var from, ..] || _progress <= from)
            return;
        _audioStarting2 = true;
        sounds.PlaySound(second);
    }
}
