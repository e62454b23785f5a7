using System.ComponentModel;

namespace ZorvanSDK;

/// <summary>
/// Keeps an action from running too often, by a key and on timer threads. What touches the game takes <see cref="DelayActionManager"/>,
/// which runs on the main loop.
/// </summary>
public sealed class DelayAction
{
    static readonly Lock gate = new();
    static readonly Dictionary<string, DelayAction> DebounceDic = [], ThrottleDic = [];

    Timer? _timerDbc, _timerTrt;

    /// <summary>When the calls will have ceased for long enough, by the system's clock of milliseconds.</summary>
    long quietAt;

    /// <summary>Runs the first action of a row of calls, once they have ceased for so many milliseconds.</summary>
    public static void Debounce(string key, int time, Action action)
    {
        lock (gate)
            Of(DebounceDic, key).Debounce(key, time, null, action);
    }

    /// <summary>Runs an action at once, and drops all others for so many milliseconds.</summary>
    public static void Throttle(string key, int time, Action action)
    {
        bool isFirst;
        lock (gate)
            isFirst = Of(ThrottleDic, key).Begin(key, time);
        if (isFirst)
            action();
    }

    /// <param name="invoker">Brings the action to a thread of its own; null for the timer's.</param>
    /// <inheritdoc cref="Debounce(string, int, Action)"/>
    public void Debounce(string key, int time, ISynchronizeInvoke? invoker, Action action)
    {
        lock (gate)
        {
            quietAt = Environment.TickCount64 + time;
            _timerDbc ??= new(_ =>
            {
                lock (gate)
                {
                    // The timer may have run out just when another call came.
                    if (quietAt - Environment.TickCount64 is > 0 and var left)
                    {
                        _timerDbc!.Change(left, Timeout.Infinite);
                        return;
                    }
                    _timerDbc!.Dispose();
                    _timerDbc = null;
                    DebounceDic.Remove(key);
                }
                InvokeAction(action, invoker);
            });
            _timerDbc.Change(time, Timeout.Infinite);
        }
    }

    /// <inheritdoc cref="Throttle(string, int, Action)"/>
    public void Throttle(string key, int time, ISynchronizeInvoke? invoker, Action action)
    {
        if (Begin(key, time))
            InvokeAction(action, invoker);
    }

    static void InvokeAction(Action action, ISynchronizeInvoke? invoker)
    {
        if (invoker?.InvokeRequired == true)
            invoker.Invoke(action, []);
        else
            action();
    }

    static DelayAction Of(Dictionary<string, DelayAction> all, string key) => all.TryGetValue(key, out var known) ? known : all[key] = new();

    /// <summary>Begins to drop calls; false if it does already.</summary>
    bool Begin(string key, int time)
    {
        lock (gate)
        {
            if (_timerTrt != null)
                return false;
            _timerTrt = new(_ =>
            {
                lock (gate)
                {
                    _timerTrt!.Dispose();
                    _timerTrt = null;
                    ThrottleDic.Remove(key);
                }
            });
            _timerTrt.Change(time, Timeout.Infinite);
            return true;
        }
    }
}
