/// <summary>A tube is full: it shows for a moment, while the player goes on. Several follow one after the other.</summary>
public class UICoinRushTaskCompletedController : UIWindowController, ISampled
{
    const float LookSeconds = 0.8f, LeaveSeconds = 0.2f;
    const string TubeSound = "sfx_event_tube";

    static readonly PerRuntime<Queue<CoinRushTaskConfig>> completedTaskList = new(static () => new());

    public override WindowInfo? Info => new(UIWindowLayer.Tips);

    /// <summary>Shows a tube when those before it have gone. What it gives is the player's already.</summary>
    public static void PushCompletedTask(CoinRushTaskConfig tube)
    {
        completedTaskList.Value.Enqueue(tube);
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UICoinRushTaskCompleted) == null)
            PopNextCompletedTask();
    }

    /// <summary>Forgets what was to be shown.</summary>
    public static void Forget() => completedTaskList.Value.Clear();

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        IsLockSystemBack = true;
    }

    /// <summary>Takes the <see cref="CoinRushTaskConfig"/> that is full.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is [CoinRushTaskConfig tube])
            StartRoutine(PerformCompletedTask(tube));
    }

    static void PopNextCompletedTask()
    {
        if (completedTaskList.Value.TryDequeue(out var tube))
            UIManager.Instance.OpenHomeWindow(UINameConst.UICoinRushTaskCompleted, tube);
    }

    IEnumerator PerformCompletedTask(CoinRushTaskConfig tube)
    {
        AudioManager.Instance.PlaySound(TubeSound, loop: false);
        var item = GetItem("Root")!.GetOrAdd<CoinRushTaskItem>();
        item.Init(tube, tube.Coin);
        yield return Wait.Seconds(LookSeconds);
        item.Fly();
        yield return Wait.Seconds(LeaveSeconds);
        AnimCloseWindow(PopNextCompletedTask);
    }

    public static void OpenSample() => PushCompletedTask(CoinRushModel.Instance.Tubes[5]);
}
