using System.Text;

namespace Willowmend.Engine;

/// <summary>Replaces files in one step: whoever reads finds the old file or the new one, also after a crash.</summary>
public static class WholeFile
{
    /// <summary>The extension of what a write leaves behind when the program is ended in its middle.</summary>
    public const string Unfinished = ".new";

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

    static void Replace(string path, Action<string> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporary = $"{path}.{Environment.CurrentManagedThreadId}{Unfinished}";
        try
        {
            write(temporary);
            File.Move(temporary, path, overwrite: true);
        }
        catch
        {
            File.Delete(temporary);
            throw;
        }
    }
}
