using System.Globalization;

namespace Willowmend.Desktop;

/// <summary>Writes every log line to the console and, once the player's data are this program's own, to a file beside them.</summary>
sealed class LogFile : IDisposable
{
    readonly Lock gate = new();
    StreamWriter? file;

    public LogFile() => Log.Written += Write;

    /// <summary>Begins the file. That of the run before is kept.</summary>
    public void KeepIn(string folder)
    {
        var path = Path.Combine(folder, "willowmend.log");
        try
        {
            if (File.Exists(path))
                File.Move(path, Path.Combine(folder, "willowmend.old.log"), overwrite: true);
            // A player who leaves for good takes it along while it is open.
            file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The log is not kept, for {path} cannot be written: {error.Message}");
        }
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (gate)
            try
            {
                file?.Dispose();
            }
            catch (IOException)
            {
                // Lines that a full disk refused.
            }
    }

    void Write(LogLevel level, string text)
    {
        var line = $"{DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture)} {level,-7} {text}";
        lock (gate)
        {
            Write(level >= LogLevel.Warning ? Console.Error : Console.Out, line);
            Write(file, line);
        }
    }

    static void Write(TextWriter? to, string line)
    {
        try
        {
            to?.WriteLine(line);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The disk is full, on which a desktop may keep the console's lines too, or the terminal is gone. The game goes on, and the log as soon as it can.
        }
    }
}
