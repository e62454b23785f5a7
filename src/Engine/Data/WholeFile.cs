using System.Diagnostics;
using System.Text;

namespace Willowmend.Engine;

/// <summary>Replaces files in one step: whoever reads finds the old file or the new one, also after a crash.</summary>
public static class WholeFile
{
    /// <summary>The extension of what a write leaves behind when the program is ended in its middle.</summary>
    public const string Unfinished = ".new";

    /// <summary>Windows lets nobody replace or delete a file while a virus scanner or a backup reads it, which takes them a moment.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    const int SharingViolation = unchecked((int)0x80070020);

    /// <param name="path">The file; its folder is made when missing.</param>
    /// <param name="bytes">All that the file will hold.</param>
    public static void Write(string path, byte[] bytes) => Replace(path, temporary => File.WriteAllBytes(temporary, bytes));

    /// <summary>Writes a text as UTF-8 and returns when it is on the disk.</summary>
    /// <param name="path">The file; its folder is made when missing.</param>
    /// <param name="text">All that the file will hold.</param>
    /// <param name="isSecret">Lets nobody but the file's owner read it.</param>
    public static void Write(string path, string text, bool isSecret = false) => Replace(path, temporary =>
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isSecret && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var file = new FileStream(temporary, options);
        file.Write(Encoding.UTF8.GetBytes(text));
        file.Flush(flushToDisk: true);
    });

    public static void Copy(string from, string to) => Replace(to, temporary => File.Copy(from, temporary, overwrite: true));

    /// <summary>Reads a text as soon as nobody else holds its file.</summary>
    public static string Read(string path)
    {
        var text = "";
        Insist(() => text = File.ReadAllText(path));
        return text;
    }

    /// <summary>Lets a finished file take the place of another one.</summary>
    public static void Move(string from, string to) => Insist(() => File.Move(from, to, overwrite: true));

    public static void Delete(string path) => Insist(() => File.Delete(path));

    /// <summary>Does something with a file as soon as nobody else holds that.</summary>
    public static void Insist(Action step)
    {
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
            try
            {
                step();
                return;
            }
            catch (Exception error) when (IsHeld(error) && Stopwatch.GetElapsedTime(start) < patience) { }
    }

    static void Replace(string path, Action<string> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporary = $"{path}.{Environment.CurrentManagedThreadId}{Unfinished}";
        try
        {
            write(temporary);
            Move(temporary, path);
        }
        catch
        {
            Delete(temporary);
            throw;
        }
    }

    /// <summary>Where a file is to be replaced, Windows says the same of one that is held and of one that nobody may change.</summary>
    static bool IsHeld(Exception error) => OperatingSystem.IsWindows() && (error is UnauthorizedAccessException || error.HResult == SharingViolation);
}
