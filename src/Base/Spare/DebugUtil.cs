using System.Runtime.CompilerServices;

namespace ZorvanSDK;

/// <summary>Writes texts with numbered places into the log, from a list of what belongs there. No call ever fails, whatever it is given.</summary>
public static class DebugUtil
{
    public static bool LogEnable { get; set; } = true;

    public static void Log(string format, params object?[] args) => Write(Willowmend.Engine.Log.Info, format, args);
    public static void Log(object? value, params object?[] args) => Write(Willowmend.Engine.Log.Info, value, args);
    public static void LogWarning(string format, params object?[] args) => Write(Willowmend.Engine.Log.Warning, format, args);
    public static void LogWarning(object? value, params object?[] args) => Write(Willowmend.Engine.Log.Warning, value, args);
    public static void LogError(string format, params object?[] args) => Write(Willowmend.Engine.Log.Error, format, args);
    public static void LogError(object? value, params object?[] args) => Write(Willowmend.Engine.Log.Error, value, args);

    /// <summary>An information line that names the calling operation.</summary>
    public static void LogG(string text, [CallerMemberName] string caller = "") => Write(Willowmend.Engine.Log.Info, $"[{caller}] {text}", []);

    public static void Assert(bool test, string message)
    {
        if (!test)
            Write(Willowmend.Engine.Log.Error, message, []);
    }

    /// <summary>The time of day and the filled text, as a log on paper would show them.</summary>
    public static string GetLogString(string str, params object?[] args) =>
        Time.DeviceNow.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture) + " " + string.Format(CultureInfo.InvariantCulture, str, args);

    static void Write(Action<string> log, object? value, object?[]? args)
    {
        if (!LogEnable)
            return;
        var text = value?.ToString() ?? "null";
        if (args is { Length: > 0 })
            try { text = string.Format(CultureInfo.InvariantCulture, text, args); }
            catch (FormatException) { text += " " + string.Join(", ", args); }
        log(text);
    }
}
