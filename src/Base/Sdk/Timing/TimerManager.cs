namespace ZorvanSDK;

/// <summary>Brings the scaled frame time to services that are no components, in the order in which they registered.</summary>
public class TimerManager : Manager<TimerManager>
{
    readonly List<Action<float>> timerDelegates = [];
    readonly List<Action<float>> updateList = [];

    public void AddDelegate(Action<float>? callback)
    {
        if (callback != null)
            timerDelegates.Add(callback);
    }

    protected override void Updated()
    {
        updateList.Clear();
        updateList.AddRange(timerDelegates);
        foreach (var callback in updateList)
            callback(Time.Delta);
    }
}
