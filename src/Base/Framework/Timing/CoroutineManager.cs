namespace Framework;

/// <summary>Hosts the routines of code that is no component. They outlive windows and scenes.</summary>
public class CoroutineManager : GlobalSystem<CoroutineManager>, IInitable
{
    RoutineHost? _host;

    public void Init() => _host = new RoutineHost(typeof(CoroutineManager).FullName!);

    public void Release()
    {
        StopAllCoroutines();
        _host = null;
    }

    /// <summary>Starts a routine; null, and nothing started, without one or after the release.</summary>
    public Routine? StartCoroutine(IEnumerator? routine) => routine == null ? null : _host?.Start(routine);

    public void StopCoroutine(Routine? handle) => handle?.Stop();

    public void StopAllCoroutines() => _host?.StopAll();
}
