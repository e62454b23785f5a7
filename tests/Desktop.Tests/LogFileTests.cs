using System.Text;

namespace Willowmend.Desktop.Tests;

public sealed class LogFileTests
{
    sealed class FullDisk : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }

    /// <summary>A full disk may keep what the console is told, or its terminal is gone.</summary>
    [Fact]
    public void What_the_console_refuses_ends_nothing_and_is_in_the_file_all_the_same()
    {
        var folder = Directory.CreateTempSubdirectory("log").FullName;
        var console = Console.Out;
        Console.SetOut(new FullDisk());
        try
        {
            using var log = new LogFile();
            log.KeepIn(folder);
            Log.Info("the village wakes");
        }
        finally
        {
            Console.SetOut(console);
        }
        Assert.Contains("the village wakes", File.ReadAllText(Path.Combine(folder, "willowmend.log")));
        Directory.Delete(folder, recursive: true);
    }
}
