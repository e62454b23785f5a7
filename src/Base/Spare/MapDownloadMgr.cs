namespace ZorvanSDK.Asset;

/// <summary>Downloads in groups, each under a name, and tells how far a group has come.</summary>
public class MapDownloadMgr : Manager<MapDownloadMgr>
{
    readonly Dictionary<string, MapDownloadItem> DownloadTask = [];

    public bool HaveTask() => DownloadTask.Count > 0;

    /// <summary>Watches some downloads until all are over. A group that is watched already stays as it is.</summary>
    /// <param name="onprogress">Takes their average progress, from 0 to 1, in every frame.</param>
    public void AddTask(string tag, IReadOnlyList<DownloadInfo> tasks, Action<float>? onprogress)
    {
        if (DownloadTask.ContainsKey(tag))
            return;
        var item = new SceneObject(tag, Object).Add<MapDownloadItem>();
        item.Init(tag, tasks, onprogress);
        DownloadTask.Add(tag, item);
    }

    public void RemoveTask(string tag)
    {
        if (DownloadTask.Remove(tag, out var item))
            item.Object.Destroy();
    }
}

/// <summary>One group of downloads. Whoever takes it away before its end stops them.</summary>
public class MapDownloadItem : Component
{
    IReadOnlyList<DownloadInfo> taskList = [];
    Action<float>? _progressCallback;
    string _taskTag = "";

    public void Init(string tag, IReadOnlyList<DownloadInfo> tasks, Action<float>? onprogress) =>
        (_taskTag, taskList, _progressCallback) = (tag, tasks, onprogress);

    protected override void Updated()
    {
        if (taskList.Count == 0)
            return;
        var isOver = taskList.All(static task => task.isFinished);
        try { _progressCallback?.Invoke(taskList.Average(static task => task.currProgress)); }
        finally
        {
            if (isOver)
            {
                taskList = [];
                MapDownloadMgr.Instance.RemoveTask(_taskTag);
            }
        }
    }

    protected override void Destroyed()
    {
        foreach (var task in taskList)
            DownloadManager.Instance.AbortDownloadTask(task.fileName);
    }
}
