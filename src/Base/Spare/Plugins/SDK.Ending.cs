namespace Prexel;

/// <summary>This part ends plug-ins, and writes lines that nobody overlooks in the log.</summary>
public sealed partial class SDK
{
    static readonly string stars = string.Concat(Enumerable.Repeat(new string('*', 49) + "\n", 2));

    /// <summary>Plug-ins that take logs. There are none so far.</summary>
    public GroupLogProvider logService { get; } = new();

    public void DisposePlugin(string pluginId)
    {
        loginService?.DisposePlugin(pluginId);
        m_AdsManager?.Clear();
        logService.DisposePlugin(pluginId);
        FormatDebug($"Prexel.DisposePlugin ----> {pluginId} is disposed!");
    }

    public static void FormatDebug(string text) => Log.Info(Frame("log", text));
    public static void FormatWarning(string text) => Log.Warning(Frame("warning", text));
    public static void FormatError(string text) => Log.Error(Frame("error", text));

    /// <summary>Reports exceptions that reach the log, if it listens to <see cref="Log.Written"/>.</summary>
    public static void LogMessageReceived(LogLevel type, string message)
    {
        const string Step = "\n   at ";
        if (type == LogLevel.Error && message.IndexOf(Step, StringComparison.Ordinal) is > 0 and var end)
            BIManager.Instance.SendErrorEvent(new() { Errmsg = message[..end], LogType = "Exception", Stacks = { message[(end + 1)..].Split('\n') } });
    }

    static string Frame(string tag, string text) => $"{stars}      [Prexel {tag}]      {text}\n{stars}";
}
