namespace Framework;

/// <summary>A timer that also calls back once a cycle and can be paused. At its end it pauses until it is started again.</summary>
public class AdvancedTimer(float interval, float cycle) : Timer(interval)
{
    readonly float _cycle = cycle;
    float _curr;
    bool _pause;

    public Action<AdvancedTimer>? onCycle;
    public Action<AdvancedTimer>? onEnd;

    /// <summary>Adds time and answers whether the timer ended in this update.</summary>
    public new bool Update(float deltaTime)
    {
        if (_pause)
            return false;
        var over = base.Update(deltaTime);
        _curr += deltaTime;
        if (_curr >= _cycle)
        {
            onCycle?.Invoke(this);
            _curr -= _cycle;
        }
        if (!over)
            return false;
        onEnd?.Invoke(this);
        _pause = true;
        return true;
    }

    public void Pause() => _pause = true;
    public void Start() => _pause = false;
}
