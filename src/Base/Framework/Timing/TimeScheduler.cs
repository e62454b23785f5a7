/// <summary>Runs a task once after a delay of scaled game time, whatever becomes of windows and scenes.</summary>
public static class TimeScheduler
{
    public delegate void Task();

    public static Routine? Schedule(float delay, Task task) => CoroutineManager.Instance.StartCoroutine(DoTask(task, delay));

    public static void Stop(Routine? handle) => CoroutineManager.Instance.StopCoroutine(handle);

    public static IEnumerator DoTask(Task task, float delay)
    {
        yield return Wait.Seconds(delay);
        task();
    }
}
