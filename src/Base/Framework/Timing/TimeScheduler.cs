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

/// <summary>The name under which the loading transitions know <see cref="TimeScheduler"/>.</summary>
public static class TimeSheduler
{
    public delegate void Task();

    public static void Schedule(float delay, Task task) => TimeScheduler.Schedule(delay, new TimeScheduler.Task(task));

    public static IEnumerator DoTask(Task task, float delay) => TimeScheduler.DoTask(new TimeScheduler.Task(task), delay);
}
