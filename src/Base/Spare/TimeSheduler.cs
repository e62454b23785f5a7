/// <summary>The name under which the loading transitions know <see cref="TimeScheduler"/>.</summary>
public static class TimeSheduler
{
    public delegate void Task();

    public static void Schedule(float delay, Task task) => TimeScheduler.Schedule(delay, new TimeScheduler.Task(task));

    public static IEnumerator DoTask(Task task, float delay) => TimeScheduler.DoTask(new TimeScheduler.Task(task), delay);
}
