/// <summary>Small helpers that windows and boards share.</summary>
public static partial class CommonUtils
{
    /// <summary>Shows a notice, or gives an open one something else to say.</summary>
    public static void OpenCommonConfirmWindow(NoticeUIData data) => UIPopupNoticeController.Show(data);

    /// <summary>Lets work go on by itself. What fails in it is logged.</summary>
    public static void WrapErrors(this Task task) => task.ContinueWith(
        static failed => Log.Error("Work that nobody waits for failed", failed.Exception!.InnerException!),
        CancellationToken.None, TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
}
