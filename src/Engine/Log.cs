namespace Willowmend.Engine;

/// <summary>How much a log line matters.</summary>
public enum LogLevel { Debug, Info, Warning, Error }

/// <summary>Where the engine says what happened. Any thread may write; listeners run on the thread that writes.</summary>
public static class Log
{
    /// <summary>Receives every line. The desktop writes them to the console and to a file, tests collect them.</summary>
    public static event Action<LogLevel, string> Written
    {
        add => ProcessScope.Current.Written += value;
        remove => ProcessScope.Current.Written -= value;
    }

    /// <summary>Lines below this level are dropped.</summary>
    public static LogLevel Least { get; set; } = LogLevel.Info;

    public static void Debug(string text) => Write(LogLevel.Debug, text);
    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Logs a caught exception with the place that caught it.</summary>
    public static void Error(string where, Exception error) => Write(LogLevel.Error, $"{where}: {error}");

    static void Write(LogLevel level, string text)
    {
        if (level >= Least)
            ProcessScope.Current.Write(level, text);
    }
}
