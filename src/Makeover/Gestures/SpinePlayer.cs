namespace MiniGame;

/// <summary>Plays the clip that a step has for one figure: as far as the player has come, or on in time.</summary>
public sealed class SpinePlayer
{
    /// <summary>What is so far done finishes by itself.</summary>
    public const float LastTenth = 0.9f;

    const long TickMilliseconds = 10;

    readonly Puppet _animation;
    readonly Playback? playing;
    bool _autoRunTrigger, _startVib;

    public SpinePlayer(Puppet animation, string animName)
    {
        _animation = animation;
        animation.MovesByItself = false;
        playing = animation.Play(animName);
        animation.Events.Add(HandleAnimationEvent);
    }

    /// <summary>Also where there was nothing to play.</summary>
    public bool Finish => playing == null || playing.Time >= playing.To;

    /// <summary>Lets a device tremble for a moment, unless the player has that off.</summary>
    public static void Tick()
    {
        if (!ShakeManager.Instance.ShakeClose)
            HapticsManager.Vibrate(TickMilliseconds);
    }

    public void ClearEvent() => _animation.Events.Remove(HandleAnimationEvent);

    /// <summary>Brings the figure to where a progress from 0 to 1 has it.</summary>
    public void Play(float progress)
    {
        if (_autoRunTrigger || playing == null)
            return;
        _autoRunTrigger = progress >= LastTenth;
        Advance(playing.To * progress - playing.Time);
    }

    /// <summary>From here on it runs in time.</summary>
    public void Play() => _autoRunTrigger = true;

    public void FixedUpdate(float deltaTime)
    {
        if (_autoRunTrigger && !Finish)
            Advance(deltaTime);
    }

    void Advance(float seconds)
    {
        if (seconds <= 0)
            return;
        _animation.Advance(seconds);
        if (_startVib)
            Tick();
    }

    void HandleAnimationEvent(string name)
    {
        if (name == "vib")
            Tick();
        _startVib = name == "start" || _startVib && name != "end";
    }
}
