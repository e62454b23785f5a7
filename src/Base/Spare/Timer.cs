namespace Framework;

/// <summary>Counts up to an interval; its owner brings the frame time.</summary>
public class Timer(float interval)
{
    float _current;
    float _interval = interval;

    public float Current => _current;
    public float Interval => _interval;
    public float Remain => _interval - _current;

    /// <summary>Adds time; true from the update on that reaches the interval.</summary>
    public bool Update(float deltaTime)
    {
        _current = Math.Min(_current + deltaTime, _interval);
        return IsOver();
    }

    public bool IsOver() => _current >= _interval;

    /// <summary>The part of the interval that has passed, 0 to 1.</summary>
    public float Normalize() => _interval <= 0 ? 1 : _current / _interval;

    public void Reset() => _current = 0;
    public void SetInterval(float interval) => _interval = interval;
    public void SetCurrent(float current) => _current = current;
}
