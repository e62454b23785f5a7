/// <summary>Calls back every frame with the scaled frame time, and once for each full second of it.</summary>
public class TickManager : Manager<TickManager>
{
    readonly List<Action<float>> ticks = [];
    readonly List<Action<float>> seconds = [];
    float timeDelta;

    public void AddTick(Action<float>? callback) => Add(ticks, callback);
    public void RemoveTick(Action<float> callback) => ticks.Remove(callback);
    public void AddSecond(Action<float>? callback) => Add(seconds, callback);
    public void RemoveSecond(Action<float> callback) => seconds.Remove(callback);

    protected override void Updated()
    {
        // The lists may grow while they are walked.
        for (var i = 0; i < ticks.Count; i++)
            ticks[i](Time.Delta);
        timeDelta += Time.Delta;
        if (timeDelta < 1)
            return;
        timeDelta -= 1;
        for (var i = 0; i < seconds.Count; i++)
            seconds[i](1);
    }

    static void Add(List<Action<float>> to, Action<float>? callback)
    {
        if (callback != null)
            to.Add(callback);
    }
}
